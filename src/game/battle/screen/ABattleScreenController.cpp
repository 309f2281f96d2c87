#include "game/battle/screen/ABattleScreenController.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/hud/PlayUIController.h"
#include "game/battle/skills/SkillUseController.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/LevelWorld.h"
#include "game/battle/world/TimeScale.h"

namespace Entities {

REGISTER_TYPE(ABattleScreenController);

void ABattleScreenController::Describe(TypeBuilder<Self>& type) {
    type.Base<ScreenController>();
    type.Field("LevelWorldTembrel", &Self::LevelWorldTembrel_);
    type.Field("PlayUI", &Self::PlayUI_);
    type.Field("SkillsUI", &Self::SkillsUI_);
    type.Field("CoinsCounter", &Self::CoinsCounter_);
    type.Field("PauseWindow", &Self::PauseWindow_);
    type.Field("AfterLevelWindow", &Self::AfterLevelWindow_);
}

void ABattleScreenController::HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) {
    if (eventID == PAUSE_GAME_EVENT)
        PauseGame();
    else if (eventID == LevelWorld::END_GAME_EVENT)
        EndGame();
    else
        return ScreenController::HandleGameEvent(eventID, param, stopPropagation);
    stopPropagation = true;
}

void ABattleScreenController::BuildWorld(Ref<ABaseGameMode> mode) {
    if (levelWorldInstance_) Destroy(&levelWorldInstance_->GetObject());
    levelWorldInstance_ = Instantiate(LevelWorldTembrel_, &GetTransform());
    levelWorldInstance_->Initialize(std::move(mode), CoinsCounter_);
}

LevelWorld& ABattleScreenController::World() const {
    return *levelWorldInstance_;
}

void ABattleScreenController::ShowControls() {
    PlayUI_->GetObject().SetActive(true);
    PlayUI_->UpdateButtons(World());
    IsInBattle(true);
}

void ABattleScreenController::HideControls() {
    PlayUI_->GetObject().SetActive(false);
    IsInBattle(false);
    Resume(); // The pause window may still be open, and outlast this screen.
}

void ABattleScreenController::IsInBattle(bool isInBattle) {
    isInBattle_ = isInBattle;
    SetUpSharedViews();
    HoldWhileCovered();
}

void ABattleScreenController::OnScreenFocusChange(bool hasFocus) {
    ScreenController::OnScreenFocusChange(hasFocus);
    HoldWhileCovered();
}

// A window takes all taps, whoever has opened it. The enemy mustn't go on under it.
void ABattleScreenController::HoldWhileCovered() const {
    const bool isFighting = isInBattle_ && LevelWorld::IsGameInProgress().Value() && !World().GameEnded();
    const bool isHeld = isFighting && !HasFocus();
    if (isHeld != TimeScale::IsPausedByLostFocus()) TimeScale::IsPausedByLostFocus(isHeld);
}

void ABattleScreenController::StartBattle() {
    World().StartGame();
    ShowControls();
}

void ABattleScreenController::ResetSkills() {
    SkillsUI_->Initialize(World());
}

void ABattleScreenController::PauseGame() {
    // Otherwise this window could come together with another, stay on under it, and outlast the battle.
    if (!isInBattle_ || World().GameEnded() || TimeScale::IsPaused()) return;
    TimeScale::IsPausedByPauseWindow(true);
    const Ref<WindowDetail> window =
        AGame::Service<WindowManager>()->OpenWindowOnRoot(PauseWindow_, {}, Bind<&Self::HandlePauseWindowResult>(this));
    StartRoutine(CarryOnIfLost(window, Bind<&Self::Resume>(this)));
}

void ABattleScreenController::HandlePauseWindowResult(const Ref<WindowReturnData>& returnData) {
    Resume();
    // If the gate fell as the window opened, and the player has left the game since, the next battle is already set up.
    if (isInBattle_ && returnData->Result().TryGet<bool>() == true) GiveUp();
}

void ABattleScreenController::Resume() {
    TimeScale::IsPausedByPauseWindow(false);
}

Ref<WindowDetail> ABattleScreenController::OpenAfterLevelWindow(const WindowClosedCallback& onClosed) {
    // The window pays, so it mustn't wait for the next frame to load. The player may leave the game before that.
    AfterLevelWindow_->TembrelReference().Load<SceneObject>();
    const Ref<WindowDetail> window =
        AGame::Service<WindowManager>()->OpenWindowOnRoot(AfterLevelWindow_, levelWorldInstance_, onClosed);
    StartRoutine(CarryOnIfLost(window, Bind<&Self::LeaveFinishedBattle>(this)));
    return window;
}

// A window that fails to load calls nobody back, and would hold the player in the battle for good.
Routine ABattleScreenController::CarryOnIfLost(Ref<WindowDetail> window, Action<> carryOn) {
    while (window->IsInUse() && !window->GetWindowDefinition())
        co_await Wait::NextFrame();
    if (!window->GetWindowDefinition()) carryOn();
}

// One finger can start a battle while another changes the screen. The next screen mustn't find it still running.
void ABattleScreenController::OnScreenActiveChange(bool active) {
    if (active || !isInBattle_) return;
    World().SetGameEnded();
    OnLeftInBattle();
    TimeScale::Reset();
    IsInBattle(false);
}

} // namespace Entities
