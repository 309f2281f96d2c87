#pragma once
// The base of all skill effects: how they are seen and heard, whom they reach, and how strong they are.

#include "game/battle/skills/effects/ISkillEffect.h"

namespace Entities {

class AUnitController;

class ASkillEffect : public Object, public virtual ISkillEffect {
public:
    static void Describe(TypeBuilder<ASkillEffect>& type);

    const Ref<SceneObject>& EffectTembrel() const { return EffectTembrel_; }

protected:
    // The card's first float modifier: seconds for an effect that lasts, a percentage for one that doesn't.
    static std::optional<float> StrengthOf(const Ref<IItemInstance>& itemInstance);
    // Those who still stand. A skill can be used after the end, when the world also lists the fallen.
    static std::vector<Ref<AUnitController>> UnitsOf(const IUnitWorld& levelWorld, int team);
    static void Heal(AUnitController& unit, float shareOfMaximum);

    void ShowCast(const IUnitWorld& levelWorld) const;
    // The graphic stays until it or its unit is destroyed. None without a template.
    Ref<SceneObject> TryInstantiateEffectGraphic(const AUnitController& unit) const;

private:
    // Both are optional.
    Ref<SceneObject> EffectTembrel_; // On each unit that is reached.
    Ref<SceneObject> CastTembrel_;   // Once on the lane, whoever is there. The sound belongs here.
};

} // namespace Entities
