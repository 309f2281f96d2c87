#pragma once
// A skill effect that lasts for as many seconds of game time as its card says. It reaches those who are on the lane
// when it begins, and is taken from all who are there when it ends.

#include "game/battle/skills/effects/ASkillEffect.h"

namespace Entities {

class ATimerBasedSkillEffect : public ASkillEffect {
public:
    static void Describe(TypeBuilder<ATimerBasedSkillEffect>& type);

    Routine ApplyEffect(Ref<IUnitWorld> levelWorld, Ref<IItemInstance> itemInstance,
                        Ref<AProgressBarController> progressBar) final;

protected:
    // The routine holds this, not the effect, so that a use which is cut off leaves nothing to the next.
    struct Use {
        Ref<IUnitWorld> World;
        float TotalTimer = 0;
        float CurrentTimer = 0;
        std::vector<Ref<SceneObject>> EffectGraphics;
    };

    virtual void ApplyEffect(Use& use) = 0;
    virtual void UpdateEffect(const Use&) {}
    virtual void RemoveEffect(const Use& use) = 0;

    // The graphic goes when the effect ends, or when its unit begins to die.
    void AddEffectGraphic(Use& use, AUnitController& unit) const;
};

} // namespace Entities
