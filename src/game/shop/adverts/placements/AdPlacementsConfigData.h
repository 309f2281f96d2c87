#pragma once
// The places at which the game may show an advert by itself, each with rules of its own. A place that isn't listed has
// none.

#include "framework/data/logic/ICondition.h"

namespace Entities {

class AdPlacementsConfigDataEntry : public Object {
public:
    static void Describe(TypeBuilder<AdPlacementsConfigDataEntry>& type);

    bool IsUnlocked() const { return ConditionExtensions::TryEvaluate(UnlockCondition); }
    bool CanShow() const { return ConditionExtensions::TryEvaluate(ShowCondition); }

    std::string PlacementID;
    Ref<ICondition> UnlockCondition;
    Ref<ICondition> ShowCondition;
    // From 0 to 1; below 0 it is always shown.
    float ChanceToShow = -1;
    // The uses in a row after which it stops; below 1 there is no end.
    int MaxUseStreak = 0;
    // Both begin with each recorded use.
    int UsageCooldownInSeconds = 0;
    int UsageCooldownInMatches = 0;
};

class AdPlacementsConfigData : public DataAsset {
public:
    static void Describe(TypeBuilder<AdPlacementsConfigData>& type);

    // None if the place isn't listed.
    Ref<AdPlacementsConfigDataEntry> Find(std::string_view placementID) const;

private:
    std::vector<Ref<AdPlacementsConfigDataEntry>> Entries_;
};

} // namespace Entities
