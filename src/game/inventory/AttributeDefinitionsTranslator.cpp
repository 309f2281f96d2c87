/*
 * Registers the translator and ties its ten attribute fields to the names they have in the data.
 * These references are set from data, and the accessors in the header then hand them out.
 */
#include "game/inventory/AttributeDefinitionsTranslator.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AttributeDefinitionsTranslator);

void AttributeDefinitionsTranslator::Describe(TypeBuilder<AttributeDefinitionsTranslator>& type) {
    using Self = AttributeDefinitionsTranslator;
    type.Base<ADefinitionsTranslator<BaseAttributeDefinition<>>>();
    // All ten are required because the accessors return them without a check. A new attribute
    // needs a field, an accessor and a line here, with the name matching the data.
    type.Field("DamageAttribute", &Self::DamageAttribute_).Required();
    type.Field("HitPointsAttribute", &Self::HitPointsAttribute_).Required();
    type.Field("BaseHitPointsAttribute", &Self::BaseHitPointsAttribute_).Required();
    type.Field("EarnedCoinsAttribute", &Self::EarnedCoinsAttribute_).Required();
    type.Field("FoodProductionAttribute", &Self::FoodProductionAttribute_).Required();
    type.Field("HeroAttackSpeedAttribute", &Self::HeroAttackSpeedAttribute_).Required();
    type.Field("HeroMoveSpeedAttribute", &Self::HeroMoveSpeedAttribute_).Required();
    type.Field("HeroLifeStealAttribute", &Self::HeroLifeStealAttribute_).Required();
    type.Field("HeroStartingUnitDamageAttribute", &Self::HeroStartingUnitDamageAttribute_).Required();
    type.Field("HeroStartingUnitHealthAttribute", &Self::HeroStartingUnitHealthAttribute_).Required();
}

} // namespace Entities
