/*
 * Gives code a typed way to reach particular attributes without looking them up by an ID. The
 * static accessors read from the one shared instance, whose fields are filled from data through
 * Describe, so the translator has to be loaded before the first call.
 */
#pragma once
// Lists all attributes for saves and remote data, and names the ten that the AttributesManager keeps.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "game/inventory/AttributeDefinition.h"

namespace Entities {

class AttributeDefinitionsTranslator
    : public ADefinitionsTranslator<BaseAttributeDefinition<>, AttributeDefinitionsTranslator> {
public:
    using Attribute = Ref<FloatAttributeDefinition>;

    static void Describe(TypeBuilder<AttributeDefinitionsTranslator>& type);

    // Each accessor returns a reference of its own to the definition, not a copy of the
    // definition, so callers that compare or keep it deal with the same object.
    static Attribute DamageAttribute() { return Instance()->DamageAttribute_; }
    static Attribute HitPointsAttribute() { return Instance()->HitPointsAttribute_; }
    static Attribute BaseHitPointsAttribute() { return Instance()->BaseHitPointsAttribute_; }
    static Attribute EarnedCoinsAttribute() { return Instance()->EarnedCoinsAttribute_; }
    static Attribute FoodProductionAttribute() { return Instance()->FoodProductionAttribute_; }
    static Attribute HeroAttackSpeedAttribute() { return Instance()->HeroAttackSpeedAttribute_; }
    static Attribute HeroMoveSpeedAttribute() { return Instance()->HeroMoveSpeedAttribute_; }
    static Attribute HeroLifeStealAttribute() { return Instance()->HeroLifeStealAttribute_; }
    static Attribute HeroStartingUnitDamageAttribute() { return Instance()->HeroStartingUnitDamageAttribute_; }
    static Attribute HeroStartingUnitHealthAttribute() { return Instance()->HeroStartingUnitHealthAttribute_; }

private:
    // These fields hold float attributes only; an IntAttributeDefinition is a separate type and
    // can't be put here.
    Attribute DamageAttribute_, HitPointsAttribute_, BaseHitPointsAttribute_, EarnedCoinsAttribute_,
        FoodProductionAttribute_;
    Attribute HeroAttackSpeedAttribute_, HeroMoveSpeedAttribute_, HeroLifeStealAttribute_;
    Attribute HeroStartingUnitDamageAttribute_, HeroStartingUnitHealthAttribute_;
};

} // namespace Entities
