/*
 * Registers the fields of the unit definitions and provides their icons. ABaseUnitDefinition
 * describes what both kinds share, and each kind then describes the fighting values, which are
 * members of the base, under its own keys. An icon is made at the first request, from the assigned
 * sprite or by UnitFactory, and then cached; the hero clears that cache at each request.
 */
#include "game/battle/units/UnitDefinition.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "game/battle/units/Targeting.h"
#include "game/battle/units/UnitFactory.h"
#include "game/battle/units/UnitType.h"
#include "game/battle/units/visuals/UnitSkins.h"
#include "game/battle/units/weapons/DamageDealers.h"

namespace Entities {

REGISTER_ENUM(UnitType, Unit1, Unit2, Unit3, Hero);

void ABaseUnitDefinition::Describe(TypeBuilder<ABaseUnitDefinition>& type) {
    type.Base<EnhancedOstrel>();
    type.Implements<IUnitDefinition>();
    type.Field("Icon", &ABaseUnitDefinition::Icon_);
    type.Field("LocalizedTitle", &ABaseUnitDefinition::LocalizedTitle_).Was("TitleTerm");
    type.Field("UnitSkin", &ABaseUnitDefinition::UnitSkin_);
    type.Field("SpawnSound", &ABaseUnitDefinition::SpawnSound_);
    type.Field("DeathSound", &ABaseUnitDefinition::DeathSound_);
    type.Field("AttackSound", &ABaseUnitDefinition::AttackSound_);
    type.Field("DamagedSound", &ABaseUnitDefinition::DamagedSound_);
}

Ref<IDynamicSpriteAssetController> ABaseUnitDefinition::Icon() {
    TryLoadIcon();
    return cachedIcon_;
}

void ABaseUnitDefinition::TryLoadIcon() {
    if (cachedIcon_) return;
    // An assigned sprite wins. Without one the factory has to build the unit's whole graphic for
    // the portrait, which is why the result is cached.
    if (Icon_)
        cachedIcon_ = New<ClassicDynamicSpriteAssetController>(Icon_);
    else
        cachedIcon_ = UnitFactory::Instance()->GenerateUnitSprite(*this);
}

REGISTER_TYPE(UnitDefinition);
void UnitDefinition::Describe(TypeBuilder<UnitDefinition>& type) {
    type.Base<ABaseUnitDefinition>();
    type.Field("BaseMovementSpeed", &UnitDefinition::BaseMovementSpeed_);
    type.Field("DamageDealer", &UnitDefinition::DamageDealer_);
    type.Field("Targeting", &UnitDefinition::Targeting_);
    type.Field("AttackDuration", &UnitDefinition::AttackDuration_);
    type.Field("AttackActionTime", &UnitDefinition::AttackActionTime_);
    type.Field("DeathDuration", &UnitDefinition::DeathDuration_);
    type.Field("Range", &UnitDefinition::Range_);
    type.Field("ProjectileSpeed", &UnitDefinition::ProjectileSpeed_);
}

bool UnitDefinition::IsRanged() const {
    // The skin's weapon decides, and a definition without a skin reads as not ranged.
    return UnitSkin() && UnitSkin()->IsRanged();
}

REGISTER_TYPE(HeroUnitDefinition);
void HeroUnitDefinition::Describe(TypeBuilder<HeroUnitDefinition>& type) {
    type.Base<ABaseUnitDefinition>();
    type.Field("DefaultBaseMovementSpeed", &HeroUnitDefinition::BaseMovementSpeed_);
    type.Field("DefaultDamageDealer", &HeroUnitDefinition::DamageDealer_);
    type.Field("DefaultTargeting", &HeroUnitDefinition::Targeting_);
    type.Field("DefaultAttackDuration", &HeroUnitDefinition::AttackDuration_);
    type.Field("DefaultAttackActionTime", &HeroUnitDefinition::AttackActionTime_);
    type.Field("DefaultDeathDuration", &HeroUnitDefinition::DeathDuration_);
    type.Field("DefaultRange", &HeroUnitDefinition::Range_);
    type.Field("DefaultProjectileSpeed", &HeroUnitDefinition::ProjectileSpeed_);
    // IsRanged returns this flag without looking at the skin, whereas UnitFactory picks the
    // controller by the weapon on the built graphic. If the two disagree, the definition says one
    // thing and the unit fights the other way.
    type.Field("DefaultIsRanged", &HeroUnitDefinition::DefaultIsRanged_);
}

Ref<IDynamicSpriteAssetController> HeroUnitDefinition::Icon() {
    // Without this, TryLoadIcon would find the cache filled and return at once, and the earlier
    // portrait would be shown again. If a sprite is assigned, the same sprite is merely wrapped
    // anew.
    ForgetIcon();
    return ABaseUnitDefinition::Icon();
}

} // namespace Entities
