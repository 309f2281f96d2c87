/*
 * Fills the dungeon list and refreshes it on every show. The first show clears Parent_ and creates
 * the closing tile and the list of entry tiles. Each show then switches the entry tiles off, hands
 * them out again in timeline order and moves the closing tile behind them.
 */
#include "game/dungeons/view/DungeonsListController.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/view/DungeonEntryButtonController.h"

namespace Entities {
namespace {

std::vector<Ref<DungeonDefinition>> DungeonsByTimeline() {
    std::vector<Ref<DungeonDefinition>> dungeons = DungeonDefinitionProvider::Instance()->Definitions();
    // The sort is stable, so dungeons of the same timeline keep the order in which the provider
    // lists them.
    std::ranges::stable_sort(dungeons, {},
                             [](const auto& dungeon) { return dungeon->ProgressRequirement()->TimelineIndex(); });
    return dungeons;
}

} // namespace

REGISTER_TYPE(DungeonsListController);

void DungeonsListController::Describe(TypeBuilder<DungeonsListController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("EntryButtonTembrel", &DungeonsListController::EntryButtonTembrel_);
    type.Field("CommingSoonObjectTembrel", &DungeonsListController::CommingSoonObjectTembrel_);
    type.Field("Parent", &DungeonsListController::Parent_).Required();
}

void DungeonsListController::OnShow() {
    ParentViewBehaviour::OnShow();
    if (!tiles_) CreateList();
    ShowDungeons();
    // The closing tile is created before the entry tiles, so it has to be moved behind them after
    // they are handed out.
    closingTile_->GetTransform().SetAsLastSibling();
}

void DungeonsListController::CreateList() {
    TransformExtensions::DestroyChildren(*Parent_);
    closingTile_ = Instantiate(CommingSoonObjectTembrel_, Parent_);
    tiles_ = New<Tiles>(EntryButtonTembrel_, Parent_);
}

void DungeonsListController::ShowDungeons() {
    tiles_->DeactivateAll();
    int index = 0;
    for (const Ref<DungeonDefinition>& dungeon : DungeonsByTimeline()) {
        const Ref<DungeonEntryButtonController> tile = tiles_->GetObjectAt(index++);
        tile->SetDefinition(dungeon);
        tile->GetObject().SetActive(true);
        // The check comes after the tile is switched on, so the first locked dungeon is still
        // shown and those after it are not.
        if (!dungeon->Unlocked()) return;
    }
}

} // namespace Entities
