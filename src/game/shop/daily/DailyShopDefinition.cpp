/*
 * Binds the shop's settings to their saved names and chooses which roll table a track uses.
 */
#include "game/shop/daily/DailyShopDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"
#include "framework/offers/providers/OfferRollTableDefinition.h"

namespace Entities {

REGISTER_TYPE(DailyShopDefinition);

void DailyDealsOfferTrack::Describe(TypeBuilder<DailyDealsOfferTrack>& type) {
    type.Field("OfferRollTable", &DailyDealsOfferTrack::OfferRollTable_).Saved();
    type.Field("SwapCondition", &DailyDealsOfferTrack::SwapCondition_).Saved();
    type.Field("ConditionalTrack", &DailyDealsOfferTrack::ConditionalTrack_).Saved();
}

const Ref<OfferRollTableDefinition>& DailyDealsOfferTrack::GetTrack() const {
    // The condition is evaluated on each call, so the choice falls when the deals are drawn.
    // Without a condition the first table is used. The chosen table may be null, which the caller
    // has to check.
    return HasSwapCondition() && SwapCondition_->Evaluate() ? ConditionalTrack_ : OfferRollTable_;
}

void DailyShopDefinition::Describe(TypeBuilder<DailyShopDefinition>& type) {
    type.Base<DataAsset>();
    // The saved names are the keys that remote data uses, so they differ from the field names on
    // purpose.
    type.Field("RefreshTime", &DailyShopDefinition::RefreshTime_).Saved("DailyDealsRefreshTime");
    type.Field("Tracks", &DailyShopDefinition::Tracks_).Saved("DailyDealsTracks").Replace();
}

} // namespace Entities
