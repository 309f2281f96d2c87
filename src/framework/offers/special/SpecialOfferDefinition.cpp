/*
 * Ties the fields of an offer definition to their names in data. Four of them also carry a short
 * saved name, the same ones that SpecialOfferRewardPack is saved under; the reward definition has
 * only its field name.
 */
#include "framework/offers/special/SpecialOfferDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SpecialOfferDefinition);

void SpecialOfferDefinition::Describe(TypeBuilder<SpecialOfferDefinition>& type) {
    type.Base<ARewardDefinition>();
    type.Implements<ISpecialOfferDefinition>();
    type.Field("OfferID", &SpecialOfferDefinition::OfferID_).Saved("ID");
    type.Field("OfferName", &SpecialOfferDefinition::OfferName_).Saved("LocString");
    type.Field("HourDuration", &SpecialOfferDefinition::HourDuration_).Saved("duration");
    type.Field("PercentDiscount", &SpecialOfferDefinition::PercentDiscount_).Saved("discount");
    type.Field("RewardDefinition", &SpecialOfferDefinition::RewardDefinition_);
}

} // namespace Qorv
