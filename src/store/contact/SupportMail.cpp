#include "store/contact/SupportMail.h"

#include "data/account/DataLoginUtils.h"
#include "data/config/BuildSettings.h"
#include "engine/input/Device.h"
#include "engine/net/Url.h"

namespace SupportMail {

std::string Address() {
    constexpr const char* build = "203060";
    const std::string body =
        "\n \n please tell us what we can improve in the game? \n \n Sent from Android : " + Device::Platform() + "-" +
        Device::Model() + "-" + Device::Os() + "- Version : " + Device::Version() + "(" + build +
        ") idDevice: " + DataLoginUtils::GetDeviceID() + " UserId: " + std::to_string(DataLoginUtils::SyncUserId());
    return "mailto:" + BuildSettings::Get().supportMail + "?subject=" + UrlEscaped("Feedback " + Device::Name()) +
           "&body=" + UrlEscaped(body);
}

void Open() { Device::OpenUrl(Address()); }

}  // namespace SupportMail
