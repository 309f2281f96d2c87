#include "testing/ScriptedPlayer.h"

#include "engine/app/Frame.h"
#include "engine/math/Random.h"
#include "framework/data/variables/Variables.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/LevelWorld.h"
#include "game/shell/upgrades/Purchases.h"
#include "testing/Gestures.h"

#include <numeric>
#include <span>

namespace Entities {
namespace {

constexpr int MostBattlesInAnAge = 40;
constexpr double LongestBattleSeconds = 240;
constexpr double ReactionSeconds = 0.2;
constexpr double VideoSeconds = 6.5;
constexpr int UpgradesToAnEvolution = 20;
constexpr int BattlesOfARetreat = 3;
constexpr int FramesOfAPhysicsCycle = 6; // As long as five physics steps.

int UnitKinds() {
    return 1 + CurrentCampaign().IsUnit2Unlocked() + CurrentCampaign().IsUnit3Unlocked();
}

int CheaperUpgradePrice() {
    return std::min(CurrentCampaign().CurrentProductionUpgradePrice(), CurrentCampaign().CurrentBaseUpgradePrice());
}

bool CanPay(int price) {
    return RequireCurrencyManager().HasEnoughCoinCurrency(price);
}

bool WantsUpgradeFor(int price) {
    int evolution = 0;
    const bool isSaving = CurrentCampaign().TryGetEvolutionPrice(evolution);
    return CanPay(price) && (!isSaving || price < evolution / UpgradesToAnEvolution);
}

bool WantsUnit() {
    const UnitCosts prices = CurrentCampaign().CurrentUnitUnlockCosts();
    return UnitKinds() < 3 && CanPay(prices.GetValueForUnit(UnitType(UnitKinds())));
}

int FightersASide(const LevelWorld& world) {
    const auto isOurs = [](const Ref<AUnitController>& unit) { return unit && unit->Team() == Teams::Player; };
    const auto ours = std::ranges::count_if(world.ActiveUnits(), isOurs);
    return static_cast<int>(std::min(ours, std::ssize(world.ActiveUnits()) - ours));
}

template <class T> double SumOf(const std::vector<BattleLog>& battles, T BattleLog::*field) {
    return std::transform_reduce(battles.begin(), battles.end(), 0.0, std::plus(),
                                 [&](const BattleLog& battle) { return static_cast<double>(battle.*field); });
}

} // namespace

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
        text += Format("{0} against age {1} with {2} units and food level {3}: {4:F0} s, {5} a side, {6} coins\n",
                       battle.won ? "won " : "lost", battle.enemyAge + 1, battle.unitKinds, battle.foodLevel,
                       battle.seconds, battle.fightersASide, battle.coins);
    return text + Format("{0} battles, {1} lost, {2:F1} minutes, {3:F0} coins\n", Count(), Lost(), Minutes(), Coins());
}

ScriptedPlayer::ScriptedPlayer(const Habits& habits) : habits_(habits), whim_(unsigned(habits.seed) * 2654435761u) {
    // Otherwise each frame that start-up gains or loses would shift the physics steps, and so change every battle.
    while (Time::FrameCount() % FramesOfAPhysicsCycle != 0)
        RunFrames();
    Random::InitState(habits.seed);
    RunSeconds(0.6);
}

AgeLog ScriptedPlayer::PlayAge() {
    AgeLog log;
    while (log.Count() < MostBattlesInAnAge) {
        if (habits_.retreats) ChooseEnemy(log);
        log.battles.push_back(Fight());
        if (TryToLeaveTheAge()) return log;
        Shop();
    }
    throw TimeoutException("The age never ends.\n" + log.ToString());
}

// Every victory moves the choice on to the next enemy, so a retreat takes the arrow before each of its battles.
void ScriptedPlayer::ChooseEnemy(const AgeLog& log) {
    const int chosen = CurrentCampaign().CurrentSelectedEnemyAgeIndex();
    const auto lostToThem = [&](const BattleLog& battle) { return !battle.won && battle.enemyAge == chosen; };
    const auto recent = std::span(log.battles).last(std::min(log.Count(), BattlesOfARetreat));
    if (chosen > 0 && std::ranges::any_of(recent, lostToThem)) TapAndWait("Enemy/Previous");
}

