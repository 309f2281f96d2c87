#pragma once
// Stands beside the chest's animator, whose clips call it, and tells the claim window how far a reward has come out.

#include "engine/Engine.h"

namespace Entities {

class ChestAnimationEvents : public Component {
public:
    static void Describe(TypeBuilder<ChestAnimationEvents>& type);

    // The reward leaves the chest, can be seen, and has come to rest. Nobody waits for the first.
    void RewardPopup() {}
    void RewardVisible() { rewardVisible_.Dispatch(); }
    void RewardOpened() { rewardOpened_.Dispatch(); }

    Signal<>& RewardVisibleSignal() { return rewardVisible_; }
    Signal<>& RewardOpenedSignal() { return rewardOpened_; }

private:
    Signal<> rewardVisible_;
    Signal<> rewardOpened_;
};

} // namespace Entities
