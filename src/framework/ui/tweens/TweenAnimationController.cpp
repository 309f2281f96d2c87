/*
 * Lets the life of a component drive its animation. The component's events call Perform with an
 * authored action, which ends in the methods of the player. Playing builds a storyboard through
 * CreateSequence, which adds loops, offset and delay to what the base has built, and Play and
 * Resume then move it to the global clock if that is wanted.
 */
#include "framework/ui/tweens/TweenAnimationController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TweenAnimationController);
REGISTER_ENUM(TweenAnimationController::PlayAction, None, PlayOrResume, PlayOrRestart);
REGISTER_ENUM(TweenAnimationController::StopAction, None, Rewind, Pause, RewindAndPause, Kill);

void TweenAnimationController::Describe(TypeBuilder<TweenAnimationController>& type) {
    type.Base<Component>();
    type.Base<TweenAnimationField>();
    type.Field("Description", &TweenAnimationController::Description_);
    type.Field("Loops", &TweenAnimationController::Loops_);
    type.Field("LoopType", &TweenAnimationController::LoopType_);
    type.Field("Offset", &TweenAnimationController::Offset_);
    type.Field("StartDelay", &TweenAnimationController::StartDelay_);
    type.Field("SyncWithGlobalTime", &TweenAnimationController::SyncWithGlobalTime_);
    type.Field("OnAwake", &TweenAnimationController::OnAwake_);
    type.Field("OnStart", &TweenAnimationController::OnStart_);
    type.Field("OnEnable", &TweenAnimationController::OnEnable_);
    type.Field("OnDisable", &TweenAnimationController::OnDisable_);
    type.Method<&TweenAnimationController::Play>("Play");
    type.Method<&TweenAnimationController::Pause>("Pause");
    type.Method<&TweenAnimationController::Resume>("Resume");
    type.Method<&TweenAnimationController::Rewind>("Rewind");
    type.Method<&TweenAnimationController::Complete>("Complete");
}

Tween TweenAnimationController::Play() {
    const Tween sequence = TweenAnimationField::Play();
    // Has to follow the base call, which replaces the held storyboard: the sync works on the one
    // that GetTween() returns.
    SyncWithGlobalTime();
    return sequence;
}

Task<> TweenAnimationController::PlayAsync(CancellationToken cancellation) {
    const Tween sequence = Play();
    // The wait keeps its own handle, so it follows the storyboard started here even if another
    // Play replaces the held one. Pausing ends the wait too, as a paused storyboard isn't playing.
    co_await Wait::While([sequence] { return sequence.IsPlaying(); }).Unless(cancellation);
    cancellation.IsCancellationRequested() ? sequence.Kill() : sequence.Complete();
}

void TweenAnimationController::Resume() {
    TweenAnimationField::Resume();
    // The clock went on during the pause, so a synced animation jumps to where its equals are now
    // instead of going on from where it stopped.
    SyncWithGlobalTime();
}

Storyboard TweenAnimationController::CreateSequence() {
    // The base returns the storyboard filled and paused, so the settings below are in place before
    // Play starts it.
    const Storyboard sequence = TweenAnimationField::CreateSequence();
    sequence.Looped(Loops_, LoopType_);
    if (Offset_ > 0) sequence.GoTo(Offset_);
    if (StartDelay_ > 0) sequence.Delayed(StartDelay_);
    return sequence;
}

void TweenAnimationController::Perform(PlayAction action) {
    switch (action) {
    case PlayAction::None: return;
    // Goes on with the held storyboard if there is one. After a Kill none is held, so the
    // animation is built and played afresh.
    case PlayAction::PlayOrResume:
        // An animation that has already run to its end isn't played again.
        if (GetTween()) return Resume();
        [[fallthrough]];
    case PlayAction::PlayOrRestart: Play(); return;
    }
    throw ArgumentOutOfRangeException("There is no such play action.");
}

void TweenAnimationController::Perform(StopAction action) {
    switch (action) {
    case StopAction::None: return;
    case StopAction::Rewind: return Rewind();
    case StopAction::Pause: return Pause();
    // Puts the values back but keeps the storyboard, so that PlayOrResume can go on with it, which
    // it couldn't after Kill.
    case StopAction::RewindAndPause: Rewind(); return Pause();
    case StopAction::Kill: return Kill();
    }
    throw ArgumentOutOfRangeException(Format("action: there is no stop action {0}.", static_cast<int>(action)));
}

// At time 7.3, an animation with a full duration of 2 goes to 1.3. The check for a positive
// duration avoids a remainder by zero, which would be NaN. The remainder is taken in double and
// narrowed only afterwards, when the number is small enough for a float to be precise.
void TweenAnimationController::SyncWithGlobalTime() const {
    const double fullDuration = GetTween().FullDuration();
    if (SyncWithGlobalTime_ && fullDuration > 0)
        GetTween().GoTo(static_cast<float>(std::fmod(Time::Now(), fullDuration)));
}

} // namespace Qorv
