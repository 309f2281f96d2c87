/*
 * Shows the price in the bubble and turns what the player does into one Result. Both buttons go
 * through Choose, which keeps the result in currentResult_ and hides the bubble; the dispatch
 * itself waits for the visibility change. SetDefaultState has to run between two showings, because
 * it clears the listeners and the kept result.
 */
#include "framework/offers/skip/SkipitsBubbleController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

SkipitsBubbleDefinition::SkipitsBubbleDefinition(const Ref<SkipitsBubbleController>& tembrel,
                                                 Ref<CurrencyAmount<int>> skipAmount)
    : AQuestionBubbleDefinition(tembrel), skipAmount_(std::move(skipAmount)) {}

REGISTER_TYPE(SkipitsBubbleController);

void SkipitsBubbleController::Describe(TypeBuilder<SkipitsBubbleController>& type) {
    type.Base<ABaseInfoBubbleController>();
    type.Field("VideoButton", &SkipitsBubbleController::VideoButton_).Required();
    type.Field("SkipCurrencyButton", &SkipitsBubbleController::SkipCurrencyButton_).Required();
    type.Field("SkipCurrencyDisplay", &SkipitsBubbleController::SkipCurrencyDisplay_).Required();
}

void SkipitsBubbleController::OnCreate() {
    AInfoBubbleController::OnCreate();
    VideoButton_->OnClick().Add(Bind<&SkipitsBubbleController::ChooseVideo>(this));
    SkipCurrencyButton_->OnClick().Add(Bind<&SkipitsBubbleController::ChooseSkip>(this));
    VisibilityChanged().AddListener(Bind<&SkipitsBubbleController::OnVisibilityChanged>(this));
}

void SkipitsBubbleController::SetDefinition(const Ref<SkipitsBubbleDefinition>& definition) {
    SkipCurrencyDisplay_->SetAmount(definition->SkipAmount());
}

void SkipitsBubbleController::Choose(Result result) {
    // Set before HideBubble, since the visibility handler reads it as the bubble goes.
    currentResult_ = result;
    HideBubble();
}

void SkipitsBubbleController::OnVisibilityChanged(bool isVisible) {
    // A bubble that closes without a tap on either button reports Nothing, the value that
    // SetDefaultState left here.
    if (!isVisible) onSelectedType_.Dispatch(currentResult_);
}

void SkipitsBubbleController::SetDefaultState() {
    AInfoBubbleController::SetDefaultState();
    onSelectedType_.RemoveAllListeners();
    currentResult_ = Result::Nothing;
}

} // namespace Qorv
