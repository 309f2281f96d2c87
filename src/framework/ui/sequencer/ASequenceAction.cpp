/*
 * Keeps an action's state flags, delays and time scales, and raises its lifecycle events. The
 * derived class supplies Update, which asks ConsumeDelay whether to go on waiting, calls Play when
 * idle, and ends in SetAsComplete. After Dispose, Play, Pause and Complete warn but still go on,
 * while Kill warns and returns; Reset makes the action usable again.
 */
#include "framework/ui/sequencer/ASequenceAction.h"

#include "engine/base/Format.h"
#include "engine/base/Strings.h"
#include "framework/ui/sequencer/Sequence.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

void ASequenceAction::LocalTimeScale(float value) {
    localTimeScale_ = value;
    OnTimeScaleChanged();
}

void ASequenceAction::ParentTimeScale(float value) {
    // Feeds TimeScale() alone. The delta time handed down already contains the outer scales, so
    // multiplying it by this too would count them twice.
    parentTimeScale_ = value;
    OnTimeScaleChanged();
}

void ASequenceAction::ClearCallbacks() {
    for (LifecycleEvent* event : {&onPlay_, &onPause_, &onComplete_, &onKill_, &onDisposed_})
        event->Clear();
}

bool ASequenceAction::TryUpdate(float parentDeltaTime) {
    try {
        Update(parentDeltaTime);
        return true;
    } catch (...) {
        Debug::LogError(Format("{0}Unhandled exception caught! See exception below. Sequence Action IDs: {1}",
                               Log::I(this), PrintIDs()));
        // The exception goes no further, so a failing action doesn't end its sequence's update. It
        // stays uncompleted unless it got that far before it threw.
        Debug::LogException(std::current_exception());
        return false;
    }
}

void ASequenceAction::Play() {
    WarnIfInvalid();
    isPaused_ = false;
    // A completed action loses its pause but raises no OnPlay; it needs a Reset to play again.
    if (isCompleted_) return;
    isPlaying_ = true;
    onPlay_.Invoke(this);
}

void ASequenceAction::Pause() {
    WarnIfInvalid();
    isPlaying_ = false;
    isPaused_ = true;
    onPause_.Invoke(this);
}

void ASequenceAction::Complete(TweenCallbacks) {
    WarnIfInvalid();
    if (!isCompleted_) SetAsComplete();
}

void ASequenceAction::Kill(TweenEnding ending) {
    if (!isActive_) return LogInvalidAction(*this);
    // A handler may drop the last outside reference, and the lines after it still use the members.
    const Ref staysDuringTheCall(this);
    isPlaying_ = isPaused_ = false;
    onKill_.Invoke(this);
    if (ending == TweenEnding::Complete) Complete(TweenCallbacks::Run);
    Dispose();
}

void ASequenceAction::Dispose() {
    const Ref staysDuringTheCall(this);
    // Handlers run while the parent and the object ID are still there. They are cleared below, so
    // a second Dispose raises nothing.
    onDisposed_.Invoke(this);
    parentSequence_ = nullptr;
    objectID_ = nullptr;
    isActive_ = false;
    ClearCallbacks();
    Delay(0);
    FrameDelay(0);
    parentTimeScale_ = 1;
    // Comes after the parent's scale is back at 1, because this call triggers OnTimeScaleChanged,
    // where a sequence hands the product of both to its children.
    LocalTimeScale(1);
}

bool ASequenceAction::Reset(float delay, TweenEnding ending, TweenCallbacks callbacks) {
    const bool wasDisposed = !isActive_;
    if (isActive_ && !isCompleted_ && ending == TweenEnding::Complete)
        Complete(callbacks);
    else if (isActive_)
        DisposeActionOnReset();
    // Follows the completion above, so that its OnComplete is still heard.
    ClearCallbacks();
    isPlaying_ = isPaused_ = isCompleted_ = false;
    isActive_ = true;
    Delay(delay);
    // Arms the same number of frames again; after a Dispose that is 0.
    FrameDelay(frameDelay_);
    return wasDisposed;
}

std::string ASequenceAction::PrintIDs() const {
    return Format("ID:{0}, S_ID:{1}, O_ID:{2}", id_, stringID_, objectID_ ? objectID_->TypeName() : "null");
}

std::vector<std::string> ASequenceAction::GetTrackPath() const {
    // Climbs through the parents first: an action "fade" in a track "toasts" of an outermost
    // sequence "ui" prints as "ui.toasts.fade".
    std::vector<std::string> path = parentSequence_ ? parentSequence_->GetTrackPath() : std::vector<std::string>();
    path.push_back(stringID_ && !stringID_->empty() ? *stringID_ : "[" + TypeName() + "]");
    return path;
}

std::string ASequenceAction::PrintTrackPath(char divider) const {
    return Strings::Join(std::string(1, divider), GetTrackPath());
}

void ASequenceAction::LogInvalidAction(const ASequenceAction& action) {
    Debug::LogWarningFormat("[{0}] This Tween has been killed and is now invalid", action.TypeName());
}

bool ASequenceAction::ConsumeDelay(float deltaTime) {
    // The update that uses up the delay still waits. With 0.1 s, one frame and updates of 0.06 s,
    // the first two calls take the seconds, the third takes the frame, and the fourth answers
    // false.
    if (remainingDelay_ > 0) {
        remainingDelay_ -= deltaTime;
        return true;
    }
    if (remainingFrameDelay_ == 0) return false;
    --remainingFrameDelay_;
    return true;
}

void ASequenceAction::SetAsComplete() {
    // The flags change before the event, so a handler that calls Complete again gets no second
    // OnComplete.
    isPlaying_ = isPaused_ = false;
    isCompleted_ = true;
    onComplete_.Invoke(this);
}

void ASequenceAction::WarnIfInvalid() const {
    if (!isActive_) LogInvalidAction(*this);
}

} // namespace Qorv
