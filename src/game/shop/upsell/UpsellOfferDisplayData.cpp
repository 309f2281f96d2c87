/*
 * Wraps a saved dictionary from definition ID to battle count. UpsellingManager writes it when it
 * chooses offers, and UpsellRecord reads it to see whether enough battles have passed. Each method
 * that changes the dictionary also marks the object dirty.
 */
#include "game/shop/upsell/UpsellOfferDisplayData.h"

namespace Entities {

REGISTER_TYPE(UpsellOfferDisplayData);
REGISTER_TYPE(UpsellOfferDisplayVariable);

void UpsellOfferDisplayData::Describe(TypeBuilder<UpsellOfferDisplayData>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("UpsellOfferDisplayBattleCount", &UpsellOfferDisplayData::battleCounts_);
}

// The result tells an ID that was never stored from one stored with a count of 0.
bool UpsellOfferDisplayData::TryGetLastMatchDisplayForUpsellOfferData(const std::string& id, int& battles) const {
    return battleCounts_.TryGetValue(id, battles);
}

void UpsellOfferDisplayData::SetLastMatchDisplayForUpsellOffer(const std::string& id, int battles) {
    battleCounts_.Set(id, battles);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void UpsellOfferDisplayData::RemoveLastMatchDisplayForUpsellOffer(const std::string& id) {
    battleCounts_.Remove(id);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void UpsellOfferDisplayData::ClearLastMatchDisplayForUpsellOffer() {
    battleCounts_.Clear();
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
