#pragma once
// How often the deals are renewed, and the table from which each is drawn. Remote data changes it under the key
// "daily_deals".

#include "framework/data/values/UTimeSpan.h"

namespace Qorv {
class ICondition;
class OfferRollTableDefinition;
} // namespace Qorv

namespace Entities {

// The source of one deal. While its condition holds, the second table takes the place of the first.
class DailyDealsOfferTrack {
public:
    static void Describe(TypeBuilder<DailyDealsOfferTrack>& type);

    bool HasSwapCondition() const { return bool(SwapCondition_); }
    const Ref<OfferRollTableDefinition>& GetTrack() const;

private:
    Ref<OfferRollTableDefinition> OfferRollTable_;
    Ref<ICondition> SwapCondition_;
    Ref<OfferRollTableDefinition> ConditionalTrack_;
};

class DailyShopDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<DailyShopDefinition>& type);

    TimeSpan RefreshTime() const { return RefreshTime_; }
    const std::vector<DailyDealsOfferTrack>& Tracks() const { return Tracks_; }

private:
    UTimeSpan RefreshTime_;
    std::vector<DailyDealsOfferTrack> Tracks_;
};

} // namespace Entities
