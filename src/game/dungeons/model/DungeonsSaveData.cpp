/*
 * Keeps one save node for each dungeon, in a map under the dungeon's unique id. Each node must be
 * registered with the root: GetDungeonData does so for a new one, Initialize for those already in
 * the map, and Dispose takes them all out again.
 */
#include "game/dungeons/model/DungeonsSaveData.h"

#include "engine/reflection/Describe.h"
#include "game/dungeons/model/DungeonDefinition.h"

namespace Entities {

REGISTER_TYPE(DungeonSaveData);
REGISTER_TYPE(DungeonsSaveData);
REGISTER_TYPE(DungeonsSaveDataVariable);

void DungeonSaveData::Describe(TypeBuilder<DungeonSaveData>& type) {
    type.Base<APersistentSaveNode>();
    // These strings are the keys in the save, so renaming one would lose the progress stored under
    // it.
    type.Saved("unlockedLevel", &DungeonSaveData::unlockedLevel_);
    type.Saved("selectedLvl", &DungeonSaveData::selectedLevel_);
}

// The value is taken as it is, so a lower one moves the progress back.
void DungeonSaveData::SetProgress(int levelUnlocked) {
    unlockedLevel_ = levelUnlocked;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void DungeonSaveData::SetSelected(int selectedLevel) {
    selectedLevel_ = selectedLevel;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void DungeonsSaveData::Describe(TypeBuilder<DungeonsSaveData>& type) {
    type.Base<APersistentSaveRoot>();
    type.Saved("data", &DungeonsSaveData::dungeons_);
}

Ref<DungeonSaveData> DungeonsSaveData::GetDungeonData(const DungeonDefinition& definition) {
    // The lookup inserts an empty entry for an unknown id. As this is a reference into the map,
    // the assignment below stores the new node there.
    Ref<DungeonSaveData>& node = dungeons_[definition.UniqueID()];
    if (node) return node;
    node = New<DungeonSaveData>();
    RegisterNode(node);
    return node;
}

void DungeonsSaveData::Initialize() {
    APersistentSaveRoot::Initialize();
    for (const auto& [id, node] : dungeons_)
        RegisterNode(node);
}

void DungeonsSaveData::Dispose() {
    APersistentSaveRoot::Dispose();
    for (const auto& [id, node] : dungeons_)
        UnregisterNode(node);
}

} // namespace Entities
