#pragma once
// The bubble that shows what each tier of places wins: its definition and its panel.

#include "framework/view/bubbles/AInfoBubbleController.h"

namespace Qorv {
class IRewardInstance;
class RewardInstanceDisplayController;
} // namespace Qorv

namespace Entities {

class LeaderboardRewardHolder;

class LeaderboardRewardsInfoBubbleDefinition : public InfoBubbleDefinition {
public:
    static void Describe(TypeBuilder<LeaderboardRewardsInfoBubbleDefinition>& type);

    const Ref<LeaderboardRewardHolder>& RewardHolder() const { return RewardHolder_; }

private:
    Ref<LeaderboardRewardHolder> RewardHolder_;
};

// A tier's place in the bubble. The template's author writes which ranks it is for.
class LeaderboardRewardDisplay {
public:
    static void Describe(TypeBuilder<LeaderboardRewardDisplay>& type);

    void SetRewardDisplay(const Ref<IRewardInstance>& reward) const;
    void Clear() const;

private:
    Ref<RewardInstanceDisplayController> RewardInstanceDisplayController_;
};

class LeaderboardRewardsInfoBubbleController : public AInfoBubbleController<LeaderboardRewardsInfoBubbleDefinition> {
public:
    static void Describe(TypeBuilder<LeaderboardRewardsInfoBubbleController>& type);

    void SetDefaultState() override;

protected:
    void SetDefinition(const Ref<LeaderboardRewardsInfoBubbleDefinition>& definition) override;

private:
    LeaderboardRewardDisplay SmallRewardDisplay_, MediumRewardDisplay_, BigRewardDisplay_;
};

} // namespace Entities
