/*
 * Keeps a bar to one animation at a time by tying each new action to the end of the one before.
 * Glide builds a tween action and hands it to Start, Start calls Stop before it adds anything, and
 * Stop both kills the action and takes it out of the sequencer.
 */
#include "framework/ui/progress/BarAnimation.h"

#include "engine/tween/Tweens.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/sequencer/GlobalSequencer.h"
#include "framework/ui/sequencer/TweenActions.h"

namespace Qorv {

bool BarAnimation::Start(const Ref<ASequenceAction>& action) {
    // Comes before the search for the sequencer, so the old animation ends even if the new one
    // can't start.
    Stop();
    const auto sequencer = AGame::Service<IGlobalSequencer>();
    if (!sequencer) {
        // Nothing would ever run this action, so it is ended here, and action_ stays null.
        action->Kill();
        return false;
    }
    action->StringID("AnimProgress");
    sequencer->AddSingleImmediate(action_ = action);
    return true;
}

bool BarAnimation::Glide(AProgressBarController& bar, float duration, float delay, Ease ease) {
    // Reads and writes through the bar's virtual methods, so each step of the tween draws the
    // value in the controller's own way.
    const auto shown =
        PropertyOf(bar, &AProgressBarController::DisplayedProgress, &AProgressBarController::DisplayedProgress);
    return Start(New<TarnelSequenceAction>(Tweens::To(shown, bar.Progress(), duration).Eased(ease), delay));
}

void BarAnimation::Stop() {
    // Fetched before action_ is cleared. An action that has already ended comes back as null, and
    // then there is nothing to kill.
    const Ref<ASequenceAction> action = Running();
    action_ = nullptr;
    if (!action) return;
    action->Kill();
    // Left in the sequencer, a dead action would cost all the other bars a frame.
    if (const auto sequencer = AGame::Service<IGlobalSequencer>()) sequencer->RemoveSingleImmediate(action);
}

Ref<ASequenceAction> BarAnimation::Running() const {
    return action_ && action_->IsActive() && !action_->IsCompleted() ? action_ : nullptr;
}

} // namespace Qorv
