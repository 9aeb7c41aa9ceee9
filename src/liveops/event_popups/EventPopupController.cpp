/*
 * Fills an event popup from its data, runs its countdown and settles what follows when it closes.
 * With a template_type above 0 the picture, the setting and the buttons come from the data;
 * otherwise the layout is complete but for prices. Layouts differ, so many children are tested
 * before use. The buttons come back here for their pictures, for the price before the sale and to
 * close.
 */
#include "liveops/event_popups/EventPopupController.h"

#include "content/pictures/DownloadUtils.h"
#include "engine/base/Records.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"
#include "framework/time/TimeUtils.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "map/screen/MapController.h"
#include "store/purchases/IAPManager.h"
#include "store/purchases/PriceTexts.h"

ENGINE_COMPONENT(EventPopupController);

void EventPopupController::InitBtnEvents() {
    if (btnSetting) btnSetting->Clicked.Set(this, [this] { imgSetting->SetActive(!imgSetting->IsActive()); });
}

void EventPopupController::Init(const EventPopupPtr& eventPopupData) {
    data = eventPopupData;
    buyInApp = false;
    // Comes before both branches, since filling in a button can already call back to this popup.
    for (const auto& button : buttons) button->InitParent(*this);
    if (data->template_type > 0)
        InitEventTemplateData();
    else
        for (const auto& button : buttons) button->UpdateButtonText();
    // CountDown uses the condition without a test, so it is started only when there is one.
    if (!data->ParseCondition()) return;
    Stop(countdown);
    countdown = MonoExtensions::Every(this, 0.5, &EventPopupController::CountDown);
}

// Runs twice a second. The time shown comes from count_down_to, but IsOver decides whether the
// offer's button and sale price are still there.
void EventPopupController::CountDown() {
    DateTime end;
    DateTimeUtils::TryParseExact(data->ParseCondition()->count_down_to, end);
    const double left = end - TimeUtils::StableServerTime();
    if (countDownRoot) countDownRoot->SetActive(left > 0);
    if (txtCountDown) txtCountDown->SetText(GameUtils::GetTimeStringByTimeSpan(left));
    const bool isOver = data->IsOver();
    if (endCountDownRoot) endCountDownRoot->SetActive(isOver);
    if (txtSalePrice) txtSalePrice->Owner().SetActive(!isOver);
    for (const auto& button : buttons)
        if (button->IsOffer()) button->Owner().SetActive(!isOver);
    // Tested last, so the tick that reaches zero still hides the countdown before the clock stops.
    if (left <= 0) Stop(countdown);
}

void EventPopupController::InitEventTemplateData() {
    if (imgBG) LoadPicture(data->img_url);
    const EventPopupCfg* cfg = data->ParseEventPopupCfg();
    // Hidden first, so that it stays away if the configuration can't be had; UpdateSetting brings
    // it back where it is wanted.
    if (settingRoot) settingRoot->SetActive(false);
    if (!cfg) return Log::Info("eventPopupCfg == null");
    UpdateSetting(*cfg);
    Log::Info("keyValueCfg : " + ToJson(cfg->keyValueCfg.has_value()));
    if (!cfg->keyValueCfg) return;
    // Buttons and their looks are matched by index, and `at` throws if the scene has more buttons
    // than there are looks.
    for (int i = 0; i < buttons.Count(); ++i)
        buttons[i]->Init(*cfg->keyValueCfg, cfg->btnCfg.all.at(static_cast<std::size_t>(i)));
}

/// Who doesn't want to wait for it can close the popup.
void EventPopupController::LoadPicture(const std::string& url) {
    imgBG->Owner().SetActive(false);
    loading->SetActive(!url.empty());
    if (url.empty()) return;
    // After 5 seconds only the loading sign goes. The download isn't stopped, and a late picture
    // is still shown.
    Run(patience, MonoExtensions::InvokeSafeRoutine([this] { loading->SetActive(false); }, 5));
    DownloadUtils::LoadCacheSprite(*this, url, [this](const SpritePtr& picture) {
        loading->SetActive(false);
        imgBG->sprite = picture;
        imgBG->Owner().SetActive(true);
    });
}

void EventPopupController::UpdateSetting(const EventPopupCfg& cfg) {
    // Stored even without a settingRoot, since OnHideBack passes it on when it saves.
    setting = static_cast<EVENT_POPUP_SETTING>(data->check_type);
    if (!settingRoot) return;
    settingRoot->SetActive(setting != EVENT_POPUP_SETTING::NONE);
    txtSetting->SetTerm(setting == EVENT_POPUP_SETTING::DONT_SHOW ? "Don't show" : "Don't show today");
    imgSetting->SetActive(cfg.settingCheckBox == 1);
}

void EventPopupController::OnHideBack(bool checkListPopup) {
    // A second call while the popup hides would save the setting and raise onAdvertised again.
    if (IsHiding()) return;
    Log::Info("OnHideBack : " + ToJson(checkListPopup));
    // Set before OnHide, so that it is in place when the hiding ends.
    if (checkListPopup) onHideCallBack = &MapController::ShowNext;
    OnHide();
    NeedCheckShowBtn();
    // The check mark itself holds the player's choice: a press on the setting turns it on or off,
    // and it is read only here.
    if (data && imgSetting && imgSetting->IsShown())
        EventPopupManager::Instance().SaveEventPoupSettings(setting, data->id);
}

// An offer closed without a purchase is handed on for a button that can open it again. The id is
// set before the event is raised, so that listeners find it.
void EventPopupController::NeedCheckShowBtn() {
    const bool isOffer = std::ranges::any_of(buttons, [](const auto& button) { return button->IsOffer(); });
    if (!data || !isOffer || buyInApp) return;
    EventPopupManager::SetEventIdNeedShowBtn(data->id);
    EventPopupManager::onAdvertised->Raise();
    Log::Info("NeedShowBtn");
}

SpritePtr EventPopupController::GetSpriteBtn(EVENT_POPUP_BTN_COLOR color) const {
    switch (color) {
        case EVENT_POPUP_BTN_COLOR::BLUE:
            return sprBtnBlue;
        case EVENT_POPUP_BTN_COLOR::GREEN:
            return sprBtnGreen;
        case EVENT_POPUP_BTN_COLOR::YELLOW:
            return sprBtnYellow;
        case EVENT_POPUP_BTN_COLOR::RED:
            return sprBtnRed;
    }
    return nullptr;
}

// Works back from the price now asked: 6 with a ratio of 0.4 gives 6 / 0.6 = 10. A ratio of 0 or
// less means no sale, and 1 would divide by zero, so both leave the text as it is.
void EventPopupController::NeedCheckSalesPrice(const IAPData& product) {
    const EventPopupCondition* condition = data->ParseCondition();
    const double ratio = condition ? static_cast<double>(condition->sale_ratio) : 0;
    if (!txtSalePrice || ratio <= 0 || ratio >= 1) return;
    Decimal before = product.localizedPrice / Decimal(1 - ratio);
    // The price now asked decides, not the result: 900 with a ratio of 0.3 gives about 1285.71 and
    // keeps its fraction, while from 1000 on the result is made whole.
    if (product.localizedPrice >= Decimal(1000)) before = before.Whole();
    txtSalePrice->SetText(IAPUtils::GetPriceText(before, product.isoCurrencyCode));
}

void EventPopupController::SetEmptySalesPrice() {
    if (txtSalePrice) txtSalePrice->SetText("");
}
