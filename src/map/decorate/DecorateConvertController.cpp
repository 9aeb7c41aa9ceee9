/*
 * Shows the decoration in question, and on OK closes and passes the question's callback on to
 * OnHide.
 */
#include "map/decorate/DecorateConvertController.h"

#include "map/decorate/DecorateDetailController.h"

ENGINE_COMPONENT(DecorateConvertController);

void DecorateConvertController::OnShow() {
    UIPopWindows::OnShow();
    if (const auto* question = Args<DecorateQuestion>()) imgItem->sprite = DecorationPicture(question->data);
}

void DecorateConvertController::OnClickBtnOk() {
    const auto* question = Args<DecorateQuestion>();
    // Without a question, OnHide gets an empty Action.
    OnHide(question ? question->callBack : Action());
}
