#pragma once
// The skill effects that are over at once. Their strength is a percentage, and they leave the progress bar alone.

#include "engine/physics/Body.h"
#include "game/battle/skills/effects/ASkillEffect.h"

namespace Entities {

// A card without a strength does nothing.
class AInstantSkillEffect : public ASkillEffect {
public:
    static void Describe(TypeBuilder<AInstantSkillEffect>& type);

    Routine ApplyEffect(Ref<IUnitWorld> levelWorld, Ref<IItemInstance> itemInstance,
                        Ref<AProgressBarController> progressBar) final;

protected:
    virtual void ApplyEffect(const IUnitWorld& levelWorld, float percentage) = 0;
};

// The player's units grow, and gain that much health for the rest of their lives.
class GrowSkillEffect : public AInstantSkillEffect {
public:
    static void Describe(TypeBuilder<GrowSkillEffect>& type);

private:
    void ApplyEffect(const IUnitWorld& levelWorld, float percentage) override;

    float GrowScale_ = 1.25f;
};

// Heals the player's units by that much of their maximum.
class HealSkillEffect : public AInstantSkillEffect {
public:
    static void Describe(TypeBuilder<HealSkillEffect>& type);

private:
    void ApplyEffect(const IUnitWorld& levelWorld, float percentage) override;
};

// Pushes the enemies, and hits each with that much of the damage of the player's first unit.
class PushSkillEffect : public AInstantSkillEffect {
public:
    static void Describe(TypeBuilder<PushSkillEffect>& type);

private:
    void ApplyEffect(const IUnitWorld& levelWorld, float percentage) override;

    Vector2 PushForce_;
    ForceMode Mode_ = ForceMode::Force; // An impulse moves only walkers: those who fight stop themselves at every step.
};

} // namespace Entities
