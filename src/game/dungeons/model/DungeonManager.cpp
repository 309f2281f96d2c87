/*
 * Leads the player from a dungeon's window into its battle. StartDungeon notes how the entry was
 * paid and starts GoToBattle, which covers the screen, waits for any other screen change, and then
 * changes to the dungeon screen with the game mode as its parameter. The dungeons come from their
 * provider and the progress from the save variable, so apart from its described fields the service
 * holds only the flag of the last entry.
 */
#include "game/dungeons/model/DungeonManager.h"

#include "engine/reflection/Describe.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/common/sound/SoundManager.h"
#include "game/common/views/ViewExtensions.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonGameMode.h"
#include "game/dungeons/model/DungeonsSaveData.h"

namespace Entities {
namespace {

// Long enough for the window to close and the overlay to cover the screen.
constexpr float CoverSeconds = 0.5f;

} // namespace

REGISTER_TYPE(DungeonManager);

void DungeonManager::Describe(TypeBuilder<DungeonManager>& type) {
    type.Base<ABaseServiceManager>();
    // The screen and the save variable are used without a check, so they are required. The window
    // and the transition are only handed on.
    type.Field("DungeonScreenDefinition", &DungeonManager::DungeonScreenDefinition_).Required();
    type.Field("DungeonDetailWindowDefinition", &DungeonManager::DungeonDetailWindowDefinition_);
    type.Field("DungeonSaveDataVariable", &DungeonManager::DungeonSaveDataVariable_).Required();
    type.Field("DungeonBattleSongTransitionParams", &DungeonManager::DungeonBattleSongTransitionParams_);
}

const std::vector<Ref<DungeonDefinition>>& DungeonManager::DungeonDefinitions() const {
    return DungeonDefinitionProvider::Instance()->Definitions();
}

// False as well when there are no dungeons at all.
bool DungeonManager::DungeonsUnlocked() const {
    return std::ranges::any_of(DungeonDefinitions(), [](const auto& dungeon) { return dungeon->Unlocked(); });
}

// Asking can change the save tree although the method is const: GetDungeonData adds a node for a
// dungeon that has none yet.
bool DungeonManager::TryGetDataForDungeon(const DungeonDefinition& definition, Ref<DungeonSaveData>& data) const {
    data = DungeonSaveDataVariable_->GetValue()->GetDungeonData(definition);
    return bool(data);
}

void DungeonManager::OpenDungeonDetailWindow(const Ref<DungeonDefinition>& definition) const {
    AGame::Service<WindowManager>()->OpenWindowOnRoot(DungeonDetailWindowDefinition_,
                                                      New<DungeonEntryWindowContext>(definition));
}

// The flag is set before the routine starts, so it already describes this run when the battle
// screen is prepared.
void DungeonManager::StartDungeon(const Ref<DungeonDefinition>& definition, int levelIndex, bool usedAdForEntry) {
    lastEntryUsedAd_ = usedAdForEntry;
    if (const auto views = AGame::Service<ViewExtensions>()) StartRoutine(GoToBattle(definition, levelIndex, views));
}

// The arguments are taken by value because the routine runs on after StartDungeon has returned,
// when the caller's references may be gone.
Routine DungeonManager::GoToBattle(Ref<DungeonDefinition> definition, int levelIndex, Ref<ViewExtensions> views) {
    // The overlay takes all input, so it must go however the change ends.
    views->ShowLoadingOverlay();
    const Finally uncover([&] {
        if (views) views->HideLoadingOverlay();
    });
    co_await Wait::RealSeconds(CoverSeconds);

    // A request during another change would be refused, and the entry is paid.
    const Ref<ScreenManager> screens = AGame::Service<ScreenManager>();
    // A next screen is set as long as a change is under way, so this looks again each frame until
    // there is none.
    while (screens->NextScreenDefinition())
        co_await Wait::NextFrame();

    // Null if the dungeon has no such level. The change is still made, and the dungeon screen then
    // logs an error and returns to the list.
    const Ref<DungeonGameMode> mode = DungeonGameMode::GetModeDungeon(definition, levelIndex);
    const std::vector<Any> parameters{mode};
    co_await screens->ChangeScreenAsync(DungeonScreenDefinition_, parameters);
    // The song starts only if the change really arrived at the dungeon screen, and with a mode to
    // play.
    if (mode && screens->CurrentScreenID() == DungeonScreenDefinition_->ID())
        PlayBattleSong(definition->BattleSongName());
}

// A dungeon without a song name leaves the music as it is.
void DungeonManager::PlayBattleSong(const std::string& songName) const {
    const auto sound = AGame::Service<SoundManager>();
    if (!sound || songName.empty()) return;
    sound->GetPlaylistController().PlaySong(songName, PlaybackOptions(DungeonBattleSongTransitionParams_));
}

} // namespace Entities
