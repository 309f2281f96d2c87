// The debug commands that lead to abilities, which no battle hands out.

#include "engine/app/DebugCommands.h"
#include "game/battle/abilities/model/AbilityManager.h"

namespace Entities {

namespace {

void GrantAbility(const std::string& name) {
    AGame::Service<AbilityManager>()->AddAbility(Assets::Load<AAbilityDefinition>("abilities/definitions/" + name));
}

void OpenAbilityLevelUp() {
    AGame::Service<AbilityManager>()->OpenLevelUpWindow();
}

} // namespace

DEBUG_COMMAND("ability:NAME", "gain an ability or its next level, such as whetstone", GrantAbility);
DEBUG_COMMAND("ability-level-up", "open the choice of abilities", OpenAbilityLevelUp);

} // namespace Entities
