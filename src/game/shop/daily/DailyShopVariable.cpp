/*
 * Holds the drawn deals and the seen flag, and marks the save as dirty whenever either is set.
 */
#include "game/shop/daily/DailyShopVariable.h"

#include "engine/reflection/Describe.h"
#include "game/shop/offers/model/OfferInstance.h"

namespace Entities {

REGISTER_TYPE(DailyShopData);
REGISTER_TYPE(DailyShopVariable);

void DailyShopData::Describe(TypeBuilder<DailyShopData>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("CurrentOffers", &DailyShopData::currentOffers_);
    type.Saved("HasSeenNewOffers", &DailyShopData::hasSeenNewOffers_);
}

// Only replacing the list passes through here. Whoever changes a deal inside it must mark the data
// as dirty separately, as the manager does after a purchase.
void DailyShopData::CurrentOffers(Deals offers) {
    currentOffers_ = std::move(offers);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void DailyShopData::HasSeenNewOffers(bool hasSeen) {
    hasSeenNewOffers_ = hasSeen;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
