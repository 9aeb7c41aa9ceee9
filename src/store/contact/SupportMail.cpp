/*
 * Builds a mailto link from the build settings, the device and the player's ids, and hands it to
 * the system to open. The text is put together anew at each call, so it carries the values of that
 * moment.
 */
#include "store/contact/SupportMail.h"

#include "data/account/DataLoginUtils.h"
#include "data/config/BuildSettings.h"
#include "engine/input/Device.h"
#include "engine/net/Url.h"
#include "framework/ui/Notices.h"
#include "store/analytics/AnalyticManager.h"

namespace SupportMail {

std::string Address() {
    const BuildSettings& build = BuildSettings::Get();
    const std::string body =
        "\n \n please tell us what we can improve in the game? \n \n Sent from Android : " + Device::Platform() + "-" +
        Device::MachineName() + "-" + Device::Model() + "-" + Device::Os() + "-" + AnalyticManager::GetUserType() +
        "- Version : " + Device::Version() + "(" + std::to_string(build.buildNumber) +
        ") idDevice: " + DataLoginUtils::GetDeviceID() + " UserId: " + std::to_string(DataLoginUtils::SyncUserId());
    // Subject and body are escaped separately: a space, a line break or an "&" inside them would
    // otherwise break the link or start another field.
    return "mailto:" + build.supportMail + "?subject=" + UrlEscaped("Feedback " + Device::Name()) +
           "&body=" + UrlEscaped(body);
}

void Open() { UIUtils::OpenAddress(Address()); }

}  // namespace SupportMail
