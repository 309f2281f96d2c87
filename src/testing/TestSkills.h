#pragma once
// The game's own skills, used past the inventory and the bar.

#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/battle/units/IUnitWorld.h"

namespace Entities {

inline constexpr std::array SkillNames{"mend", "war-cry", "frost",        "bulwark", "gust",      "quick-march",
                                       "mire", "frenzy",  "spring-water", "smoke",   "scarecrow", "giant"};

inline Ref<EquippedCardItemInstance> SkillCard(std::string_view name, int level = 1) {
    const auto definition = Assets::Load<EquippedCardDefinition>(Format("inventory/items/skills/{0}", name));
    return definition->GenerateItemInstance(definition->ItemRarity(), level);
}

// The effect runs on the world itself, and so ends with it.
template <class TWorld> RoutineHandle UseSkill(TWorld& world, std::string_view name, int level = 1) {
    const auto card = SkillCard(name, level);
    const auto effect = card->Definition().As<EquippedCardDefinition>()->SkillEffect();
    return world.StartRoutine(effect->ApplyEffect(&world, card, nullptr));
}

} // namespace Entities
