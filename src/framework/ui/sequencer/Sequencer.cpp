/*
 * Passes queue calls straight on to the main sequence and keeps the immediate actions itself.
 * OnUpdate updates the main sequence first and then walks the immediate list, unless the sequencer
 * is paused by then. The walk shares leftToUpdate_ with RemoveSingleImmediate, which is what lets
 * a callback remove actions in mid-walk.
 */
#include "framework/ui/sequencer/Sequencer.h"

#include "engine/async/Time.h"
#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"

#include <algorithm>

namespace Qorv {

void Sequencer::Append(ActionList actions, std::string_view track) {
    mainSequence_->Append(actions, track);
}

void Sequencer::Prepend(ActionList actions, std::string_view track, PrependPlace place) {
    mainSequence_->Prepend(actions, track, place);
}

Ref<SequenceActions::Sequence> Sequencer::GetTrackSequence(std::string_view track) const {
    return mainSequence_->GetTrackSequence(track);
}

Ref<ASequenceAction> Sequencer::FindAction(FunctionRef<bool(const ASequenceAction&)> matches,
                                           SequenceSearch search) const {
    return mainSequence_->FindAction(matches, search);
}

void Sequencer::RemoveSingleImmediate(const Ref<ISequenceAction>& action) {
    const size_t position = std::ranges::find(immediateActions_, action) - immediateActions_.begin();
    if (position == immediateActions_.size()) return;
    // Keeps the walk in step when an action still to come is removed. With index 2 running and
    // index 0 removed, leftToUpdate_ goes from 2 to 1, so the old index 1, now 0, is next.
    // Otherwise the running action would be visited again.
    if (position < leftToUpdate_) --leftToUpdate_;
    immediateActions_.erase(immediateActions_.begin() + position);
}

void Sequencer::Pause(bool pause) {
    if (pause == IsPaused()) return;
    if (pause)
        Pause();
    else
        Play();
}

// What still waits out its delay is left alone, since playing it would cut the delay short.
void Sequencer::Pause() {
    mainSequence_->Pause();
    // Goes through a copy, so that callbacks may change the list meanwhile.
    for (const auto& action : std::vector(immediateActions_.rbegin(), immediateActions_.rend()))
        if (action->IsPlaying()) action->Pause();
}

void Sequencer::Play() {
    mainSequence_->Play();
    for (const auto& action : std::vector(immediateActions_.rbegin(), immediateActions_.rend()))
        if (action->IsPaused()) action->Play();
}

void Sequencer::OnUpdate() {
    mainSequence_->Update(Time::DeltaTime());
    // Immediate actions stand outside the main sequence, so its scale is multiplied in here.
    if (!IsPaused()) UpdateImmediateActions(Time::DeltaTime() * TimeScale());
}

void Sequencer::UpdateImmediateActions(float deltaTime) {
    for (leftToUpdate_ = immediateActions_.size(); leftToUpdate_ > 0;) {
        const Ref<ISequenceAction> action = immediateActions_[--leftToUpdate_];
        // An inactive action ends the pass: those before it in the list wait for the next frame,
        // which starts from the end again.
        if (!action->IsActive()) return Retire(action);
        if (!action->IsCompleted()) Logger::Guard([&] { action->Update(deltaTime); }, action.AsObject());
        if (action->IsCompleted()) Retire(action);
    }
}

void Sequencer::Retire(const Ref<ISequenceAction>& action) {
    RemoveSingleImmediate(action);
    action->Dispose();
}

WaitForSequenceEnd::WaitForSequenceEnd(const Ref<ISequencer>& sequencer, std::string track)
    : sequencer_(sequencer), track_(std::move(track)) {
    if (!sequencer) throw Exception("ISequencer is null");
}

bool WaitForSequenceEnd::KeepWaiting() {
    if (!sequencer_) return false;
    if (track_.empty()) return !sequencer_->IsCompleted();
    // A finished track is removed from its sequence, so a missing one counts as done. Waiting for
    // a track that has not been added yet therefore ends at once.
    const Ref<SequenceActions::Sequence> track = sequencer_->GetTrackSequence(track_);
    return track && !track->IsCompleted();
}

} // namespace Qorv
