/*
 * Connects two buttons and their labels to SpeedupManager, which holds the state. The toggle
 * button redraws itself on the manager's events and whenever it is shown. The purchase button
 * works out its offer when it is enabled and after its own video, without listening to the
 * manager. Both end a video in UnlockTempSpeedup, which also chooses the new level.
 */
#include "game/battle/campaign/speedup/SpeedupButtons.h"

#include "engine/canvas/Image.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/timers/TimerViews.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/campaign/speedup/SpeedupVariable.h"

namespace Entities {

REGISTER_TYPE(SpeedupToggleButton);
REGISTER_TYPE(SpeedupPurchaseButton);

void SpeedupLabel::Describe(TypeBuilder<SpeedupLabel>& type) {
    type.Field("MultiplierImage", &SpeedupLabel::MultiplierImage_);
    type.Field("MultiplierText", &SpeedupLabel::MultiplierText_).Required();
    type.Field("Sprites", &SpeedupLabel::Sprites_);
    type.Field("Texts", &SpeedupLabel::Texts_);
}

void SpeedupLabel::Show(SpeedupType speedupType) const {
    // The level's number is its index in the texts: by default 0 reads "x1", 1 reads "x1.5" and 6
    // reads "x4". A new level needs a text at its place, or showing it throws.
    const auto level = static_cast<std::size_t>(speedupType);
    if (level >= Texts_.size()) throw ArgumentOutOfRangeException("speedupType");
    MultiplierText_->Content(Texts_[level]);
    // The image is touched only if this level has a sprite, so a label with text alone can leave
    // both fields empty.
    if (Sprites_.contains(speedupType)) MultiplierImage_->SetSprite(Sprites_.at(speedupType));
}

void SpeedupToggleButton::Describe(TypeBuilder<SpeedupToggleButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("TempSpeedupActiveToggle", &SpeedupToggleButton::TempSpeedupActiveToggle_).Required();
    type.Field("HasAnySpeedupToggle", &SpeedupToggleButton::HasAnySpeedupToggle_);
    type.Field("ChangeSpeedButton", &SpeedupToggleButton::ChangeSpeedButton_).Required();
    type.Field("TimerView", &SpeedupToggleButton::TimerView_).Required();
    type.Field("Label", &SpeedupToggleButton::Label_);
    type.Method<&SpeedupToggleButton::HandleVideoWatched>("HandleVideoWatched");
}

void SpeedupToggleButton::OnCreate() {
    // Before the base, which may show this view at once.
    manager_ = AGame::Service<SpeedupManager>();
    // Set before the base as well, so that the timer view already knows its timer when the view is
    // first shown.
    TimerView_->TimerID(SpeedupManager::TEMP_SPEEDUP_TIMER_ID);
    AViewBehaviour::OnCreate();
    ChangeSpeedButton_->OnClick().Add(Bind<&SpeedupToggleButton::ChangeSpeed>(this));
    manager_->OnSpeedupChanged().Add(Bind<&SpeedupToggleButton::OnSpeedupChanged>(this));
    manager_->OnTempSpeedupChanged().Add(Bind<&SpeedupToggleButton::OnTempSpeedupChanged>(this));
    // Draws the first state even if the base has not shown the view.
    Refresh();
}

// Going to the background stops the countdown outright. Coming back lets the manager decide, so
// the timer goes on only if a battle is running at a raised speed.
void SpeedupToggleButton::OnAppPause(bool isPaused) {
    // The app may be paused before OnCreate has fetched the manager.
    if (!manager_) return;
    if (isPaused)
        manager_->ForcePauseTimer();
    else
        manager_->UpdateTempTimerState();
}

void SpeedupToggleButton::HandleVideoWatched() {
    manager_->UnlockTempSpeedup();
}

void SpeedupToggleButton::ChangeSpeed() {
    const SpeedupType next = manager_->NextAvailableSpeedup();
    // With nothing available, both are None. Skipping the call then avoids a save and an event for
    // no change.
    if (next != manager_->CurrentSpeedupType()) manager_->CurrentSpeedupType(next);
}

void SpeedupToggleButton::Refresh() {
    TempSpeedupActiveToggle_->State(manager_->IsTempSpeedupAvailable());
    if (HasAnySpeedupToggle_) HasAnySpeedupToggle_->State(manager_->MaxAvailableSpeedupType() > SpeedupType::None);
    const SpeedupType current = manager_->CurrentSpeedupType();
    // While no level is available, the label advertises the first one, x1.5, instead of the
    // current x1.
    Label_.Show(manager_->IsTempSpeedupOfferAvailable() ? SpeedupVariable::GetNextSpeedup(current) : current);
}

void SpeedupPurchaseButton::Describe(TypeBuilder<SpeedupPurchaseButton>& type) {
    type.Base<Component>();
    type.Field("VideoButton", &SpeedupPurchaseButton::VideoButton_).Required();
    type.Field("AvailabilityToggle", &SpeedupPurchaseButton::AvailabilityToggle_);
    type.Field("Label", &SpeedupPurchaseButton::Label_);
}

void SpeedupPurchaseButton::OnCreate() {
    manager_ = AGame::Service<SpeedupManager>();
    VideoButton_->SignalVideoWatched().AddListener(Bind<&SpeedupPurchaseButton::OnVideoWatched>(this));
}

void SpeedupPurchaseButton::OnVideoWatched() {
    manager_->UnlockTempSpeedup();
    // The new timer makes the temporary level available, so this withdraws the offer.
    UpdateAvailability();
}

void SpeedupPurchaseButton::UpdateAvailability() {
    const SpeedupType highest = manager_->MaxAvailableSpeedupType();
    // No offer is made at the top level, where no next one exists, nor while an earlier video
    // still has time left.
    const bool isOffered = manager_->IsPurchaseAvailable() && highest != SpeedupVariable::GetMaxSpeedup() &&
                           !manager_->IsTempSpeedupAvailable();
    if (AvailabilityToggle_) AvailabilityToggle_->State(isOffered);
    // The label names what the video would give: x2.5 to a player who owns x2. Without an offer it
    // keeps its old text.
    if (isOffered) Label_.Show(SpeedupVariable::GetNextSpeedup(highest));
}

} // namespace Entities
