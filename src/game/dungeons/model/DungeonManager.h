#pragma once
// The service that lists the dungeons, keeps their progress, and leads into one: first to its window, and once the
// entry is paid, to its battle. See docs/game/dungeons.md.

#include "framework/core/services/AService.h"

namespace Qorv {
class ITransitionParameters;
class ScreenDefinition;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class DungeonDefinition;
class DungeonSaveData;
class DungeonsSaveDataVariable;
class ViewExtensions;

// What a dungeon's window is opened with.
class DungeonEntryWindowContext : public Object {
public:
    explicit DungeonEntryWindowContext(Ref<Entities::DungeonDefinition> definition)
        : definition_(std::move(definition)) {}

    const Ref<Entities::DungeonDefinition>& DungeonDefinition() const { return definition_; }

private:
    Ref<Entities::DungeonDefinition> definition_;
};

class DungeonManager : public AServiceManager<DungeonManager> {
public:
    static void Describe(TypeBuilder<DungeonManager>& type);

    const std::vector<Ref<DungeonDefinition>>& DungeonDefinitions() const;
    // Whether at least one is.
    bool DungeonsUnlocked() const;
    bool TryGetDataForDungeon(const DungeonDefinition& definition, Ref<DungeonSaveData>& data) const;

    void OpenDungeonDetailWindow(const Ref<DungeonDefinition>& definition) const;
    // The caller has taken the entry's price.
    void StartDungeon(const Ref<DungeonDefinition>& definition, int levelIndex, bool usedAdForEntry);
    // Whether a video paid for the run that was started last.
    bool LastEntryUsedAd() const { return lastEntryUsedAd_; }

private:
    Routine GoToBattle(Ref<DungeonDefinition> definition, int levelIndex, Ref<ViewExtensions> views);
    void PlayBattleSong(const std::string& songName) const;

    Ref<ScreenDefinition> DungeonScreenDefinition_;
    Ref<WindowDefinition> DungeonDetailWindowDefinition_;
    Ref<DungeonsSaveDataVariable> DungeonSaveDataVariable_;
    Ref<ITransitionParameters> DungeonBattleSongTransitionParams_;

    bool lastEntryUsedAd_ = false;
};

} // namespace Entities
