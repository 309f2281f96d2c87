#pragma once
// The game's battles without its menu: the services that a battle needs, the world's camera, and a screen that does no
// more than hear "EndGame". It has the game's own assets, and a new player's progress.
//
//   TestBattle game;
//   LevelWorld& world = game.Start();
//   world.SpawnLeftUnit1();
//   game.RunUntil([&] { return world.GameEnded(); }, 120);

#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/LevelWorld.h"
#include "testing/TestGame.h"

#include <random>
#include <span>

namespace Entities {

class TestBattle : public TestGame {
public:
    // What a battle under random input came to.
    struct Outcome {
        int winner = Teams::None;
        int frames = 0;
        int coins = 0;
        // Sums up where everybody stood, and with what hit points, in every frame.
        std::size_t fingerprint = 0;
        // Empty unless it didn't end exactly once, lost coins or left something behind.
        std::string fault;
    };

    TestBattle();

    // Cards need it, and with it comes the hero. A second call does nothing.
    void AddInventory();

    // Takes the place of the last world. Without a mode it is the battle at which the campaign stands.
    LevelWorld& Build(Ref<ABaseGameMode> mode = nullptr);
    LevelWorld& Start(Ref<ABaseGameMode> mode = nullptr);
    void Close();
    // How often the screen has heard it from this world.
    int EndGameCount() const { return endGameCount_; }

    // Sends these kinds of unit at random, each as soon as the food allows, until a gate has fallen or the time is up.
    // The world stays, to be asked who won. `watch` hears again and again how many seconds have passed.
    LevelWorld& PlayWith(std::span<const UnitType> army, int seed, const Action<const LevelWorld&, double>& watch = {},
                         Ref<ABaseGameMode> mode = nullptr);
    // The same, but whenever the lane asks for one of them (WaveAnswer.h), that one is sent next.
    LevelWorld& AnswerWith(std::span<const UnitType> army, int seed,
                           const Action<const LevelWorld&, double>& watch = {});

    // From its set-up to its removal: any ages and upgrades, with spawns, the hero, skills, taps, speed-ups, pauses and
    // surrenders. Every fifth seed plays a dungeon.
    Outcome PlayAtRandom(int seed);

private:
    class Stage;

    LevelWorld& Play(std::span<const UnitType> army, int seed, const Action<const LevelWorld&, double>& watch,
                     Ref<ABaseGameMode> mode, bool answers);
    void ChooseProgress();
    Ref<ABaseGameMode> ChooseDungeon();
    void FeedInput();
    int Draw(int count) { return static_cast<int>(input_() % unsigned(count)); }
    std::string FindFault(int endedEvents) const;

    Ref<Stage> stage_;
    Ref<LevelWorld> world_;
    int endGameCount_ = 0;
    std::minstd_rand input_; // Not the game's generator, which the input must leave alone.
};

} // namespace Entities
