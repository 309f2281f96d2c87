#pragma once
// The bubble that shows what a generator can give: its definition, its panel, and the button that opens it.

#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/view/bubbles/InfoBubbleButtons.h"

namespace Qorv {
class RewardGeneratorDisplayController;
}

namespace Entities {

class DailyRewardsInfoBubbleDefinition : public InfoBubbleDefinition {
public:
    static void Describe(TypeBuilder<DailyRewardsInfoBubbleDefinition>& type);

    const Ref<ARewardGenerator>& RewardGenerator() const { return RewardGenerator_; }
    void RewardGenerator(Ref<ARewardGenerator> generator) { RewardGenerator_ = std::move(generator); }

private:
    Ref<ARewardGenerator> RewardGenerator_;
};

class DailyRewardsInfoBubbleController : public AInfoBubbleController<DailyRewardsInfoBubbleDefinition> {
public:
    static void Describe(TypeBuilder<DailyRewardsInfoBubbleController>& type);

    void SetDefaultState() override;

protected:
    void SetDefinition(const Ref<DailyRewardsInfoBubbleDefinition>& definition) override;

private:
    Ref<RewardGeneratorDisplayController> RewardDisplay_;
};

// Several buttons can share one definition, since each puts its own generator into it.
class DailyRewardsInfoBubbleButton : public AInfoBubbleButton {
public:
    static void Describe(TypeBuilder<DailyRewardsInfoBubbleButton>& type);

    void RewardGenerator(Ref<ARewardGenerator> generator) { RewardGenerator_ = std::move(generator); }

protected:
    bool TryGetBubbleDefinition(Ref<IInfoBubbleDefinition>& definition) override;

private:
    Ref<DailyRewardsInfoBubbleDefinition> BubbleDefinition_;
    Ref<ARewardGenerator> RewardGenerator_;
};

} // namespace Entities
