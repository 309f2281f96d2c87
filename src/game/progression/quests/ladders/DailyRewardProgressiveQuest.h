#pragma once
// A ladder without end. It counts the daily rewards that the player claims, of all tracks, and pays a rung every so
// many of them. Once all its rungs are claimed, the next round begins with the same ones.

#include "framework/liveops/quests/DailyRewardQuestSaveData.h"
#include "game/progression/quests/ladders/AQuestLadder.h"

namespace Entities {

class DailyRewardProgressiveQuestDefinition : public AProgressiveRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<DailyRewardProgressiveQuestDefinition>& type);

    QuestRef CreateInstance() override;
    void PopulateDependencies(TypeSet& dependencies) const override;

private:
    int PointsInterval_ = 0;
};

class DailyRewardsProgressiveQuestInstance : public AQuestLadder<DailyRewardQuestSaveData<int>> {
public:
    static void Describe(TypeBuilder<DailyRewardsProgressiveQuestInstance>& type);

    DailyRewardsProgressiveQuestInstance() = default;
    DailyRewardsProgressiveQuestInstance(int pointInterval, const Ref<AQuestDefinition>& definition)
        : AQuestLadder(definition), pointInterval_(pointInterval) {}

    int PointInterval() const { return pointInterval_; }
    // How many rungs of the present round were claimed.
    int CurrentRewardIndex() const;
    int RungCount() const override { return RewardCount(); }
    ClaimState GetClaimState(int rung) const override;
    // How many daily rewards it takes to reach that rung of the present round.
    int GetDayByIndex(int rung) const { return (FirstRungOfRound() + rung + 1) * pointInterval_; }

    bool IsCompleted() const override { return false; }
    bool IsClaimable() const override;
    int Progress() const override;
    // It is full while the present round lags behind the count.
    float CurrentProgress() const override;
    std::string GetProgressText() const override { return ToText(SaveData().CurrentValue()); }

    void RegisterListeners() override;
    void UnRegisterListeners() override;
    void SetQuestComplete() override;

private:
    int ReachedRungs() const;
    int FirstRungOfRound() const { return SaveData().ClaimedAmount() - CurrentRewardIndex(); }
    void MarkClaimed(int rung) override;
    // Forgets the claims of earlier rounds, and those of this round if they don't add up.
    void ValidateSaveData();
    void OnDailyRewardClaimed();

    int pointInterval_ = 0;
};

} // namespace Entities
