#pragma once

/// The map's way into the social window.
namespace BtnSocialController {

/// Opens it, or says why it can't be opened yet.
void OnClickBtnSocial();

}  // namespace BtnSocialController
