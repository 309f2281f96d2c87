/*
 * Fills the widgets of the button, picture and reward displays from the component they are given,
 * and passes clicks on to it. The click handlers are attached once, in OnCreate, and look up the
 * active component when the click comes, so the same display can be given another component
 * without attaching them again. Widgets that a template lacks are skipped.
 */
#include "framework/liveops/news/view/NewsComponentDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/liveops/news/view/NewsDetailPopupWindowController.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"

namespace Qorv {

REGISTER_TYPE(ANewsComponentDisplay);
REGISTER_TYPE(ControlExpressionNewsComponentDisplay);
REGISTER_TYPE(NewsImageOnlyWindowComponentDisplay);
REGISTER_TYPE(RewardNewsComponentDisplay);

void ControlExpressionNewsComponentDisplay::Describe(TypeBuilder<ControlExpressionNewsComponentDisplay>& type) {
    using Self = ControlExpressionNewsComponentDisplay;
    type.Base<ATypedNewsComponentDisplay<ControlExpressionNewsComponent>>();
    type.Field("Button", &Self::Button_);
    type.Field("ButtonText", &Self::ButtonText_);
}

void ControlExpressionNewsComponentDisplay::OnCreate() {
    ATypedNewsComponentDisplay::OnCreate();
    // Bound to the display and not to a component, which at this time hasn't been given yet.
    if (Button_) Button_->OnClick().Add(Bind<&ControlExpressionNewsComponentDisplay::OnClicked>(this));
}

void ControlExpressionNewsComponentDisplay::DisplayComponentInternal(ControlExpressionNewsComponent& component) {
    if (ButtonText_) ButtonText_->Content(component.GetControlExpressionButtonText());
}

void ControlExpressionNewsComponentDisplay::OnClicked() {
    const Ref<ControlExpressionNewsComponent> component = ActiveComponent();
    // The component is null before the first display and after ToggleEnabled, so a click then is
    // logged and goes no further.
    if (!component) return Debug::LogError("Clicked on control expression button without active component", this);
    // The order matters: a failed action leaves the window open, whatever the expression says
    // about closing. The event spares the display from knowing the window that holds it.
    if (component->InvokeAction(*ShownNews()) && component->ShouldCloseWindowOnInvoke())
        SendGameEvent(NewsDetailPopupWindowController::CLOSE_NEWS_DETAIL_EVENT);
}

void NewsImageOnlyWindowComponentDisplay::Describe(TypeBuilder<NewsImageOnlyWindowComponentDisplay>& type) {
    type.Base<ATypedNewsComponentDisplay<NewsImageOnlyWindowComponent>>();
    type.Field("DynamicSpriteDisplay", &NewsImageOnlyWindowComponentDisplay::DynamicSpriteDisplay_);
}

void NewsImageOnlyWindowComponentDisplay::DisplayComponentInternal(NewsImageOnlyWindowComponent& component) {
    if (DynamicSpriteDisplay_) DynamicSpriteDisplay_->SetDynamicSprite(component.MainImage());
}

void RewardNewsComponentDisplay::Describe(TypeBuilder<RewardNewsComponentDisplay>& type) {
    using Self = RewardNewsComponentDisplay;
    type.Base<ATypedNewsComponentDisplay<ARewardNewsComponent>>();
    type.Field("ClaimedToggle", &Self::ClaimedToggle_);
    type.Field("RewardDisplay", &Self::RewardDisplay_);
    type.Field("ClaimButton", &Self::ClaimButton_);
}

void RewardNewsComponentDisplay::OnCreate() {
    ATypedNewsComponentDisplay::OnCreate();
    if (ClaimButton_) ClaimButton_->OnClick().Add(Bind<&RewardNewsComponentDisplay::OnClaimClicked>(this));
}

// ShownNews is already the new item here, since the base stores it before this call.
void RewardNewsComponentDisplay::DisplayComponentInternal(ARewardNewsComponent& component) {
    // Comes before the return below, so the claimed state is right even in a template without a
    // reward display.
    if (ClaimedToggle_) ClaimedToggle_->State(component.IsAlreadyClaimed(*ShownNews()));
    if (!RewardDisplay_) return;
    RewardDisplay_->ShowOnly(component.Reward());
}

void RewardNewsComponentDisplay::OnClaimClicked() {
    const Ref<ARewardNewsComponent> component = ActiveComponent();
    // The toggle goes on after a successful claim without asking IsAlreadyClaimed again. A failed
    // claim leaves it as it was.
    if (component && component->InvokeAction(*ShownNews()) && ClaimedToggle_) ClaimedToggle_->State(true);
}

} // namespace Qorv
