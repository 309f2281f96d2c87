/*
 * Gives skill effects their shared steps: reading a card's strength, choosing the units to reach,
 * healing them, and placing graphics in the world or on a unit.
 */
#include "game/battle/skills/effects/ASkillEffect.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/visuals/UnitGraphicController.h"

namespace Entities {

REGISTER_TYPE(ASkillEffect);

void ASkillEffect::Describe(TypeBuilder<ASkillEffect>& type) {
    type.Implements<ISkillEffect>();
    type.Field("EffectTembrel", &ASkillEffect::EffectTembrel_);
    type.Field("CastTembrel", &ASkillEffect::CastTembrel_);
}

// Empty for an item that is no equipped card and for a card without a float modifier, so that a
// missing strength can be told from a strength of 0.
std::optional<float> ASkillEffect::StrengthOf(const Ref<IItemInstance>& itemInstance) {
    const auto card = itemInstance.As<EquippedCardItemInstance>();
    if (!card) return std::nullopt;
    for (const auto& modifier : card->GetCurrentModifiers())
        if (const auto strength = modifier.As<IFloatModifier>()) return strength->Value();
    return std::nullopt;
}

// Returns a list of its own, so units that join or leave the world later don't change it. Units
// without a movement controller are left out too.
std::vector<Ref<AUnitController>> ASkillEffect::UnitsOf(const IUnitWorld& levelWorld, int team) {
    std::vector<Ref<AUnitController>> units;
    for (const Ref<AUnitController>& unit : levelWorld.ActiveUnits())
        if (unit && unit->Team() == team && unit->HitPoints() > 0 && unit->MovementController()) units.push_back(unit);
    return units;
}

void ASkillEffect::Heal(AUnitController& unit, float shareOfMaximum) {
    // The share is of the maximum, not of what is missing. With a maximum of 200, a unit at 150
    // healed by 0.5 would reach 250 and is held at 200.
    unit.HitPoints(std::min(unit.MaxHitPoints(), unit.HitPoints() + shareOfMaximum * unit.MaxHitPoints()));
}

void ASkillEffect::ShowCast(const IUnitWorld& levelWorld) const {
    if (CastTembrel_) Instantiate(CastTembrel_, levelWorld.WorldTransform());
}

Ref<SceneObject> ASkillEffect::TryInstantiateEffectGraphic(const AUnitController& unit) const {
    if (!EffectTembrel_) return nullptr;
    // Placed under the unit's own graphics, so it moves with the unit and goes when the unit is
    // destroyed.
    return Instantiate(EffectTembrel_, unit.GetUnitGraphicController()->SkillEffectParent());
}

} // namespace Entities
