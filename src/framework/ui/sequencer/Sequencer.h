#pragma once
// Drives one main sequence, a queue in which windows and effects wait for their turn, and beside it free-standing
// "immediate" actions, on the scaled frame clock.

#include "framework/core/services/IService.h"
#include "framework/ui/sequencer/Sequence.h"

namespace Qorv {

class ISequencer : public virtual ISequenceContainer {
public:
    virtual int ID() const = 0;
    virtual void ID(int value) = 0;
    virtual const std::optional<std::string>& StringID() const = 0;
    virtual void StringID(std::optional<std::string> value) = 0;
    virtual float TimeScale() const = 0;
    virtual void TimeScale(float value) = 0;

    // Also while actions wait that have not been started yet.
    virtual bool IsPlaying() const = 0;
    virtual bool IsPaused() const = 0;
    virtual bool IsCompleted() const = 0;

    // An action that is added twice runs twice as fast: before a disposed one is added again, remove it.
    virtual void AddSingleImmediate(const Ref<ISequenceAction>& action) = 0;
    // Doesn't dispose it.
    virtual void RemoveSingleImmediate(const Ref<ISequenceAction>& action) = 0;

    virtual void Pause(bool pause) = 0;
    virtual void Dispose() = 0;
};

class Sequencer : public Object, public virtual ISequencer, public virtual IUpdateHandler {
public:
    const Ref<SequenceActions::Sequence>& MainSequence() const { return mainSequence_; }

    int ID() const override { return mainSequence_->ID(); }
    void ID(int value) override { mainSequence_->ID(value); }
    const std::optional<std::string>& StringID() const override { return mainSequence_->StringID(); }
    void StringID(std::optional<std::string> value) override { mainSequence_->StringID(std::move(value)); }
    float TimeScale() const override { return mainSequence_->LocalTimeScale(); }
    void TimeScale(float value) override { mainSequence_->LocalTimeScale(value); }
    bool IsPlaying() const override { return mainSequence_->IsPlaying() || mainSequence_->HasActions(); }
    bool IsPaused() const override { return mainSequence_->IsPaused(); }
    bool IsCompleted() const override { return mainSequence_->IsCompleted(); }

    using ISequenceContainer::Append;
    using ISequenceContainer::Prepend;
    void Append(ActionList actions, std::string_view track = {}) override;
    void Prepend(ActionList actions, std::string_view track = {},
                 PrependPlace place = PrependPlace::AfterPlayingAction) override;
    Ref<SequenceActions::Sequence> GetTrackSequence(std::string_view track) const override;
    Ref<ASequenceAction> FindAction(FunctionRef<bool(const ASequenceAction&)> matches,
                                    SequenceSearch search) const override;

    void AddSingleImmediate(const Ref<ISequenceAction>& action) override { immediateActions_.push_back(action); }
    void RemoveSingleImmediate(const Ref<ISequenceAction>& action) override;

    void Pause(bool pause) override;
    void Pause();
    void Play();
    void Dispose() override { mainSequence_->Dispose(); }

    void OnUpdate() override;

private:
    void UpdateImmediateActions(float deltaTime);
    void Retire(const Ref<ISequenceAction>& action);

    Ref<SequenceActions::Sequence> mainSequence_ = SequenceActions::Sequence::GetSequence();
    std::vector<Ref<ISequenceAction>> immediateActions_;
    std::size_t leftToUpdate_ = 0; // The walk goes from the last action to the first.
};

// `co_await Wait::For(New<WaitForSequenceEnd>(sequencer));` waits for the main sequence, or for one of its tracks.
class WaitForSequenceEnd : public Object, public virtual ICustomWait {
public:
    explicit WaitForSequenceEnd(const Ref<ISequencer>& sequencer, std::string track = {});

    bool KeepWaiting() override;

private:
    WeakRef<ISequencer> sequencer_;
    std::string track_;
};

} // namespace Qorv
