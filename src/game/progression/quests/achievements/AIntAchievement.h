#pragma once
// An achievement is a counter that never stops, with tiers that are claimed in order. It starts to count when it is
// made, unless its kind looks at what the player has already.

#include "engine/base/Numbers.h"
#include "game/progression/quests/TitleAmount.h"
#include "game/progression/quests/ladders/AProgressiveRewardQuest.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {

class AIntAchievementDefinition : public AProgressiveRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<AIntAchievementDefinition>& type);

    // The count at which each tier is reached, rising. There must be one.
    const std::vector<int>& Values() const { return Values_; }

private:
    std::vector<int> Values_;
};

class AAchievementIntSaveData : public AQuestSaveData {
public:
    static void Describe(TypeBuilder<AAchievementIntSaveData>& type);

    int CurrentValue() const { return currentValue_; }
    void CurrentValue(int value) { currentValue_ = value; }
    // How many tiers were claimed.
    int ClaimedIndex() const { return claimedIndex_; }
    void ClaimedIndex(int index) { claimedIndex_ = index; }

protected:
    AAchievementIntSaveData() = default;

private:
    int currentValue_ = 0;
    int claimedIndex_ = 0;
};

class SimpleIntAchievementSaveData : public AAchievementIntSaveData {};

template <std::derived_from<AAchievementIntSaveData> TSaveData = SimpleIntAchievementSaveData>
class AIntAchievementQuestInstance : public AProgressiveRewardQuestInstance<TSaveData> {
    using Base = AProgressiveRewardQuestInstance<TSaveData>;

public:
    static void Describe(TypeBuilder<AIntAchievementQuestInstance>& type) {
        type.template Base<Base>();
        type.Saved("val", &AIntAchievementQuestInstance::values_);
    }

    AIntAchievementQuestInstance() = default;
    AIntAchievementQuestInstance(std::vector<int> values, const Ref<AQuestDefinition>& definition)
        : Base(definition), values_(std::move(values)) {}

    const std::vector<int>& Values() const { return values_; }
    void Values(std::vector<int> values) { values_ = std::move(values); }
    // The tier that is ahead. Once all are reached, it is the last.
    int GetCurrentIndex() const {
        const auto ahead = std::ranges::find_if(values_, [this](int value) { return Count() < value; });
        return std::min(static_cast<int>(ahead - values_.begin()), LastTier());
    }

    using Base::Reward;
    // That of the next tier to claim.
    Ref<IRewardInstance> Reward() const override { return this->GenerateReward(ClaimedTiers()); }

    int PossibleProgress() const override { return 0; }
    bool IsCompleted() const override { return Count() >= ValueOf(LastTier()); }
    bool IsClaimable() const override {
        return this->ProgressiveDefinition() && (IsTierWaiting() || (IsCompleted() && ClaimedTiers() <= LastTier()));
    }
    // Full while a tier waits to be claimed.
    float CurrentProgress() const override {
        const int goal = ValueOf(GetCurrentIndex());
        return IsTierWaiting() || goal <= 0 ? 1 : static_cast<float>(Count()) / static_cast<float>(goal);
    }
    std::string GetProgressText() const override {
        const int goal = ValueOf(IsTierWaiting() ? ClaimedTiers() : GetCurrentIndex());
        return ProgressAmounts(std::min(Count(), goal), goal);
    }
    void PopulateLocalizeParams(LocalizedString& localizedString) const override {
        Base::PopulateLocalizeParams(localizedString);
        localizedString.Variables().Set("VALUE", TitleAmount(ValueOf(ClaimedTiers())));
    }

    using Base::ClaimQuestRewards;
    // Pays the next tier. The quest as a whole is never marked as claimed.
    void ClaimQuestRewards(const Ref<Transform>& source) override {
        if (!IsClaimable()) return;
        this->PayRung(ClaimedTiers(), New<FlyInClaimMetaData>(source), [this] {
            this->SaveData().ClaimedIndex(ClaimedTiers() + 1);
            this->SetProgress(this->Progress() + 1);
        });
    }
    void SetQuestComplete() override { SetCount(ValueOf(LastTier())); }

protected:
    int Count() const { return this->SaveData().CurrentValue(); }
    void Advance(std::int64_t steps = 1) { SetCount(Count() + steps); }

private:
    int ClaimedTiers() const { return this->SaveData().ClaimedIndex(); }
    int LastTier() const { return static_cast<int>(std::ssize(values_)) - 1; }
    // Beyond the last tier it is the last one's. A save that has lost them gives 0, and then nothing can be claimed.
    int ValueOf(int tier) const { return values_.empty() ? 0 : values_[std::min(tier, LastTier())]; }
    bool IsTierWaiting() const { return ClaimedTiers() < GetCurrentIndex(); }
    void SetCount(std::int64_t count) {
        this->SaveData().CurrentValue(Numbers::SaturateToInt(count));
        this->OnQuestProgressed();
    }

    std::vector<int> values_;
};

} // namespace Entities
