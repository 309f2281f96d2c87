/*
 * Describes the saved form of the roll tables and does their draws. Each draw fills a fresh
 * weighted bag with the records that qualify and takes one provider from it, or none if the bag
 * stays empty.
 */
#include "framework/offers/providers/OfferRollTableDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/random/WeightedRandomBag.h"

namespace Qorv {

REGISTER_TYPE(OfferRollTableRecord);
REGISTER_TYPE(OfferRollTableDefinition);
REGISTER_TYPE(OfferRollTableDefinitionsTranslator);

void OfferRollTableRecord::Describe(TypeBuilder<OfferRollTableRecord>& type) {
    type.Field("Offer", &OfferRollTableRecord::Offer).Saved();
    type.Field("Frequency", &OfferRollTableRecord::Frequency).Saved("Freq");
}

void OfferRollTableDefinition::Describe(TypeBuilder<OfferRollTableDefinition>& type) {
    type.Base<SavedDefinition>();
    // An import replaces the whole list, so records missing from it can't be drawn any more.
    type.Field("Records", &OfferRollTableDefinition::Records_).Saved().Replace();
}

// The filter also sees records without a provider, so it has to cope with an empty reference.
OfferProviderRef OfferRollTableDefinition::Draw(FunctionRef<bool(const OfferProviderRef&)> qualifies) const {
    WeightedRandomBag<OfferProviderRef> bag;
    for (const Ref<OfferRollTableRecord>& record : Records_)
        if (record && qualifies(record->Offer)) bag.AddEntry(record->Offer, std::max(record->Frequency, 0.0f));
    return bag.GetRandom();
}

} // namespace Qorv
