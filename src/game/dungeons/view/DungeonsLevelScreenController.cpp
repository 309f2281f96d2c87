#include "game/dungeons/view/DungeonsLevelScreenController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "game/battle/world/LevelWorld.h"
#include "game/battle/world/TimeScale.h"
#include "game/common/sound/SoundManager.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonGameMode.h"

namespace Entities {
namespace {

constexpr float StartDelaySeconds = 1;

} // namespace

REGISTER_TYPE(DungeonsLevelScreenController);

void DungeonsLevelScreenController::Describe(TypeBuilder<Self>& type) {
    type.Base<ABattleScreenController>();
    type.Field("DungeonsScreen", &Self::DungeonsScreen_);
    type.Field("LevelTitleText", &Self::LevelTitleText_);
}

void DungeonsLevelScreenController::PrepareScreen(std::span<const Any> paramList) {
    ABattleScreenController::PrepareScreen(paramList);
    const auto mode = GetParam<ABaseGameMode>(paramList);
    if (!mode) {
        Debug::LogError("Game mode not in screen params!", this);
        StartRoutine(ReturnToTheList());
        return;
    }
    const auto dungeon = mode.As<DungeonGameMode>();
    LevelTitleText_->Content(dungeon ? dungeon->Definition()->Title().ToString() : "");
    hasEnded_ = false;
    BuildWorld(mode);
    ShowControls();
    ResetSkills();
    StartRoutine(StartAfterAMoment());
}

// The start ends all pauses, those that the last battle has left too. So it waits only for what is really there.
Routine DungeonsLevelScreenController::StartAfterAMoment() {
    co_await Wait::RealSeconds(StartDelaySeconds);
    while (!HasFocus() || TimeScale::IsPausedByVideo())
        co_await Wait::NextFrame();
    if (!World().GameEnded()) StartBattle();
}

// The player can give up after the last enemy has fallen, and the world then still reports its end.
void DungeonsLevelScreenController::EndGame() {
    if (std::exchange(hasEnded_, true)) return;
    World().SetGameEnded();
    TimeScale::Refresh();
    const auto dungeon = World().GameMode().As<DungeonGameMode>();
    if (dungeon && World().WinningTeam() == Teams::Player) dungeon->Definition()->RecordWinOnSelectedLevel();
    OpenAfterLevelWindow(Bind<&Self::HandleAfterLevelWindowClosed>(this));
}

void DungeonsLevelScreenController::LeaveFinishedBattle() {
    StartRoutine(ReturnToTheList());
}

// A request during another change would be refused, and leave the player here without a way out.
Routine DungeonsLevelScreenController::ReturnToTheList() {
    const Ref<ScreenManager> screens = AGame::Service<ScreenManager>();
    while (screens->NextScreenDefinition())
        co_await Wait::NextFrame();
    screens->ChangeScreen(DungeonsScreen_);
}

void DungeonsLevelScreenController::OnLeftInBattle() {
    if (const auto sound = AGame::Service<SoundManager>()) sound->TryPlayDefaultSong();
}

} // namespace Entities
