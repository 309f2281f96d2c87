/*
 * Shows the skip options as buttons and tells which one the player picks. The definition brings
 * the options in, SetDefinition() spreads them over the buttons, and a tap sends the option of its
 * button through one signal. Hiding the bubble sends none through the same signal, so a listener
 * gets an answer even if nothing is tapped.
 */
#include "framework/ads/skip/CurrencySkipVideoInfoBubbleController.h"

#include "engine/assets/Instantiate.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

CurrencySkipVideoBubbleDefinition::CurrencySkipVideoBubbleDefinition(
    const Ref<CurrencySkipVideoInfoBubbleController>& tembrel, SkipOptions options)
    : AQuestionBubbleDefinition(tembrel), skipRequestContexts_(std::move(options)) {}

REGISTER_TYPE(CurrencySkipVideoInfoBubbleController);

void CurrencySkipVideoInfoBubbleController::Describe(TypeBuilder<CurrencySkipVideoInfoBubbleController>& type) {
    using Self = CurrencySkipVideoInfoBubbleController;
    type.Base<ABaseInfoBubbleController>();
    type.Field("SkipRequestButtonsContainer", &Self::SkipRequestButtonsContainer_);
    type.Field("SkipRequestButtonTembrel", &Self::SkipRequestButtonTembrel_);
}

void CurrencySkipVideoInfoBubbleController::OnCreate() {
    using Self = CurrencySkipVideoInfoBubbleController;
    AInfoBubbleController::OnCreate();
    skipRequestButtons_ =
        New<DynamicButtonList<SkipRequestButton>>(SkipRequestButtonTembrel_, SkipRequestButtonsContainer_);
    skipRequestButtons_->OnButtonClicked().AddListener(Bind<&Self::OnButtonClicked>(this));
    skipRequestButtons_->TryFindAndIncludeExistingObjects();
    VisibilityChanged().AddListener(Bind<&Self::OnVisibilityChanged>(this));
}

void CurrencySkipVideoInfoBubbleController::SetDefinition(const Ref<CurrencySkipVideoBubbleDefinition>& definition) {
    // Serves as index and as total: a video and a price go to buttons 0 and 1, and the 2 that is
    // left tells the list how many are in use.
    int count = 0;
    for (const SkipOption& option : definition->SkipRequestContexts())
        skipRequestButtons_->GetObjectAt(count++)->SetSkipRequestContext(option);
    skipRequestButtons_->UpdateActiveState(count, MissingItems::Create);
}

void CurrencySkipVideoInfoBubbleController::OnButtonClicked(const Ref<SkipRequestButton>& button, const Any&) {
    onSelectedType_.Dispatch(button->SkipRequestContext());
}

void CurrencySkipVideoInfoBubbleController::OnVisibilityChanged(bool isVisible) {
    // This follows a tap as well once the bubble hides, so a listener that wants one answer has to
    // stop after the first.
    if (!isVisible) onSelectedType_.Dispatch(nullptr);
}

void CurrencySkipVideoInfoBubbleController::SetDefaultState() {
    AInfoBubbleController::SetDefaultState();
    // Keeps a listener of an earlier showing from hearing the next choice. One that is added
    // before this call is lost.
    onSelectedType_.RemoveAllListeners();
}

} // namespace Qorv
