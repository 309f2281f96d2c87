#pragma once
// What a kind of unit is: its look, how it fights, its name and its sounds. How strong it is depends on its slot and
// its age, and is in UnitStats.

#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/sprites/DynamicSprites.h"
#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Entities {

class ABaseDamageDealer;
class ABaseTargeting;
class ABaseUnitSkin;

class IUnitDefinition {
public:
    virtual ~IUnitDefinition() = default;

    virtual const Ref<ABaseDamageDealer>& DamageDealer() const = 0;
    virtual const Ref<ABaseTargeting>& Targeting() const = 0;
    virtual const Ref<ABaseUnitSkin>& UnitSkin() const = 0;
    virtual bool IsRanged() const = 0;

    // In seconds. The action time is when, within the attack, the blow lands or the shot leaves.
    virtual float AttackDuration() const = 0;
    virtual float AttackActionTime() const = 0;
    virtual float DeathDuration() const = 0;
    // These two are fractions of the arena's length.
    virtual float Range() const = 0;
    virtual float ProjectileSpeed() const = 0;
    virtual float BaseMovementSpeed() const = 0;

    virtual Ref<IDynamicSpriteAssetController> Icon() = 0;
    virtual const OrmunLocalizedString& LocalizedTitle() const = 0;

    virtual const std::string& SpawnSound() const = 0;
    virtual const std::string& DeathSound() const = 0;
    virtual const std::string& AttackSound() const = 0;
    virtual const std::string& DamagedSound() const = 0;
};

class ABaseUnitDefinition : public EnhancedOstrel, public virtual IUnitDefinition {
public:
    static void Describe(TypeBuilder<ABaseUnitDefinition>& type);

    const Ref<ABaseDamageDealer>& DamageDealer() const override { return DamageDealer_; }
    const Ref<ABaseTargeting>& Targeting() const override { return Targeting_; }
    const Ref<ABaseUnitSkin>& UnitSkin() const override { return UnitSkin_; }
    float AttackDuration() const override { return AttackDuration_; }
    float AttackActionTime() const override { return AttackActionTime_; }
    float DeathDuration() const override { return DeathDuration_; }
    float Range() const override { return Range_; }
    float ProjectileSpeed() const override { return ProjectileSpeed_; }
    float BaseMovementSpeed() const override { return BaseMovementSpeed_; }

    // The drawn one, or else a portrait of the skin, which is rendered once.
    Ref<IDynamicSpriteAssetController> Icon() override;
    void TryLoadIcon();
    const OrmunLocalizedString& LocalizedTitle() const override { return LocalizedTitle_; }

    const std::string& SpawnSound() const override { return SpawnSound_; }
    const std::string& DeathSound() const override { return DeathSound_; }
    const std::string& AttackSound() const override { return AttackSound_; }
    const std::string& DamagedSound() const override { return DamagedSound_; }

protected:
    void PlayModeEnded() override { ForgetIcon(); }
    void ForgetIcon() { cachedIcon_ = nullptr; }

    // The kinds describe these, each under keys of its own.
    Ref<ABaseDamageDealer> DamageDealer_;
    Ref<ABaseTargeting> Targeting_;
    float AttackDuration_ = 2, AttackActionTime_ = 1, DeathDuration_ = 1;
    float Range_ = 0.3f, ProjectileSpeed_ = 1, BaseMovementSpeed_ = 0.2f;

private:
    Ref<Sprite> Icon_;
    OrmunLocalizedString LocalizedTitle_;
    Ref<ABaseUnitSkin> UnitSkin_;
    std::string SpawnSound_, DeathSound_, AttackSound_, DamagedSound_;

    Ref<IDynamicSpriteAssetController> cachedIcon_;
};

// One of the three of an age.
class UnitDefinition : public ABaseUnitDefinition {
public:
    static void Describe(TypeBuilder<UnitDefinition>& type);

    bool IsRanged() const override;
};

// Its numbers are defaults, on which the hero's attributes act. It must be ranged if its skin's weapon is.
class HeroUnitDefinition : public ABaseUnitDefinition {
public:
    static void Describe(TypeBuilder<HeroUnitDefinition>& type);

    bool IsRanged() const override { return DefaultIsRanged_; }
    // Her portrait is rendered anew each time, since she may have changed her equipment.
    Ref<IDynamicSpriteAssetController> Icon() override;

private:
    bool DefaultIsRanged_ = true;
};

} // namespace Entities
