/*
 * Fills the reward list from the context before the window opens and undoes this when it closes.
 * Scrolling is held off between PrepareToOpenWindow and OnWindowOpened.
 */
#include "game/heroequip/merging/MergeAllCompleteWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/ScrollView.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "game/shop/claiming/RewardSummaryRevealController.h"

namespace Entities {

REGISTER_TYPE(MergeAllCompleteWindowController);

void MergeAllCompleteWindowController::Describe(TypeBuilder<MergeAllCompleteWindowController>& type) {
    using Self = MergeAllCompleteWindowController;
    type.Base<AWindowController>();
    type.Field("SummaryDisplay", &Self::SummaryDisplay_);
    type.Field("RewardSummaryRevealController", &Self::RewardSummaryRevealController_);
    type.Field("Scroller", &Self::Scroller_);
}

void MergeAllCompleteWindowController::PrepareToOpenWindow(const Ref<MergeAllContext>& context) {
    WindowController::PrepareToOpenWindow(context);
    SummaryDisplay_->ShowOnly(context->ResultRewards());
    // The list must not be dragged while the window is still opening; OnWindowOpened turns this
    // back on, so the two calls belong together.
    Scroller_->Enabled(false);
    if (RewardSummaryRevealController_) RewardSummaryRevealController_->PlayRevealEffect();
}

void MergeAllCompleteWindowController::OnWindowOpened() {
    WindowController::OnWindowOpened();
    Scroller_->Enabled(true);
}

void MergeAllCompleteWindowController::OnWindowClosing() {
    // The effect is stopped before the display is cleaned, so that it can't go on playing over
    // entries that are being cleared.
    if (RewardSummaryRevealController_) RewardSummaryRevealController_->KillEffect();
    if (SummaryDisplay_) SummaryDisplay_->CleanDisplay();
    WindowController::OnWindowClosing();
}

} // namespace Entities