BattleLog ScriptedPlayer::Fight() {
    const GameplayPreset& campaign = CurrentCampaign();
    BattleLog log{.enemyAge = campaign.CurrentSelectedEnemyAgeIndex(),
                  .foodLevel = campaign.CurrentProductionLevel(),
                  .unitKinds = UnitKinds()};
    TapAndWait("Play");
    SendUnitsUntilTheEnd(log);
    log.paysForAnUpgrade = log.coins >= CheaperUpgradePrice();

    while (LevelWorld::IsGameInProgress().Value())
        WatchTheBattle();
    RunSeconds(1);
    if (log.coins > 0) ClaimCoins();
    return log;
}

void ScriptedPlayer::SendUnitsUntilTheEnd(BattleLog& log) {
    const Ref<LevelWorld> world = ComponentOf<LevelWorld>("MainScreen");
    const Ref<FloatVariable> food = Assets::Load<FloatVariable>("battle/variables/food");
    const UnitCosts costs = CurrentCampaign().CurrentUnitSpawnCosts();
    std::vector<Vector2> buttons;
    for (int unit = 1; unit <= log.unitKinds; ++unit)
        buttons.push_back(ScreenPointOf(*WaitFor(Format("Units/Unit{0}", unit))));

    const double start = Time::Now();
    if (habits_.watchesVideos) WatchVideo("ExtraFood");
    for (std::size_t next = ChooseUnit(1); !world->GameEnded(); WatchTheBattle()) {
        if (Time::Now() - start > LongestBattleSeconds) throw TimeoutException("A battle never ends.");
        log.fightersASide = std::max(log.fightersASide, FightersASide(*world));
        if (Time::Scale() == 0 || food->GetValue() < float(costs.GetValueForUnit(UnitType(next)))) continue;
        Engine::Tap(*this, buttons[next]);
        next = ChooseUnit(buttons.size());
    }
    log.seconds = Time::Now() - start;
    log.won = world->WinningTeam() == Teams::Player;
    log.coins = world->CurrencyInLevelGained();
}

std::size_t ScriptedPlayer::ChooseUnit(std::size_t kinds) {
    if (!habits_.onlySends) return whim_() % kinds;
    const auto kind = static_cast<std::size_t>(*habits_.onlySends);
    return kind < kinds ? kind : 0;
}

void ScriptedPlayer::ClaimCoins() {
    if (habits_.watchesVideos && Find("Stop")) {
        RunSeconds(static_cast<double>(whim_() % 20) / 10);
        WatchVideo("Stop");
        RunSeconds(VideoSeconds + 2);
    } else {
        TapAndWait(Find("NoThanks") ? "NoThanks" : "Collect");
    }
    if (CurrentCampaign().GamesPlayedCount() > 1) return;
    // The tutorial comes now, and never again.
    TapAndWait("ShowMe");
    TapAndWait("BattleTab");
}

bool ScriptedPlayer::TryToLeaveTheAge() {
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
    if (!WantsUnit() && !WantsUpgradeFor(CheaperUpgradePrice())) return;
    TapAndWait("UpgradesTab");
    if (WantsUnit()) TapAndWait(Format("Unit{0}/Unlock", UnitKinds() + 1));
    BuyUpgrades();
    TapAndWait("BattleTab");
}

// The cheaper one first.
void ScriptedPlayer::BuyUpgrades() {
    const GameplayPreset& campaign = CurrentCampaign();
    const Vector2 food = ScreenPointOf(*WaitFor("Food/Buy")), base = ScreenPointOf(*WaitFor("Base/Buy"));
    const auto levels = [&] { return campaign.CurrentProductionLevel() + campaign.CurrentBaseLevel(); };
    while (WantsUpgradeFor(CheaperUpgradePrice())) {
        const int before = levels();
        Engine::Tap(*this, campaign.CurrentProductionUpgradePrice() == CheaperUpgradePrice() ? food : base);
        if (levels() == before) throw InvalidOperationException("An upgrade that can be paid wasn't sold.");
    }
}

void ScriptedPlayer::GetPastClaimsAndOffers() {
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
    for (long frames = std::lround(ReactionSeconds / habits_.frameSeconds); frames > 0; --frames)
        RunFrame(habits_.frameSeconds);
}

} // namespace Entities
