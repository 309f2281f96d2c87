#pragma once
// Plays the campaign of the real game with a finger, from a new save, and keeps a log. The balance is tuned against it.
//
// In a battle it sends any of its units as soon as the food allows. After one it evolves if it can pay, or else goes
// shopping (Shopping.h). After a defeat it goes back one enemy for three battles, and then tries again.
// If it plays the meta-game too, it also sends the hero, uses its skills, and tends to its collection (MetaGame.h).
//
//   ScriptedPlayer player({.seed = 3});
//   const AgeLog stoneAge = player.PlayAge();

#include "game/battle/units/UnitType.h"
#include "testing/MetaGame.h"

#include <random>

namespace Entities {

class DungeonDefinition;
class LevelWorld;

struct BattleLog {
    int enemyAge = 0;
    int foodLevel = 0;
    int unitKinds = 0;
    bool won = false;
    double seconds = 0;
    int coins = 0;
    // The most that stood on the lane at once, on the side that had fewer.
    int fightersASide = 0;
    // Whether its coins alone would pay for the cheaper upgrade.
    bool paysForAnUpgrade = false;

    std::string ToString() const;
    friend void PrintTo(const BattleLog& battle, std::ostream* out) { *out << battle.ToString(); }
};

inline constexpr int AgesInATimeline = 6, MostBattlesInAnAge = 40;

// From the first battle of an age to the evolution or the travel that ends it.
struct AgeLog {
    std::vector<BattleLog> battles;

    int Count() const { return static_cast<int>(battles.size()); }
    int Lost() const;
    double Minutes() const;
    double Coins() const;
    // A line for each battle, and one for their sum.
    std::string ToString() const;
};

class ScriptedPlayer : public BootedGame {
public:
    struct Habits {
        int seed = 1;
        // Otherwise it never touches the arrows, and runs against the strongest enemy until it evolves.
        bool retreats = true;
        // Those for food in a battle and for more coins after it.
        bool watchesVideos = false;
        bool playsMetaGame = false;
        // The kind that it sends alone, once that is unlocked; until then it sends fighters.
        std::optional<UnitType> onlySends = {};
        // Sends what the lane asks for (WaveAnswer.h), and any unit only while it asks for none.
        bool answersWaves = false;
        // In battles, up to 0.2. Longer frames play faster. The physics takes the same steps in them.
        double frameSeconds = FrameTime;
    };

    explicit ScriptedPlayer(const Habits& habits);

    // Throws if a battle or the age doesn't end, or a tap does nothing.
    AgeLog PlayAge();
    // The next battle of an age, and what it pays for. True if that is the way out of the age.
    bool PlayBattle(AgeLog& log);
    // Claims, buys and improves whatever it can, and takes the dungeons' entries that cost no gems. It says how many
    // things that were.
    int TendMetaGame();

private:
    void ChooseEnemy(const AgeLog& log);
    BattleLog Fight();
    int ExploreDungeons();
    bool FightInDungeon(const Ref<DungeonDefinition>& dungeon);
    void SendUnitsUntilTheEnd(LevelWorld& world, BattleLog& log);
    std::vector<Vector2> Helpers() const;
    std::size_t ChooseUnit(std::size_t kinds);
    void ClaimCoins();
    bool TryToLeaveTheAge();
    void Shop();
    void BuyUpgrades();

    void GetPastClaimsAndOffers();
    void TapAndWait(std::string_view path);
    void WatchVideo(std::string_view button);
    // For as long as it takes the player to react.
    void WatchTheBattle();

    Habits habits_;
    MetaGame metaGame_;
    std::minstd_rand whim_; // Not the game's generator, which the input must leave alone.
};

} // namespace Entities
