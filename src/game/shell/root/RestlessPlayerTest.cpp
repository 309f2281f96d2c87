#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/input/Input.h"
#include "engine/widgets/Button.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/world/LevelWorld.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

#include <random>

namespace Entities {
namespace {

// Taps whatever is there with one finger or two, presses the back key, and keeps leaving the game.
class RestlessPlayer : public BootedGame {
public:
    explicit RestlessPlayer(unsigned seed) : random_(seed) {}

    void DoSomething() {
        switch (Below(14)) {
        case 0: PressBack(); break;
        case 1: LeaveForAMinute(); break;
        case 2: GetLucky(); break;
        default: TapButtons(1 + Below(2));
        }
        RunFrames(Below(3) == 0 ? Below(60) : Below(3));
    }

    // With nothing but what the screen offers.
    bool FindsTheMenu() {
        for (int tries = 0; tries < 30; ++tries) {
            RunSeconds(0.7);
            if (AGame::Service<WindowManager>()->GetTopWindow()) {
                LeaveWindow();
            } else if (Find("Menu/Play")) {
                return Time::Scale() == 1 && Find("BattleTab") && !Find("CountedLoadingOverlay/Waiting");
            } else if (!Find("Hud")) {
                PressBack();
            } else if (Scene::FindComponent<LevelWorld>()->IsPlaying()) {
                Tap("Hud/Pause");
            }
        }
        return false;
    }

    std::string LastDeeds() const { return trail_.substr(trail_.size() - std::min<std::size_t>(trail_.size(), 300)); }

private:
    void LeaveWindow() {
        for (const char* wayOut : {"GiveUp", "NoThanks", "AfterLevelWindow/Collect"})
            if (Find(wayOut)) return Tap(wayOut);
        PressBack();
    }

    int Below(std::size_t limit) { return static_cast<int>(random_() % limit); }

    void PressBack() {
        trail_ += "back\n";
        PressBackKey(*this);
    }

    void LeaveForAMinute() {
        trail_ += "away\n";
        Application::NotifyPause(true);
        Application::NotifyPause(false);
        RunFrame(60);
    }

    void GetLucky() {
        trail_ += "luck\n";
        RequireCurrencyManager().AddCurrency(RequireCurrencyManager().CoinCurrency(), 20'000);
        if (!LevelWorld::IsGameInProgress().Value()) return;
        Defeat(*Scene::FindComponent<LevelWorld>(), Teams::Enemy);
    }

    void TapButtons(int fingers) {
        std::vector<Ref<Button>> buttons = Scene::FindAllComponents<Button>();
        // The game quits once the account is deleted, and doesn't expect a player after that. A tap that is meant for a
        // covered button could get here too.
        for (const Ref<Button>& button : buttons)
            if (button->Name() == "Delete") button->Interactable(false);
        if (buttons.empty()) return;
        std::vector<Vector2> points;
        while (std::ssize(points) < fingers) {
            const SceneObject& button = buttons[Below(buttons.size())]->GetObject();
            trail_ += button.Name() + " ";
            points.push_back(ScreenPointOf(button));
        }
        trail_ += "\n";
        for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
            for (int finger = 0; finger < fingers; ++finger)
                Input::FeedTouch(phase, points[finger], finger);
            RunFrames();
        }
    }

    std::mt19937 random_;
    std::string trail_;
};

// For a real hunt, raise the last seed to a hundred.
struct Restless : testing::TestWithParam<unsigned> {};
INSTANTIATE_TEST_SUITE_P(Seeds, Restless, testing::Range(1u, 3u));

TEST_P(Restless, APlayerNeverGetsStuck) {
    RestlessPlayer player(GetParam());
    const auto coins = RequireCurrencyManager().GetCurrencyPocket<int>(RequireCurrencyManager().CoinCurrency());
    for (int round = 0; round < 3; ++round) {
        for (int deed = 0; deed < 120; ++deed) {
            player.DoSomething();
            ASSERT_EQ(player.TakeErrors(), std::vector<std::string>()) << player.LastDeeds();
        }
        ASSERT_TRUE(player.FindsTheMenu()) << player.LastDeeds();
        ASSERT_TRUE(player.RunUntil([&] { return coins->DisplayValue() == coins->Value(); })) << player.LastDeeds();
    }
}

} // namespace
} // namespace Entities
