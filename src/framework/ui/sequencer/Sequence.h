#pragma once
// An action made of others: a list that runs one after another or all at once, and named tracks that run beside it. It
// disposes what has finished, completes when nothing is left, and starts again when it is given more. Callbacks may add
// and remove actions at any time.

#include "framework/ui/sequencer/ISequenceContainer.h"

namespace Qorv::SequenceActions {

class Sequence : public ASequenceAction, public virtual ISequenceContainer {
public:
    static constexpr char Separator = '.';

    static Ref<Sequence> GetSequence() { return New<Sequence>(); }

    ActionList Actions() const { return actions_; }
    bool HasActions() const { return !actions_.empty() || !tracks_.empty(); }
    bool RunActionsInParallel() const { return runActionsInParallel_; }
    void RunActionsInParallel(bool value) { runActionsInParallel_ = value; }

    using ISequenceContainer::Append;
    using ISequenceContainer::Prepend;
    void Append(ActionList actions, std::string_view track = {}) override;
    void Prepend(ActionList actions, std::string_view track = {},
                 PrependPlace place = PrependPlace::AfterPlayingAction) override;
    Ref<Sequence> GetTrackSequence(std::string_view track) const override;
    Ref<ASequenceAction> FindAction(FunctionRef<bool(const ASequenceAction&)> matches,
                                    SequenceSearch search) const override;

    // The action is not disposed; the track is.
    bool RemoveAction(Ref<ASequenceAction> action, SequenceSearch search = SequenceSearch::Flat);
    bool RemoveTrack(std::string_view track);

    void Update(float parentDeltaTime) override;
    // These two reach the first action and all tracks.
    void Play() override;
    void Pause() override;
    void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) override;
    void Kill(TweenEnding ending = TweenEnding::Stay) override;
    void CompleteOnlyPlayingSequences();

protected:
    void OnTimeScaleChanged() override;

private:
    using Sequences = std::vector<Ref<Sequence>>;

    void Insert(ActionList actions, std::ptrdiff_t position);
    Ref<Sequence> GetOrAddTrackSequence(std::string_view name);
    void Link(ASequenceAction& child);
    void DisposeAction(Ref<ASequenceAction> action);
    void DisposeSection(Ref<ASequenceAction> track);

    void UpdateSerially(float deltaTime);
    void UpdateInParallel(float deltaTime);
    void UpdateTracks(float deltaTime);
    void Retire(const Ref<ASequenceAction>& action);

    std::vector<Ref<ASequenceAction>> actions_;
    Sequences tracks_;    // Their StringID is their name.
    Sequences spareList_; // Lends its memory to each pass over the tracks.
    bool runActionsInParallel_ = false;
    std::ptrdiff_t nextToUpdate_ = 0; // Of the parallel pass.
};

} // namespace Qorv::SequenceActions
