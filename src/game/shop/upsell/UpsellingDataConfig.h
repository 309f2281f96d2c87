#pragma once
// Which pop-up offers there are, and the limits that keep them rare.

#include "game/shop/upsell/UpsellRecord.h"

namespace Entities {

class UpsellingDataConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<UpsellingDataConfig>& type);

    bool Enabled = true;
    Ref<ICondition> ConditionToDisplay;
    // The most pop-ups of the first choice after the game has started, and of every later one.
    int MaxOffersOnAppOpen = 3;
    int MaxOffersOnMenuEnter = 1;
    // Remote data may send it, but nothing depends on it.
    bool DisplayMidGame = false;
    UTimeSpan GlobalCooldown = TimeSpan::FromMinutes(3);
    // Favours the cool-down records that have had less than their share in this session, by that exponent.
    bool UseAdaptiveWeights = false;
    float SkewnessCoefficient = 0;
    UpsellRecords CooldownOffers;
    // These are drawn first, and also during the global cool-down.
    UpsellRecords TriggerOffers;
};

} // namespace Entities
