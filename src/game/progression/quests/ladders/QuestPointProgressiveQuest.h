/*
 * Splits a ladder of points into a definition with the settings, save data with the running total
 * and claimed thresholds, and an instance that joins them. The instance supplies the rung count,
 * the state of a rung and the record of a claim, which AQuestLadder leaves to it. Settings are
 * copied into the instance when it is created, while the total and the claims live in its save
 * data.
 */
#pragma once
// The ladder of a day or a week. It collects the points of the quests that are claimed in a category, and pays a reward
// at each threshold.

#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "game/progression/quests/ladders/AQuestLadder.h"

namespace Entities {

class QuestPointProgressiveQuestDefinition : public AProgressiveRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<QuestPointProgressiveQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    std::vector<int> QuestPointThresholds_; // One for each rung, rising.
    // Claims in this category earn the points. Without it, the instance logs an error and gathers
    // none.
    Ref<AQuestCategoryDefinition> CategoryToClaim_;
};

template <class T> class QuestPointQuestSaveData : public AQuestSaveData {
public:
    static void Describe(TypeBuilder<QuestPointQuestSaveData>& type) {
        type.template Base<AQuestSaveData>();
        type.Saved("val", &QuestPointQuestSaveData::currentValue_);
        type.Saved("clmRw", &QuestPointQuestSaveData::claimedRewards_);
    }

    const T& CurrentValue() const { return currentValue_; }
    void CurrentValue(T value) { currentValue_ = std::move(value); }
    // The thresholds themselves, not their places.
    std::vector<int>& ClaimedRewards() { return claimedRewards_; }

private:
    // Value initialisation makes a new ladder start from 0 points.
    T currentValue_{};
    std::vector<int> claimedRewards_;
};

class QuestPointProgressiveQuestInstance : public AQuestLadder<QuestPointQuestSaveData<int>> {
public:
    static void Describe(TypeBuilder<QuestPointProgressiveQuestInstance>& type);

    QuestPointProgressiveQuestInstance() = default;
    QuestPointProgressiveQuestInstance(std::vector<int> thresholds, Ref<AQuestCategoryDefinition> categoryToClaim,
                                       const Ref<AQuestDefinition>& definition)
        : AQuestLadder(definition), questPointThresholds_(std::move(thresholds)),
          categoryToClaim_(std::move(categoryToClaim)) {}

    const std::vector<int>& QuestPointThresholds() const { return questPointThresholds_; }
    int RungCount() const override;
    // A rung outside the list gives NotClaimable, so callers may pass any number.
    ClaimState GetClaimState(int rung) const override;

    // Claiming its rungs doesn't complete it, so it goes on listening.
    bool IsCompleted() const override { return Progress() >= ThresholdCount(); }
    bool IsClaimable() const override;
    float CurrentProgress() const override;
    // Shows the raw total, not the share that CurrentProgress gives.
    std::string GetProgressText() const override { return ToText(Points()); }

    void RegisterListeners() override;
    void UnRegisterListeners() override;
    void SetQuestComplete() override;

private:
    int Points() const { return SaveData().CurrentValue(); }
    int ThresholdCount() const { return static_cast<int>(std::ssize(questPointThresholds_)); }
    bool IsOpen(int threshold) const;
    // The rung isn't checked here, so it must be in range. With thresholds 10, 20 and 40, rung 1
    // stores 20, and IsOpen(20) is false from then on.
    void MarkClaimed(int rung) override { SaveData().ClaimedRewards().push_back(questPointThresholds_[rung]); }
    void OnQuestClaimed(const QuestRef& quest, const Ref<AQuestCategoryDefinition>& category);

    std::vector<int> questPointThresholds_;
    Ref<AQuestCategoryDefinition> categoryToClaim_;
};

} // namespace Entities
