#pragma once
// What a quest keeps that counts daily rewards and pays a ladder of rungs over and over.

#include "framework/liveops/quests/QuestSaveData.h"

namespace Qorv {

// The form for int is registered already; any other needs a REGISTER_TYPE.
template <class T> class DailyRewardQuestSaveData : public AQuestSaveData {
public:
    static void Describe(TypeBuilder<DailyRewardQuestSaveData>& type) {
        type.template Base<AQuestSaveData>();
        type.Saved("val", &DailyRewardQuestSaveData::currentValue_);
        type.Saved("clmd", &DailyRewardQuestSaveData::claimedAmount_);
        type.Saved("clmRw", &DailyRewardQuestSaveData::claimedRewards_);
    }

    const T& CurrentValue() const { return currentValue_; }
    void CurrentValue(T value) { currentValue_ = std::move(value); }
    // How many rungs were claimed in all rounds of the ladder.
    int ClaimedAmount() const { return claimedAmount_; }
    void ClaimedAmount(int amount) { claimedAmount_ = amount; }
    // The rungs that were claimed in the present round.
    std::vector<int>& ClaimedRewards() { return claimedRewards_; }
    const std::vector<int>& ClaimedRewards() const { return claimedRewards_; }

private:
    T currentValue_{};
    int claimedAmount_ = 0;
    std::vector<int> claimedRewards_;
};

} // namespace Qorv
