#pragma once
// What the clips of the merge windows call. Each stands beside its animator.

#include "engine/Engine.h"
#include "framework/ui/tweens/TweenToggleState.h"

namespace Entities {

// Tells the window of merging all that its show is over.
class MergeAllAnimationSignals : public Component {
public:
    static void Describe(TypeBuilder<MergeAllAnimationSignals>& type);

    Signal<>& SignalAnimationCompleted() { return signalAnimationCompleted_; }
    void OnAnimationCompleted() { signalAnimationCompleted_.Dispatch(); }

private:
    Signal<> signalAnimationCompleted_;
};

// Brings on the result of a single merge, at the moment when its parts have met.
class ItemMergeAnimationMethods : public Component {
public:
    static void Describe(TypeBuilder<ItemMergeAnimationMethods>& type);

    void EnableTween() { MergeTweenToggle_->State(true); }

private:
    Ref<TweenToggleState> MergeTweenToggle_;
};

} // namespace Entities
