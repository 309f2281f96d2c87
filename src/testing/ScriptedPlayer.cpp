/*
 * Plays battles by tapping the game's interface, and turns what happens into logs. PlayAge repeats
 * PlayBattle, which may step back an enemy, fights, and then either leaves the age or goes
 * shopping. Campaign and dungeon battles share SendUnitsUntilTheEnd, which taps the units' buttons
 * as the food allows and fills in the log. The game's generator is seeded once in the constructor,
 * and whim_ serves the player's own choices, so both follow from the seed in the habits.
 * TapAndWait first backs out of windows that could cover its button.
 */
#include "testing/ScriptedPlayer.h"

#include "engine/app/Frame.h"
#include "engine/math/Random.h"
#include "framework/data/variables/Variables.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/LevelWorld.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/shell/upgrades/Purchases.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"
#include "testing/Gestures.h"
#include "testing/Shopping.h"
#include "testing/WaveAnswer.h"

#include <numeric>
#include <span>

namespace Entities {
namespace {

constexpr double LongestBattleSeconds = 240;
constexpr double ReactionSeconds = 0.2;
constexpr int BattlesOfARetreat = 3;
constexpr int EnemiesOfACrowd = 4;
// Five steps of 0.02 s make 0.1 s, and so do six frames of a sixtieth; then frames and steps
// coincide again.
constexpr int FramesOfAPhysicsCycle = 6; // As long as five physics steps.

// No price means that nothing is on offer, and counts as out of reach.
bool CanBuy(std::optional<int> price) {
    return price && RequireCurrencyManager().HasEnoughCoinCurrency(*price);
}

std::ptrdiff_t EnemiesOn(const LevelWorld& world) {
    const auto isEnemy = [](const Ref<AUnitController>& unit) { return unit && unit->Team() == Teams::Enemy; };
    return std::ranges::count_if(world.ActiveUnits(), isEnemy);
}

int FightersASide(const LevelWorld& world) {
    const std::ptrdiff_t enemies = EnemiesOn(world);
    // With 7 active units, 5 of them enemies, this gives min(5, 2) = 2.
    return static_cast<int>(std::min(enemies, std::ssize(world.ActiveUnits()) - enemies));
}

// Adds up doubles from the start, so that a field of whole numbers can't overflow on the way.
template <class T> double SumOf(const std::vector<BattleLog>& battles, T BattleLog::*field) {
    return std::transform_reduce(battles.begin(), battles.end(), 0.0, std::plus(),
                                 [&](const BattleLog& battle) { return static_cast<double>(battle.*field); });
}

} // namespace

std::string BattleLog::ToString() const {
    // Ages count from 0 in the log and from 1 in the text.
    return Format("{0} against age {1} with {2} units and food level {3}: {4:F0} s, {5} a side, {6} coins",
                  won ? "won " : "lost", enemyAge + 1, unitKinds, foodLevel, seconds, fightersASide, coins);
}

int AgeLog::Lost() const {
    return static_cast<int>(std::ranges::count(battles, false, &BattleLog::won));
}

double AgeLog::Minutes() const {
    return SumOf(battles, &BattleLog::seconds) / 60;
}

double AgeLog::Coins() const {
    return SumOf(battles, &BattleLog::coins);
}

std::string AgeLog::ToString() const {
    std::string text;
    for (const BattleLog& battle : battles)
        text += battle.ToString() + "\n";
    return text + Format("{0} battles, {1} lost, {2:F1} minutes, {3:F0} coins\n", Count(), Lost(), Minutes(), Coins());
}

ScriptedPlayer::ScriptedPlayer(const Habits& habits)
    : habits_(habits), metaGame_(*this, habits.watchesVideos ? MetaGame::Videos::Watched : MetaGame::Videos::Ignored),
      whim_(unsigned(habits.seed) * 2654435761u) {
    // Otherwise each frame that start-up gains or loses would shift the physics steps, and so change every battle.
    while (Time::FrameCount() % FramesOfAPhysicsCycle != 0)
        RunFrames();
    // Seeded only after the frames above, whose number varies, so that nothing drawn in them
    // matters.
    Random::InitState(habits.seed);
    RunSeconds(0.6);
}

AgeLog ScriptedPlayer::PlayAge() {
    AgeLog log;
    while (log.Count() < MostBattlesInAnAge)
        if (PlayBattle(log)) return log;
    throw TimeoutException("The age never ends.\n" + log.ToString());
}

bool ScriptedPlayer::PlayBattle(AgeLog& log) {
    if (habits_.retreats) ChooseEnemy(log);
    log.battles.push_back(Fight());
    // Comes before the shopping, which would spend the coins that an evolution needs.
    if (TryToLeaveTheAge()) return true;
    Shop();
    return false;
}

// Every victory moves the choice on to the next enemy, so a retreat takes the arrow before each of its battles.
void ScriptedPlayer::ChooseEnemy(const AgeLog& log) {
    const int chosen = CurrentCampaign().CurrentSelectedEnemyAgeIndex();
    const auto lostToThem = [&](const BattleLog& battle) { return !battle.won && battle.enemyAge == chosen; };
    // Say enemy 2 has just won. The last three battles then hold that defeat before this fight
    // and, after victories over enemy 1, before the next two as well: three retreats. By the
    // fourth it has dropped out, and enemy 2 is tried again. The minimum is needed because last()
    // must not ask for more battles than there are.
    const auto recent = std::span(log.battles).last(std::min(log.Count(), BattlesOfARetreat));
    if (chosen > 0 && std::ranges::any_of(recent, lostToThem)) TapAndWait("Enemy/Previous");
}

BattleLog ScriptedPlayer::Fight() {
    const GameplayPreset& campaign = CurrentCampaign();
    // Noted before the battle, since a victory moves the choice on to another enemy.
    BattleLog log{.enemyAge = campaign.CurrentSelectedEnemyAgeIndex(),
                  .foodLevel = campaign.CurrentProductionLevel(),
                  .unitKinds = UnitKinds()};
    TapAndWait("Play");
    SendUnitsUntilTheEnd(*ComponentOf<LevelWorld>("MainScreen"), log);
    // Compares the battle's own coins, without what a video may add, with the price before any
    // shopping.
    log.paysForAnUpgrade = log.coins >= CheaperUpgradePrice();

    while (LevelWorld::IsGameInProgress().Value())
        WatchTheBattle();
    RunSeconds(1);
    if (log.coins > 0) ClaimCoins();
    return log;
}

// On a tab of its own, as a player does it: the menu's battle wouldn't notice what the hero puts on.
int ScriptedPlayer::TendMetaGame() {
    if (CurrentCampaign().GamesPlayedCount() == 0) return 0;
    TapAndWait("UpgradesTab");
    const int thingsDone = metaGame_.Tend();
    const int battles = ExploreDungeons();
    TapAndWait("BattleTab");
    return thingsDone + battles;
}

// At the highest level, and after a defeat at the one below.
int ScriptedPlayer::ExploreDungeons() {
    int battles = 0;
    for (const Ref<DungeonDefinition>& dungeon : AGame::Service<DungeonManager>()->DungeonDefinitions()) {
        if (!dungeon->Unlocked()) continue;
        dungeon->SelectedLevelIndex(dungeon->UnlockedLevelIndex());
        for (;; ++battles) {
            // Asked for anew before each fight, since using up one entry may change what the next
            // one costs.
            const Ref<IBaseOffer> entry = dungeon->EntryOfferDefinition()->GetCurrentBaseOffer();
            if (entry->PricingType() == PricingType::VirtualCurrency || !metaGame_.TryBuy(entry)) break;
            // From level 2, two defeats lead down to 0, and a third stays there. The next visit
            // begins at the highest level again.
            if (!FightInDungeon(dungeon)) dungeon->SelectedLevelIndex(std::max(0, dungeon->SelectedLevelIndex() - 1));
        }
    }
    return battles;
}

bool ScriptedPlayer::FightInDungeon(const Ref<DungeonDefinition>& dungeon) {
    // ExploreDungeons has already bought the entry, so this goes straight to the manager.
    AGame::Service<DungeonManager>()->StartDungeon(dungeon, dungeon->SelectedLevelIndex(), /*usedAdForEntry=*/false);
    const Ref<LevelWorld> world = ComponentOf<LevelWorld>("DungeonScreen");
    RunUntil([&] { return world->IsPlaying(); });
    // All three kinds are sent here, whatever the campaign has unlocked.
    BattleLog log{.unitKinds = 3};
    SendUnitsUntilTheEnd(*world, log);
    WaitFor("AfterLevelWindow");
    RunSeconds(0.6);
    Tap("Collect");
    WaitFor("DungeonsScreen");
    RunSeconds(0.6);
    return log.won;
}

// Needs log.unitKinds to be set, and fills in the seconds, the result, the coins and the fighters
// a side. The buttons' screen points are taken once at the start, so the buttons must stay in
// place during the battle.
void ScriptedPlayer::SendUnitsUntilTheEnd(LevelWorld& world, BattleLog& log) {
    const Ref<FloatVariable> food = Assets::Load<FloatVariable>("battle/variables/food");
    const UnitCosts costs = world.GameMode()->GetUnitCosts();
    std::vector<Vector2> buttons;
    // The buttons are named from 1 but stored from 0, so that a UnitType's number is its index.
    for (int unit = 1; unit <= log.unitKinds; ++unit)
        buttons.push_back(ScreenPointOf(*WaitFor(Format("Units/Unit{0}", unit))));

    const double start = Time::Now();
    if (habits_.watchesVideos) WatchVideo("ExtraFood");
    std::vector<Vector2> helpers = habits_.playsMetaGame ? Helpers() : std::vector<Vector2>();
    // One kind leaves no choice without onlySends, so the battle opens with unit 0. WatchTheBattle
    // is the loop's step, so a continue still lets time pass.
    for (std::size_t next = ChooseUnit(1); !world.GameEnded(); WatchTheBattle()) {
        if (Time::Now() - start > LongestBattleSeconds) throw TimeoutException("A battle never ends.");
        log.fightersASide = std::max(log.fightersASide, FightersASide(world));
        // Uses one helper in each pass that finds a crowd, from the back of the list. Removing it
        // keeps it from being tapped twice.
        if (!helpers.empty() && EnemiesOn(world) >= EnemiesOfACrowd) {
            Engine::Tap(*this, helpers.back());
            helpers.pop_back();
        }
        // Asked before the food is checked, so that saving for one unit gives way as soon as the
        // lane needs another.
        if (habits_.answersWaves) next = std::size_t(AnswerToTheWave(world, log.unitKinds).value_or(UnitType(next)));
        // A unit that is still too dear stays chosen for the next pass. Choosing again each time
        // would favour the cheap ones.
        if (Time::Scale() == 0 || food->GetValue() < float(costs.GetValueForUnit(UnitType(next)))) continue;
        Engine::Tap(*this, buttons[next]);
        next = ChooseUnit(buttons.size());
    }
    log.seconds = Time::Now() - start;
    log.won = world.WinningTeam() == Teams::Player;
    log.coins = world.CurrencyInLevelGained();
}

// The buttons that can be used once in a battle, the hero's last.
std::vector<Vector2> ScriptedPlayer::Helpers() const {
    std::vector<Vector2> buttons;
    // Buttons that aren't on the screen are left out, so the list may be empty.
    for (const char* path : {"Skills/Skill1", "Skills/Skill2", "Skills/Skill3", "Hud/Hero"})
        if (const Ref<SceneObject> button = Find(path)) buttons.push_back(ScreenPointOf(*button));
    return buttons;
}

std::size_t ScriptedPlayer::ChooseUnit(std::size_t kinds) {
    if (!habits_.onlySends) return whim_() % kinds;
    const auto kind = static_cast<std::size_t>(*habits_.onlySends);
    // With two kinds on offer, a wish for index 2 gives 0, the fighter.
    return kind < kinds ? kind : 0;
}

void ScriptedPlayer::ClaimCoins() {
    if (habits_.watchesVideos && Find("Stop")) {
        // Between 0 and 1.9 s in steps of 0.1, so that the tap doesn't always fall at the same
        // moment.
        RunSeconds(static_cast<double>(whim_() % 20) / 10);
        WatchVideo("Stop");
        RunSeconds(MetaGame::VideoSeconds + 2);
    } else {
        TapAndWait(Find("NoThanks") ? "NoThanks" : "Collect");
    }
    if (CurrentCampaign().GamesPlayedCount() > 1) return;
    // The tutorial comes now, and never again.
    TapAndWait("ShowMe");
    TapAndWait("BattleTab");
}

bool ScriptedPlayer::TryToLeaveTheAge() {
    // Read once, before the taps: travel goes ahead of evolution, and the same answer picks the
    // last button.
    const bool travels = CurrentCampaign().CanTravel();
    if (!travels && !CanPayForEvolution()) return false;
    for (const char* button : {"UpgradesTab", "Banner/Pulse/Open", travels ? "Travel/Go" : "Evolve/Go"})
        TapAndWait(button);
    WaitFor("Continue");
    RunSeconds(0.5);
    TapAndWait("Continue");
    TapAndWait("BattleTab");
    return true;
}

void ScriptedPlayer::Shop() {
    if (!CanBuy(NextUnitPrice()) && !CanBuy(NextUpgradePrice())) return;
    TapAndWait("UpgradesTab");
    // A player with two kinds unlocks Unit3. This comes before the upgrades, which share what is
    // left.
    if (CanBuy(NextUnitPrice())) TapAndWait(Format("Unit{0}/Unlock", UnitKinds() + 1));
    BuyUpgrades();
    TapAndWait("BattleTab");
}

void ScriptedPlayer::BuyUpgrades() {
    const GameplayPreset& campaign = CurrentCampaign();
    const Vector2 food = ScreenPointOf(*WaitFor("Food/Buy")), base = ScreenPointOf(*WaitFor("Base/Buy"));
    const auto levels = [&] { return campaign.CurrentProductionLevel() + campaign.CurrentBaseLevel(); };
    while (CanBuy(NextUpgradePrice())) {
        const int before = levels();
        Engine::Tap(*this, IsFoodCheaper() ? food : base);
        // Each tap must raise one of the two levels. Without this check, a tap that misses would
        // leave the price and the coins as they were, and the loop would never end.
        if (levels() == before) throw InvalidOperationException("An upgrade that can be paid wasn't sold.");
    }
}

void ScriptedPlayer::GetPastClaimsAndOffers() {
    // Windows may follow one another, so the search starts over after each press.
    while (Find("TapToContinue") || Find("TapToClose") || Find("UpsellWindow") || Find("SeasonOffersWindow") ||
           Find("TrailerWindow") || Find("RatingWindow") || Find("ShareWindow")) {
        PressBackKey(*this);
        RunSeconds(0.6);
    }
}

void ScriptedPlayer::TapAndWait(std::string_view path) {
    GetPastClaimsAndOffers();
    Tap(path);
    RunSeconds(0.6);
}

// Who owns a ticket is asked whether to spend it.
void ScriptedPlayer::WatchVideo(std::string_view button) {
    Tap(button);
    RunSeconds(0.6);
    if (Find("Watch")) Tap("Watch");
}

void ScriptedPlayer::WatchTheBattle() {
    // With frames of 0.05 s this runs 4 of them, and with 0.2 s just one. Much longer frames would
    // round to none, and the loops that wait for a battle would stand still.
    for (long frames = std::lround(ReactionSeconds / habits_.frameSeconds); frames > 0; --frames)
        RunFrame(habits_.frameSeconds);
}

} // namespace Entities
