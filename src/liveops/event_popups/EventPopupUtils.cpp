/*
 * Finds the window for an event popup, tells whether it can be shown, and opens it. A
 * template_type above 0 chooses one of the game's own prefabs; otherwise bundle_name is the name,
 * and the content is taken from the file of asset_url. Open checks nothing beforehand, so CanOpen
 * has to be asked first.
 */
#include "liveops/event_popups/EventPopupUtils.h"

#include "content/bundles/AssetBundleSupport.h"
#include "framework/ui/PopupManager.h"
#include "liveops/event_popups/EventPopupController.h"
#include "liveops/event_popups/EventPopupFile.h"

namespace EventPopupUtils {

std::string GetPopupNameByTemplate(int template_type) {
    static constexpr const char* templates[]{"ui_eventpopup_1_btn", "ui_eventpopup_1_btn_no_setting",
                                             "ui_eventpopup_2_btn", "ui_eventpopup_2_btn_no_setting"};
    // Templates count from 1: 1 gives the first name, 4 the last, 0 and 5 an empty string.
    if (template_type < 1 || template_type > std::ssize(templates)) return "";
    return std::string("Prefabs/UI/Map/event_popup/") + templates[template_type - 1];
}

static std::string NameOf(const EventPopupData& popup) {
    return popup.template_type > 0 ? GetPopupNameByTemplate(popup.template_type) : popup.bundle_name;
}

bool CanOpen(const EventPopupData& popup) {
    if (popup.template_type > 0) return AssetBundleSupport::HasScreen(NameOf(popup));
    return EventPopupFile(popup.asset_url).Take(popup.bundle_name) != nullptr;
}

void Open(const EventPopupPtr& popup) {
    PopupManager::Instance()->OpenPopupWindows(
        NameOf(*popup), {.onLoaded =
                             [popup](const Ref<UIPopWindows>& window) {
                                 // Without a window, or without an EventPopupController on it,
                                 // there is nothing to fill. The callback keeps its own
                                 // EventPopupPtr for the time of loading.
                                 if (const auto shown = window ? window->Owner().Get<EventPopupController>() : nullptr)
                                     shown->Init(popup);
                             },
                         .suffix = "_" + std::to_string(popup->id),
                         .eventPopupData = popup.get()});
}

}  // namespace EventPopupUtils
