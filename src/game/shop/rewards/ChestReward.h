#pragma once
// The reward that opens into other rewards: the preset that gives it, the closed chest, and its claimer.

#include "framework/rewards/claiming/RewardClaimers.h"
#include "framework/rewards/generators/RewardPresets.h"
#include "framework/rewards/model/RewardInstances.h"
#include "game/shop/rewards/ChestDefinition.h"

namespace Entities {

// Gives a multi reward of so many separate chests.
class ChestRewardPreset : public ARewardPreset {
public:
    static void Describe(TypeBuilder<ChestRewardPreset>& type);

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    Ref<ChestDefinition> ChestDefinition_;
    int Amount_ = 1;
};

// It holds nothing yet: the contents are drawn when it is claimed.
class ChestRewardInstance : public ARewardInstance {
public:
    static void Describe(TypeBuilder<ChestRewardInstance>& type);

    explicit ChestRewardInstance(Ref<Entities::ChestDefinition> chest = nullptr) : ChestDefinition_(std::move(chest)) {}

    const Ref<Entities::ChestDefinition>& ChestDefinition() const { return ChestDefinition_; }
    // The copy is unclaimed.
    Ref<IRewardInstance> GetCopy(CopyDepth) const override { return New<ChestRewardInstance>(ChestDefinition_); }

private:
    Ref<Entities::ChestDefinition> ChestDefinition_;
};

// Grants the contents at once. The window in which the chest opens comes when the claim around it is shown.
class ChestRewardClaimer : public ARewardClaimer<ChestRewardInstance> {
public:
    using ARewardClaimer<>::TryClaim;
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    void Dispose() override {}

protected:
    // False for a kind of chest that this version doesn't know, which would be empty.
    bool CanGrant(const ChestRewardInstance& reward) const override {
        return reward.ChestDefinition() && reward.ChestDefinition()->IsValid();
    }
};

} // namespace Entities
