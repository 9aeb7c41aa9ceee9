/*
 * Asks for consent to the terms in a native popup and remembers it in the settings. Accepting
 * starts the resource check of DownloadController, which is how a start that was held back by
 * CheckShowTermOfUs goes on.
 */
#include "store/popups/TermOfUs.h"

#include "content/download/DownloadController.h"
#include "data/config/BuildSettings.h"
#include "engine/storage/Settings.h"
#include "framework/text/I18nManager.h"
#include "framework/ui/Notices.h"

namespace TermOfUsController {

static constexpr const char* Key_Term = "KeyTerm";

static void OnClickAccept() {
    Settings::SetInt(Key_Term, 1);
    DownloadController::Instance()->OnCheckDownloadResource();
}

static void Ask();

static void OnClickReadTerm() {
    UIUtils::OpenAddress(BuildSettings::Get().privacyPage);
    // Reading isn't accepting, so the question comes again behind the opened page, as often as
    // needed.
    Ask();
}

static void Ask() {
    using I18nExtension::GetTextI18n;
    UIUtils::NativePopup({.title = GetTextI18n("term_of_use_title"),
                          .message = GetTextI18n("term_of_use_msg"),
                          .positiveBtn = GetTextI18n("accept_term"),
                          .negativeBtn = GetTextI18n("read_term"),
                          .onPositiveBtn = OnClickAccept,
                          .onNegativeBtn = OnClickReadTerm});
}

bool CheckShowTermOfUs() {
    // The presence of the key counts, not its value.
    if (Settings::Has(Key_Term)) return false;
    Ask();
    return true;
}

}  // namespace TermOfUsController
