#pragma once
// The small views through which the player steers the main screen. Each sends a view event up to it.

#include "framework/viewtree/AViewBehaviour.h"
#include "game/battle/screen/ABattleScreenController.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AMultiStateBehaviour;
}

namespace Entities {

namespace MenuEvents {
constexpr std::string_view StartGame = "StartGame";
constexpr std::string_view DecreaseEnemyAge = "DecreaseEnemyAge";
constexpr std::string_view IncreaseEnemyAge = "IncreaseEnemyAge";
} // namespace MenuEvents

// Makes the button on its object send one event.
class AGameEventButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AGameEventButton>& type);

protected:
    explicit AGameEventButton(std::string_view eventID) : eventID_(eventID) {}

    void OnCreate() override;

private:
    void Send() { SendGameEvent(eventID_); }

    std::string_view eventID_;
};

class PlayGameButton : public AGameEventButton {
public:
    PlayGameButton() : AGameEventButton(MenuEvents::StartGame) {}
};

class PauseGameButton : public AGameEventButton {
public:
    PauseGameButton() : AGameEventButton(ABattleScreenController::PAUSE_GAME_EVENT) {}
};

// The two arrows that choose the enemy. The screen says which state each is in.
class EnemyAgeSelector : public AViewBehaviour {
public:
    enum class ButtonState { Disabled, Noninteractive, Enabled };

    static void Describe(TypeBuilder<EnemyAgeSelector>& type);

    void SetLeftInteractive(ButtonState state);
    void SetRightInteractive(ButtonState state);

protected:
    void OnCreate() override;

private:
    void Decrease() { SendGameEvent(MenuEvents::DecreaseEnemyAge); }
    void Increase() { SendGameEvent(MenuEvents::IncreaseEnemyAge); }

    Ref<Button> LeftButton_, RightButton_;
    Ref<AMultiStateBehaviour> LeftState_, RightState_;
};

} // namespace Entities
