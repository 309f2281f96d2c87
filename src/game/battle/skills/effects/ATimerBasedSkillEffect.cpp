/*
 * Runs a lasting effect as one routine: it builds a use, lets the derived class apply itself,
 * counts game time frame by frame, and then has the effect undone. What belongs to one run is kept
 * in the use, so several runs of the same object can overlap.
 */
#include "game/battle/skills/effects/ATimerBasedSkillEffect.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IItemInstance.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/IUnitWorld.h"

namespace Entities {

REGISTER_TYPE(ATimerBasedSkillEffect);

void ATimerBasedSkillEffect::Describe(TypeBuilder<ATimerBasedSkillEffect>& type) {
    type.Base<ASkillEffect>();
}

Routine ATimerBasedSkillEffect::ApplyEffect(Ref<IUnitWorld> levelWorld, Ref<IItemInstance> itemInstance,
                                            Ref<AProgressBarController> progressBar) {
    // Without a strength the total is 0: the loop is skipped, and the effect is applied and
    // removed in one go.
    Use use{.World = levelWorld, .TotalTimer = StrengthOf(itemInstance).value_or(0)};
    if (progressBar) progressBar->GetObject().SetActive(true);
    ShowCast(*levelWorld);
    ApplyEffect(use);

    // The routine runs on the skill's button, which outlives the battle.
    while (levelWorld && use.CurrentTimer < use.TotalTimer) {
        if (progressBar) progressBar->Progress((use.TotalTimer - use.CurrentTimer) / use.TotalTimer);
        UpdateEffect(use);
        co_await Wait::NextFrame();
        use.CurrentTimer += Time::DeltaTime();
    }

    // The graphics go even if the world has gone, while RemoveEffect needs a world to find its
    // units.
    for (const Ref<SceneObject>& graphic : use.EffectGraphics)
        Destroy(graphic);
    if (levelWorld) RemoveEffect(use);
    if (progressBar) progressBar->GetObject().SetActive(false);
}

void ATimerBasedSkillEffect::AddEffectGraphic(Use& use, AUnitController& unit) const {
    const Ref<SceneObject> graphic = TryInstantiateEffectGraphic(unit);
    if (!graphic) return;
    use.EffectGraphics.push_back(graphic);
    // The listener holds the graphic and not the use, which may be over before the unit dies.
    unit.Dying().AddListener([graphic] { Destroy(graphic); });
}

} // namespace Entities
