/*
 * Applies the effects that need a single pass over the units. AInstantSkillEffect reads the
 * strength of the card, shows the cast and hands the percentage to the derived class, which goes
 * through the units of one team. Nothing waits for a later frame and nothing is undone, so these
 * effects keep no state between uses.
 */
#include "game/battle/skills/effects/InstantSkillEffects.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IItemInstance.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/UnitMovementController.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/world/ClassicGameMode.h"

namespace Entities {

REGISTER_TYPE(AInstantSkillEffect);
void AInstantSkillEffect::Describe(TypeBuilder<AInstantSkillEffect>& type) {
    type.Base<ASkillEffect>();
}

Routine AInstantSkillEffect::ApplyEffect(Ref<IUnitWorld> levelWorld, Ref<IItemInstance> itemInstance,
                                         Ref<AProgressBarController>) {
    const std::optional<float> percentage = StrengthOf(itemInstance);
    // This comes before ShowCast, so a card without a strength does not even show a cast.
    if (!percentage) co_return;
    ShowCast(*levelWorld);
    ApplyEffect(*levelWorld, *percentage);
}

REGISTER_TYPE(GrowSkillEffect);
void GrowSkillEffect::Describe(TypeBuilder<GrowSkillEffect>& type) {
    type.Base<AInstantSkillEffect>();
    type.Field("GrowScale", &GrowSkillEffect::GrowScale_);
}

void GrowSkillEffect::ApplyEffect(const IUnitWorld& levelWorld, float percentage) {
    for (const auto& unit : UnitsOf(levelWorld, Teams::Player)) {
        // This must be worked out before the maximum changes. At 40 percent a unit with 50 of 100
        // gets 50 + 0.4 * 100 = 90, and its maximum then becomes 140. The other way round, the
        // share would be taken from 140.
        const float hitPoints = unit->HitPoints() + percentage / 100 * unit->MaxHitPoints();
        unit->MaxHitPointsMultiplier(1 + percentage / 100);
        // A rounding error would show the bar of a unit that is unhurt.
        unit->HitPoints(Math::Approximately(hitPoints, unit->MaxHitPoints()) ? unit->MaxHitPoints() : hitPoints);
        unit->GetUnitGraphicController()->MultiplyScale(GrowScale_);
        TryInstantiateEffectGraphic(*unit);
    }
}

REGISTER_TYPE(HealSkillEffect);
void HealSkillEffect::Describe(TypeBuilder<HealSkillEffect>& type) {
    type.Base<AInstantSkillEffect>();
}

void HealSkillEffect::ApplyEffect(const IUnitWorld& levelWorld, float percentage) {
    for (const auto& unit : UnitsOf(levelWorld, Teams::Player)) {
        // Heal takes a share, so 40 percent goes in as 0.4.
        Heal(*unit, percentage / 100);
        TryInstantiateEffectGraphic(*unit);
    }
}

REGISTER_TYPE(PushSkillEffect);
void PushSkillEffect::Describe(TypeBuilder<PushSkillEffect>& type) {
    type.Base<AInstantSkillEffect>();
    type.Field("PushForce", &PushSkillEffect::PushForce_);
    type.Field("Mode", &PushSkillEffect::Mode_);
}

void PushSkillEffect::ApplyEffect(const IUnitWorld& levelWorld, float percentage) {
    // A strength of 80 gives 0.8 of that unit's current damage. It is worked out once, so each
    // enemy is dealt the same.
    const float damage = percentage * ClassicGameMode::GetCurrentUnitStats(UnitType::Unit1).Damage() / 100;
    for (const auto& enemy : UnitsOf(levelWorld, Teams::Enemy)) {
        enemy->MovementController()->ApplyForce(PushForce_, Mode_);
        TryInstantiateEffectGraphic(*enemy);
        enemy->DealDamage(damage);
    }
}

} // namespace Entities
