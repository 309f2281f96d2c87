/*
 * Runs a list of actions, one after another or in parallel, beside named child tracks on the same
 * scaled clock. Update waits out the delay, starts the sequence, then drives the list before the
 * tracks, and completes once nothing is left. Whatever is over is taken out and disposed; an
 * action disposed from elsewhere leaves through its OnDisposed handler. Callbacks may add or
 * remove actions at any moment, so the loops that run them walk copies, hold references, or keep
 * an index that Insert and RemoveAction correct.
 */
#include "framework/ui/sequencer/Sequence.h"

#include <algorithm>

namespace Qorv::SequenceActions {
namespace {

std::string_view FrontOf(std::string_view path) {
    return path.substr(0, path.find(Sequence::Separator));
}

std::string_view RestOf(std::string_view path) {
    // "ui.toasts" leaves "toasts". For "ui" the minimum of 3 and 2 gives an empty rest, which ends
    // the descent, where substr(3) would throw.
    return path.substr(std::min(FrontOf(path).size() + 1, path.size()));
}

bool IsOver(const ASequenceAction& action) {
    return !action.IsActive() || action.IsCompleted();
}

} // namespace

void Sequence::Append(ActionList actions, std::string_view track) {
    if (track.empty())
        Insert(actions, std::ssize(actions_));
    else
        GetOrAddTrackSequence(FrontOf(track))->Append(actions, RestOf(track));
    // New work revives a completed sequence, and each one along the track's path, so that the next
    // Update plays it again.
    isCompleted_ = false;
}

void Sequence::Prepend(ActionList actions, std::string_view track, PrependPlace place) {
    // The condition serves as the index: with A playing in [A, B], C goes to 1 and gives [A, C,
    // B]; otherwise it goes to 0.
    if (track.empty())
        Insert(actions, place == PrependPlace::AfterPlayingAction && !actions_.empty() && actions_[0]->IsPlaying());
    else
        GetOrAddTrackSequence(FrontOf(track))->Prepend(actions, RestOf(track), place);
    isCompleted_ = false;
}

void Sequence::Insert(ActionList actions, std::ptrdiff_t position) {
    for (const Ref<ASequenceAction>& action : actions) {
        action->OnDisposed().Add(Bind<&Sequence::DisposeAction>(this).Weak());
        Link(*action);
    }
    actions_.insert(actions_.begin() + position, actions.begin(), actions.end());
    // Keeps the parallel pass on the same next action: with 2 as the next index, one action
    // inserted at 0 makes it 3. One inserted exactly at the index still gets its turn in this
    // pass.
    if (position < nextToUpdate_) nextToUpdate_ += std::ssize(actions);
}

Ref<Sequence> Sequence::GetOrAddTrackSequence(std::string_view name) {
    if (Ref<Sequence> track = GetTrackSequence(name)) return track;
    const Ref<Sequence> track = tracks_.emplace_back(GetSequence());
    track->StringID(std::string(name));
    track->OnDisposed().Add(Bind<&Sequence::DisposeSection>(this).Weak());
    Link(*track);
    return track;
}

void Sequence::Link(ASequenceAction& child) {
    child.parentSequence_ = this;
    // Hands down the product of all scales so far: a local 0.5 inside a parent's 2 gives the child
    // 1.
    child.ParentTimeScale(TimeScale());
}

Ref<Sequence> Sequence::GetTrackSequence(std::string_view track) const {
    const auto found = std::find_if(tracks_.begin(), tracks_.end(), [&](auto& t) { return t->StringID() == track; });
    return found == tracks_.end() ? nullptr : *found;
}

Ref<ASequenceAction> Sequence::FindAction(FunctionRef<bool(const ASequenceAction&)> matches,
                                          SequenceSearch search) const {
    for (const Ref<ASequenceAction>& action : actions_) {
        // A nested sequence is itself a candidate, tested before what it contains.
        if (matches(*action)) return action;
        if (search == SequenceSearch::Flat || !action.Is<Sequence>()) continue;
        if (Ref<ASequenceAction> found = action.As<Sequence>()->FindAction(matches, search)) return found;
    }
    for (const Ref<Sequence>& track : tracks_)
        if (Ref<ASequenceAction> found = track->FindAction(matches, search)) return found;
    return nullptr;
}

// Takes the action out without disposing it, which is left to the caller. The reference comes by
// value, because one that refers to the list's own entry would die in the erase.
bool Sequence::RemoveAction(Ref<ASequenceAction> action, SequenceSearch search) {
    for (auto entry = actions_.begin(); entry != actions_.end(); ++entry) {
        if (*entry == action) {
            action->OnDisposed().Remove(Bind<&Sequence::DisposeAction>(this));
            // An entry before the index moves the rest down by one; without this the parallel pass
            // would skip an action.
            if (entry - actions_.begin() < nextToUpdate_) --nextToUpdate_;
            actions_.erase(entry);
            return true;
        }
        if (search == SequenceSearch::Flat || !entry->Is<Sequence>()) continue;
        if (entry->As<Sequence>()->RemoveAction(action, search)) return true;
    }
    return std::any_of(tracks_.begin(), tracks_.end(),
                       [&](auto& track) { return track->RemoveAction(action, search); });
}

bool Sequence::RemoveTrack(std::string_view track) {
    const Ref<Sequence> removed = track.empty() ? nullptr : GetTrackSequence(track);
    if (!removed) return false;
    // Unhooked first, so that the disposal doesn't call back into this sequence.
    DisposeSection(removed);
    removed->Dispose();
    return true;
}

void Sequence::DisposeAction(Ref<ASequenceAction> action) {
    RemoveAction(std::move(action));
}

void Sequence::DisposeSection(Ref<ASequenceAction> track) {
    track->OnDisposed().Remove(Bind<&Sequence::DisposeSection>(this));
    std::erase(tracks_, track);
}

void Sequence::Update(float parentDeltaTime) {
    if (IsPaused() || IsCompleted()) return;
    const float deltaTime = GetLocalDeltaTime(parentDeltaTime);
    if (ConsumeDelay(deltaTime)) return;
    if (!IsPlaying()) {
        Play();
        // The starting frame counts as no time, yet actions without a delay already run in it. The
        // check is needed because an OnPlay handler may have paused or ended the sequence.
        if (IsPlaying()) TryUpdate(0);
        return;
    }
    if (runActionsInParallel_)
        UpdateInParallel(deltaTime);
    else
        UpdateSerially(deltaTime);
    UpdateTracks(deltaTime);
    // A callback during this update may have paused or ended the sequence, which then must not
    // complete here.
    if (!HasActions() && IsPlaying()) SetAsComplete();
}

// Several actions can finish in one update, and each gets the whole delta time: after a callback
// in an update of 0.1, a fade of 0.5 s begins at 0.2. One that waits, runs on or has thrown holds
// up the rest until the next update.
void Sequence::UpdateSerially(float deltaTime) {
    while (!actions_.empty()) {
        const Ref<ASequenceAction> first = actions_.front();
        if (!IsOver(*first)) {
            first->TryUpdate(deltaTime);
            if (!first->IsCompleted()) return;
        }
        Retire(first);
    }
}

void Sequence::UpdateInParallel(float deltaTime) {
    for (nextToUpdate_ = 0; nextToUpdate_ < std::ssize(actions_);) {
        // Moves on before the action runs, so removals count it as passed. If A in [A, B] retires,
        // the index goes from 1 back to 0, where B now stands.
        const Ref<ASequenceAction> action = actions_[nextToUpdate_++];
        if (!IsOver(*action)) action->TryUpdate(deltaTime);
        if (IsOver(*action)) Retire(action);
    }
}

void Sequence::UpdateTracks(float deltaTime) {
    // Borrows the spare list's memory for the copy. Moving it out leaves a nested call with an
    // empty list rather than the one being walked.
    Sequences walked = std::move(spareList_);
    walked = tracks_;
    for (const Ref<Sequence>& track : walked)
        if (!IsOver(*track)) track->TryUpdate(deltaTime);

    // Only now, because a later track may have given an earlier one more to do.
    for (const Ref<Sequence>& track : walked) {
        if (!IsOver(*track)) continue;
        // A finished track is thrown away; the next Append or Prepend to its name makes a new one.
        DisposeSection(track);
        if (track->IsActive()) track->Dispose();
    }
    walked.clear();
    spareList_ = std::move(walked);
}

void Sequence::Retire(const Ref<ASequenceAction>& action) {
    // Removed explicitly, because an action that was already disposed won't raise OnDisposed
    // again.
    RemoveAction(action);
    if (action->IsActive()) action->Dispose();
}

// The first action begins with the sequence, whatever its delay. A pause doesn't shorten that of a later one.
void Sequence::Play() {
    // Read first, because the base method clears the pause.
    const bool isResumed = IsPaused();
    ASequenceAction::Play();
    // On resuming, a first action that was still waiting isn't paused and so goes on waiting. The
    // extra reference keeps the action alive if its handler removes it.
    if (!actions_.empty() && (!isResumed || actions_.front()->IsPaused())) Ref(actions_.front())->Play();
    for (const Ref<Sequence>& track : Sequences(tracks_))
        track->Play();
}

void Sequence::Pause() {
    ASequenceAction::Pause();
    // The other actions need no pause of their own, because a paused sequence doesn't update them.
    if (!actions_.empty() && actions_.front()->IsPlaying()) Ref(actions_.front())->Pause();
    for (const Ref<Sequence>& track : Sequences(tracks_))
        track->Pause();
}

void Sequence::Complete(TweenCallbacks callbacks) {
    // Goes by index and reads the size anew, so that actions appended by a callback are completed
    // too.
    for (size_t index = 0; index < actions_.size(); ++index)
        Ref(actions_[index])->Complete(callbacks);
    for (const Ref<Sequence>& track : Sequences(tracks_))
        track->Complete(callbacks);
    // In a playing sequence this pass of no time retires what was just completed, and then
    // completes the sequence itself.
    TryUpdate(0);
}

void Sequence::Kill(TweenEnding ending) {
    // Walks a copy, because each kill disposes its action and so removes it from the list. The
    // sequence's own OnKill comes after those of its actions and tracks.
    for (const Ref<ASequenceAction>& action : std::vector(actions_))
        action->Kill(ending);
    for (const Ref<Sequence>& track : Sequences(tracks_))
        track->Kill(ending);
    ASequenceAction::Kill(ending);
}

void Sequence::CompleteOnlyPlayingSequences() {
    if (!IsPlaying()) return;
    std::vector<Ref<ASequenceAction>> candidates(actions_.rbegin(), actions_.rend());
    if (!runActionsInParallel_) {
        const auto first = std::find_if(actions_.begin(), actions_.end(), [](auto& a) { return a->IsPlaying(); });
        // In a serial list at most one action is a candidate, and none if nothing plays; a
        // parallel list offers all, from last to first.
        candidates.assign(first, first == actions_.end() ? first : first + 1);
    }
    candidates.insert(candidates.end(), tracks_.begin(), tracks_.end());
    // Checked again at its turn, because completing an earlier candidate may have ended this one.
    for (const Ref<ASequenceAction>& action : candidates)
        if (action->IsPlaying()) action->Complete(TweenCallbacks::Run);
}

void Sequence::OnTimeScaleChanged() {
    // A child sequence passes its new product on in the same way, so the change reaches all
    // depths.
    for (const Ref<ASequenceAction>& action : actions_)
        action->ParentTimeScale(TimeScale());
    for (const Ref<Sequence>& track : tracks_)
        track->ParentTimeScale(TimeScale());
}

} // namespace Qorv::SequenceActions
