#include "game/inventory/AttributeDefinitionsTranslator.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AttributeDefinitionsTranslator);

void AttributeDefinitionsTranslator::Describe(TypeBuilder<AttributeDefinitionsTranslator>& type) {
    using Self = AttributeDefinitionsTranslator;
    type.Base<ADefinitionsTranslator<BaseAttributeDefinition<>>>();
    type.Field("DamageAttribute", &Self::DamageAttribute_);
    type.Field("HitPointsAttribute", &Self::HitPointsAttribute_);
    type.Field("BaseHitPointsAttribute", &Self::BaseHitPointsAttribute_);
    type.Field("EarnedCoinsAttribute", &Self::EarnedCoinsAttribute_);
    type.Field("FoodProductionAttribute", &Self::FoodProductionAttribute_);
    type.Field("HeroAttackSpeedAttribute", &Self::HeroAttackSpeedAttribute_);
    type.Field("HeroMoveSpeedAttribute", &Self::HeroMoveSpeedAttribute_);
    type.Field("HeroLifeStealAttribute", &Self::HeroLifeStealAttribute_);
    type.Field("HeroStartingUnitDamageAttribute", &Self::HeroStartingUnitDamageAttribute_);
    type.Field("HeroStartingUnitHealthAttribute", &Self::HeroStartingUnitHealthAttribute_);
}

} // namespace Entities
