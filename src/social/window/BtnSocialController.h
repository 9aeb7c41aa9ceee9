#pragma once

/// The map's way into the social window.
namespace BtnSocialController {

/// Opens it, or says why it can't be opened yet.
void OnClickBtnSocial();

bool IsActive();
/// Hides its button, or shows it again.
void SetActiveBtn(bool active);

}  // namespace BtnSocialController
