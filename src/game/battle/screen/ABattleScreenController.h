#pragma once
// The base of the screens on which battles are fought. It holds the world and its controls, sees to it that the battle
// stands still under any window, and that none outlives the screen. What a battle's end leads to is up to each screen.

#include "framework/view/windows/WindowDetail.h"
#include "game/common/screens/ScreenController.h"

namespace Engine {
class RectTransform;
}

namespace Qorv {
class WindowDefinition;
}

namespace Entities {

class ABaseGameMode;
class LevelWorld;
class PlayUIController;
class SkillUseController;

class ABattleScreenController : public ScreenController {
    using Self = ABattleScreenController;

public:
    static constexpr std::string_view PAUSE_GAME_EVENT = "PauseGame";

    static void Describe(TypeBuilder<Self>& type);

    void OnScreenActiveChange(bool active) override;
    void OnScreenFocusChange(bool hasFocus) override;

protected:
    bool IsFullScreen() const final { return isInBattle_; }
    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override;

    // The new world takes the place of the last.
    void BuildWorld(Ref<ABaseGameMode> mode);
    LevelWorld& World() const;
    void ShowControls();
    void HideControls();
    void StartBattle();
    // Once for each battle, when its controls first show.
    void ResetSkills();
    Ref<WindowDetail> OpenAfterLevelWindow(const WindowClosedCallback& onClosed = {});

    virtual void GiveUp() = 0;
    // The world has reported its end.
    virtual void EndGame() = 0;
    // Goes on from the after-level window. This class calls it only if that fails to load.
    virtual void LeaveFinishedBattle() = 0;
    // The screen goes away while its controls show.
    virtual void OnLeftInBattle() = 0;

private:
    void IsInBattle(bool isInBattle);
    void HoldWhileCovered() const;
    void PauseGame();
    void HandlePauseWindowResult(const Ref<WindowReturnData>& returnData);
    void Resume();
    Routine CarryOnIfLost(Ref<WindowDetail> window, Action<> carryOn);

    Ref<LevelWorld> LevelWorldTembrel_;
    Ref<PlayUIController> PlayUI_;
    Ref<SkillUseController> SkillsUI_;
    Ref<RectTransform> CoinsCounter_; // Where dropped coins fly to.
    Ref<WindowDefinition> PauseWindow_;
    Ref<WindowDefinition> AfterLevelWindow_;

    Ref<LevelWorld> levelWorldInstance_;
    bool isInBattle_ = false; // The controls show.
};

} // namespace Entities
