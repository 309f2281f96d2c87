#pragma once
// The displays of definitions that leave something to chance: one for the chance, and one that adds the number of
// draws.

#include "framework/rewards/display/MinMaxDisplay.h"
#include "framework/rewards/display/definitions/ABaseRewardDefinitionDisplay.h"

namespace Qorv {

// "12.5 %"
std::string PercentageText(float percent);

class RandomRewardDefinitionDisplay : public ABaseRewardDefinitionDisplay {
public:
    static void Describe(TypeBuilder<RandomRewardDefinitionDisplay>& type);

    bool CanDisplay(const Ref<IRewardDefinition>& definition) const override;

    // From 0 to 1.
    float NormalizedProbability() const { return normalizedProbability_; }
    void NormalizedProbability(float probability);
    // Whether the reward is always given.
    bool IsRandomTurnedOff() const { return isRandomTurnedOff_; }
    // False for a weighted definition outside of a group, which has no share to show.
    bool IsProbabilityKnown() const { return isProbabilityKnown_; }

protected:
    void DisplayRewardDefinition(const Ref<IRewardDefinition>& definition, float totalWeight) override;

private:
    Ref<Text> ProbabilityText_;
    Ref<AToggleableBehaviour> ProbabilityToggle_; // On while there is a percentage.
    float normalizedProbability_ = 1;
    bool isRandomTurnedOff_ = false;
    bool isProbabilityKnown_ = true;
};

class RandomAmountRewardDefinitionDisplay : public RandomRewardDefinitionDisplay {
public:
    static void Describe(TypeBuilder<RandomAmountRewardDefinitionDisplay>& type);

    bool CanDisplay(const Ref<IRewardDefinition>& definition) const override;

protected:
    void DisplayRewardDefinition(const Ref<IRewardDefinition>& definition, float totalWeight) override;

private:
    FloatMinMaxDisplay Display_;
};

} // namespace Qorv
