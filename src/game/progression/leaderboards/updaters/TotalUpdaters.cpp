/*
 * Works each score out in full from the present state of a manager, so a trigger that comes twice
 * changes nothing and one that was missed is made up for by the next. Initialize hooks the signal
 * that tells of a change, and GetScore does the sum. Both look the service up at each call and
 * cope with its absence.
 */
#include "game/progression/leaderboards/updaters/TotalUpdaters.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/modifiers/IModifier.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelManager.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/inventory/InventoryManager.h"

#include <cmath>

namespace Entities {
namespace {

double PowerOfCard(IModifierProvider& card) {
    double power = 0;
    // Modifiers of other kinds add nothing. Each bonus is floored before it is added, so 1.7 and
    // 2.6 give 1 + 2 = 3, where flooring the sum would give 4.
    for (const auto& modifier : card.GetCurrentModifiers())
        if (const auto bonus = modifier.As<IFloatModifier>()) power += std::floor(bonus->Value());
    return power;
}

} // namespace

REGISTER_TYPE(TotalAgesCompletedLeaderboardUpdater);
REGISTER_TYPE(TotalDungeonProgressLeaderboardUpdater);
REGISTER_TYPE(TotalInventoryPowerLeaderboardUpdater);

void TotalAgesCompletedLeaderboardUpdater::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<ProgressManager>();
}

void TotalAgesCompletedLeaderboardUpdater::Initialize() {
    if (AGame::Service<ProgressManager>()) AddTrigger(CurrentCampaign().OnAgeChanged());
}

double TotalAgesCompletedLeaderboardUpdater::GetScore() const {
    // The service is tested before the campaign is touched. Without it the score is -1, which can
    // be told from 0 ages completed.
    return AGame::Service<ProgressManager>() ? CurrentCampaign().AgesCompleted() : -1;
}

void TotalDungeonProgressLeaderboardUpdater::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<DungeonManager, LevelManager>();
}

void TotalDungeonProgressLeaderboardUpdater::Initialize() {
    const auto levels = AGame::Service<LevelManager>();
    // Both are needed: the signal comes from one service and the score from the other.
    if (levels && AGame::Service<DungeonManager>()) AddTrigger(levels->OnLevelFinishedSignal());
}

double TotalDungeonProgressLeaderboardUpdater::GetScore() const {
    const auto dungeons = AGame::Service<DungeonManager>();
    if (!dungeons) return -1;
    double levels = 0;
    // Unlocked level indices of 3, 0 and 5 give a score of 8.
    for (const Ref<DungeonDefinition>& dungeon : dungeons->DungeonDefinitions())
        levels += dungeon->UnlockedLevelIndex();
    return levels;
}

void TotalInventoryPowerLeaderboardUpdater::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<InventoryManager>();
}

void TotalInventoryPowerLeaderboardUpdater::Initialize() {
    if (const auto inventory = AGame::Service<InventoryManager>()) AddTrigger(inventory->InventoryChangedSignal());
}

double TotalInventoryPowerLeaderboardUpdater::GetScore() const {
    const auto inventory = AGame::Service<InventoryManager>();
    // Here a missing service gives 0, the same as an inventory without any bonuses.
    if (!inventory) return 0;
    double power = 0;
    // Only valid passive cards count, and a card is tested before its modifiers are read.
    for (const Ref<IItemInstance>& item : inventory->GetAllItems())
        if (const auto card = item.As<IPassiveCardItemInstance>(); card && card->IsValid()) power += PowerOfCard(*card);
    return power;
}

} // namespace Entities
