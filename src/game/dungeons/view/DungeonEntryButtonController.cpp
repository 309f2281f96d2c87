/*
 * Draws the tile of one dungeon and opens the dungeon's window on a tap. The dungeon is either set
 * as a field or given later through SetDefinition, and since both SetDefinition and OnShow redraw,
 * they may come in either order. The tile listens for clicks only between OnShow and OnHide.
 */
#include "game/dungeons/view/DungeonEntryButtonController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/dungeons/view/DungeonEntryView.h"

namespace Entities {

REGISTER_TYPE(DungeonEntryButtonController);

void DungeonEntryButtonController::Describe(TypeBuilder<DungeonEntryButtonController>& type) {
    type.Base<AViewBehaviour>();
    // Not required, unlike the other two, because a tile may get its dungeon later.
    type.Field("Definition", &DungeonEntryButtonController::Definition_);
    type.Field("View", &DungeonEntryButtonController::View_).Required();
    type.Field("Button", &DungeonEntryButtonController::Button_).Required();
}

void DungeonEntryButtonController::SetDefinition(const Ref<DungeonDefinition>& definition) {
    Definition_ = definition;
    Refresh();
}

void DungeonEntryButtonController::OnShow() {
    AViewBehaviour::OnShow();
    // The selected level can change while the tile is hidden, so each showing draws it again.
    Refresh();
    Button_->OnClick().Add(Bind<&DungeonEntryButtonController::OnClick>(this));
}

void DungeonEntryButtonController::OnHide() {
    AViewBehaviour::OnHide();
    if (Button_) Button_->OnClick().Remove(Bind<&DungeonEntryButtonController::OnClick>(this));
}

// A new tile is shown before it gets its dungeon.
void DungeonEntryButtonController::Refresh() const {
    if (Definition_) View_->SetDungeonEntry(*Definition_, Definition_->SelectedLevelIndex());
}

void DungeonEntryButtonController::OnClick() const {
    const auto dungeons = AGame::Service<DungeonManager>();
    // The lock is read at the tap and not remembered from the last drawing, so a dungeon unlocked
    // since then opens.
    if (dungeons && Definition_->Unlocked()) dungeons->OpenDungeonDetailWindow(Definition_);
}

} // namespace Entities
