#pragma once
// How far the player has come in each dungeon, as a save tree, and the variable that holds it.

#include "engine/base/OrderedMap.h"
#include "framework/persistence/variables/SaveTree.h"

namespace Entities {

class DungeonDefinition;

// Levels count from 0.
class DungeonSaveData : public APersistentSaveNode {
public:
    static void Describe(TypeBuilder<DungeonSaveData>& type);

    int UnlockedLevel() const { return unlockedLevel_; }
    int SelectedLevel() const { return selectedLevel_; }
    void SetProgress(int levelUnlocked);
    void SetSelected(int selectedLevel);

private:
    int unlockedLevel_ = 0;
    int selectedLevel_ = 0;
};

class DungeonsSaveData : public APersistentSaveRoot {
public:
    static void Describe(TypeBuilder<DungeonsSaveData>& type);

    // A missing node is added, and is written with the next change.
    Ref<DungeonSaveData> GetDungeonData(const DungeonDefinition& definition);

    void Initialize() override;
    void Dispose() override;

private:
    OrderedMap<std::string, Ref<DungeonSaveData>> dungeons_;
};

class DungeonsSaveDataVariable : public APersistentTreeVariable<DungeonsSaveData> {};

} // namespace Entities
