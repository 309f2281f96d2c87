#pragma once
// A player builds a fresh storyboard at every Play and holds at most one. Views embed players as fields:
//
//     TweenAnimationField ShowAnimation_;        type.Field("ShowAnimation", &Bubble::ShowAnimation_);
//     co_await ShowAnimation_.Play().Ended();
//
// docs/framework/tweens.md shows how the animations are written.

#include "framework/ui/tweens/TweenObjectReference.h"
#include "framework/ui/tweens/TweenSequence.h"

namespace Qorv {

class ITweenAnimationPlayer {
public:
    virtual ~ITweenAnimationPlayer() = default;

    // What was playing stops where it is.
    virtual Tween Play() = 0;
    virtual void Kill(TweenEnding ending = TweenEnding::Stay) = 0;
    virtual void Complete() = 0;
    virtual void Resume() = 0;
    virtual void Pause() = 0;
    virtual void Rewind() = 0;
    virtual bool IsPlaying() const = 0;
    virtual bool IsPaused() const = 0;
    virtual bool IsInitialized() const = 0;
};

class ATweenAnimationPlayer : public virtual ITweenAnimationPlayer {
public:
    static void Describe(TypeBuilder<ATweenAnimationPlayer>& type);

    Tween Play() override;
    void Kill(TweenEnding ending = TweenEnding::Stay) override;
    void Complete() override { tweener_.Complete(); }
    void Resume() override { tweener_.Play(); }
    void Pause() override { tweener_.Pause(); }
    void Rewind() override { tweener_.Rewind(); }
    // Plays the whole animation within the call, callbacks included.
    void SetToEnd();

    bool IsActive() const { return tweener_.IsActive(); }
    bool IsPlaying() const override { return tweener_.IsPlaying(); }
    bool IsPaused() const override { return IsInitialized() && !IsPlaying() && !tweener_.IsComplete(); }
    bool IsInitialized() const override { return tweener_.HasStarted(); }
    const Storyboard& GetTween() const { return tweener_; }

    // Built, but not started and not held: the caller may add to it, and plays it.
    virtual Storyboard CreateSequence() = 0;

private:
    Storyboard tweener_;
};

// A player whose clock is authored.
class ATweenAnimationField : public ATweenAnimationPlayer, public virtual ITweenReferencesHolder {
public:
    static void Describe(TypeBuilder<ATweenAnimationField>& type);

    Storyboard CreateSequence() override;

protected:
    virtual void PopulateSequence(const Storyboard& sequence) = 0;

private:
    float TimeScale_ = 1;
    bool IgnoreOrmunTimeScale_ = false;
    TweenPhase UpdateTime_ = TweenPhase::Normal;
};

// An animation that is authored from start to end.
class TweenAnimationField : public ATweenAnimationField {
public:
    static void Describe(TypeBuilder<TweenAnimationField>& type);

    TweenReferencesDictionary GetReferencesDictionary() const override { return References_.GetReferencesDictionary(); }

protected:
    void PopulateSequence(const Storyboard& sequence) override;

private:
    TweenObjectReferenceValueSet References_;
    TweenSegments Segments_;
};

// An animation whose core is built by code, and to which authors may add.
class ADynamicTweenAnimationField : public ATweenAnimationField {
public:
    static void Describe(TypeBuilder<ADynamicTweenAnimationField>& type);

    TweenReferencesDictionary GetReferencesDictionary() const override { return References_.GetReferencesDictionary(); }

protected:
    void PopulateSequence(const Storyboard& sequence) override;
    virtual void PopulateSequenceDynamic(const Storyboard& sequence) = 0;

private:
    TweenObjectReferenceValueSet References_;
    std::vector<AdditiveTweenSequence> AdditiveSequences_;
};

// The same, for code that needs the component in which the field stands.
template <class TParent> class AParentedTweenAnimationField : public ADynamicTweenAnimationField {
public:
    void Initialize(TParent& controller) { parent_ = &controller; }

protected:
    const Ref<TParent>& Parent() const { return parent_; }

private:
    Ref<TParent> parent_;
};

} // namespace Qorv
