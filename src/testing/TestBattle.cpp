/*
 * Runs battles without the game's menus, and repeats them from a seed. Build puts a new world
 * below a stage that stands in for the screen, Start begins the battle, and Close removes the
 * world. Play sends a given army as the food allows, while PlayAtRandom feeds random input, takes
 * a fingerprint over all frames and then looks for faults. Both first bring the time to a physics
 * step and seed the generators, before anything is drawn for the battle.
 */
#include "testing/TestBattle.h"

#include "engine/app/Frame.h"
#include "engine/input/Input.h"
#include "engine/math/Random.h"
#include "engine/rendering/Camera.h"
#include "framework/currency/wallets/Wallet.h"
#include "framework/data/variables/Variables.h"
#include "framework/ui/sequencer/GlobalSequencer.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/ClassicGameMode.h"
#include "game/battle/world/CoinClickHandler.h"
#include "game/battle/world/TimeScale.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonGameMode.h"
#include "game/inventory/InventoryManager.h"
#include "testing/TestGlobalData.h"
#include "testing/TestServices.h"
#include "testing/TestSkills.h"
#include "testing/WaveAnswer.h"

#include <bit>

namespace Entities {
namespace {

// Ten minutes at 60 frames a second.
constexpr int LongestBattleFrames = 60 * 600;

// Frames and physics steps differ in length, so the time at which a battle starts decides which of its frames have a
// step. From here on they fall as they do from the program's start.
void RunToNextPhysicsStep() {
    constexpr double Step = 0.02;
    // At 1.013 s the remainder is 0.013, so a frame of 0.007 s leads to 1.02. With no remainder, a
    // whole step runs.
    RunFrame(Step - std::fmod(Time::Now(), Step));
}

// Takes the floats' bits, so that even the smallest difference counts. The multiplication makes
// the order of targets and values matter too, and overflow merely wraps around.
void AddTo(std::size_t& fingerprint, const IAttackTarget& target) {
    for (const float value : {target.GetPosition().x, target.GetPosition().y, target.HitPoints()})
        fingerprint = fingerprint * 31 + std::bit_cast<std::uint32_t>(value);
}

} // namespace

// Takes the place of the screen above the world. It stops the event that ends the game, and lets
// the others pass.
class TestBattle::Stage : public ParentViewBehaviour {
public:
    Action<> onEndGame;

private:
    void HandleGameEvent(std::string_view eventID, const Any&, bool& stopPropagation) override {
        stopPropagation = eventID == LevelWorld::END_GAME_EVENT;
        if (stopPropagation) onEndGame();
    }
};

TestBattle::TestBattle() {
    LoadGlobalData(*this);
    Finish(New<SequencerInitializer>()->Load({}));
    StartServices(*this, {"modifier-manager", "timers", "engagement", "user-id", "progress", "speedup", "level-manager",
                          "screen-resolution", "global-camera"});
    Instantiate(Assets::Load<SceneObject>("ui/screens/world-camera"));
    stage_ = Add<Stage>("Stage");
    // Counts each time the end is announced: the first stops the loop in PlayAtRandom, and any
    // more are a fault.
    stage_->onEndGame = [this] {
        ++endGameCount_;
        world_->SetGameEnded();
    };
}

void TestBattle::AddInventory() {
    // PlayAtRandom calls this for every seed, but the services may start only once.
    if (AGame::Service<InventoryManager>()) return;
    StartServices(*this, {"remote-data", "inventory", "equipment-sets", "rarity-order", "hero-equipment"});
}

LevelWorld& TestBattle::Build(Ref<ABaseGameMode> mode) {
    // There is one world at a time, so a reference from an earlier Build must not be used after
    // this.
    Close();
    world_ =
        Instantiate(Assets::Load<SceneObject>("battle/world"), &stage_->GetTransform())->GetComponent<LevelWorld>();
    // Without a mode, the campaign's current progress decides who fights.
    if (!mode)
        mode = ClassicGameMode::GetModeForTimeline(CurrentCampaign().CurrentTimelineIndex(),
                                                   CurrentCampaign().CurrentPlayerAgeIndex(),
                                                   CurrentCampaign().CurrentSelectedEnemyAgeIndex());
    world_->Initialize(std::move(mode), nullptr);
    RunFrames();
    return *world_;
}

LevelWorld& TestBattle::Start(Ref<ABaseGameMode> mode) {
    Build(std::move(mode)).StartGame();
    return *world_;
}

void TestBattle::Close() {
    if (world_) Destroy(Ref(&world_->GetObject()));
    // Lets the old world go before the count is reset, so that an end announced in this frame
    // isn't counted for the next battle.
    RunFrames();
    endGameCount_ = 0;
}

LevelWorld& TestBattle::PlayWith(std::span<const UnitType> army, int seed,
                                 const Action<const LevelWorld&, double>& watch, Ref<ABaseGameMode> mode) {
    return Play(army, seed, watch, std::move(mode), /*answers=*/false);
}

LevelWorld& TestBattle::AnswerWith(std::span<const UnitType> army, int seed,
                                   const Action<const LevelWorld&, double>& watch) {
    return Play(army, seed, watch, nullptr, /*answers=*/true);
}

LevelWorld& TestBattle::Play(std::span<const UnitType> army, int seed, const Action<const LevelWorld&, double>& watch,
                             Ref<ABaseGameMode> mode, bool answers) {
    constexpr double LongestSeconds = 240, ReactionSeconds = 0.2;
    RunToNextPhysicsStep();
    Random::InitState(seed);
    input_.seed(unsigned(seed) * 2654435761u + 1);
    LevelWorld& world = Start(std::move(mode));
    const auto food = Assets::Load<FloatVariable>("battle/variables/food");
    // The army must not be empty. Its first unit opens the battle and the later ones are drawn
    // from it, so a kind that is listed twice comes about twice as often.
    UnitType next = army.front();
    // A battle that reaches the limit is returned unfinished, without an exception, so the caller
    // has to check whether it ended.
    for (double seconds = 0; seconds < LongestSeconds && !world.GameEnded(); seconds += ReactionSeconds) {
        // The army's size serves as the number of kinds that may answer, whatever the army holds.
        if (answers) next = AnswerToTheWave(world, int(army.size())).value_or(next);
        if (food->GetValue() >= float(world.GameMode()->GetUnitCosts().GetValueForUnit(next))) {
            world.SpawnLeftUnit(next);
            // Drawn only after a unit was sent, so that a dear one is saved for and not replaced.
            next = army[std::size_t(Draw(int(army.size())))];
        }
        // Four frames of 0.05 s make up one reaction of 0.2 s, which is also the time the watcher
        // is told.
        for (int frame = 0; frame < 4; ++frame)
            RunFrame(ReactionSeconds / 4);
        if (watch) watch(world, ReactionSeconds);
    }
    return world;
}

TestBattle::Outcome TestBattle::PlayAtRandom(int seed) {
    AddInventory();
    RunToNextPhysicsStep();
    Random::InitState(seed);
    input_.seed(unsigned(seed) * 2654435761u + 1);
    // Comes after the seeding, so that the progress depends on the seed as well.
    ChooseProgress();
    int endedEvents = 0;
    const EventHandler<EventBattleEnded> countEnds = [&](EventBattleEnded) { ++endedEvents; };
    AGame::GlobalEventAggregator()->Register<EventBattleEnded>(countEnds);

    Outcome outcome;
    // Every fifth seed fights in a dungeon, and the others in the campaign.
    Start(seed % 5 == 0 ? ChooseDungeon() : nullptr);
    // A battle that reaches the limit doesn't throw; its end count of 0 turns into a fault below.
    for (; endGameCount_ == 0 && outcome.frames < LongestBattleFrames; ++outcome.frames) {
        FeedInput();
        RunFrames();
        for (const Ref<IAttackTarget>& target : world_->AttackTargets())
            AddTo(outcome.fingerprint, *target);
    }
    // Shots that were in the air still pay. Then the last coins arrive, and a second end would show.
    TimeScale::IsPausedByPauseWindow(false);
    RunUntil([&] { return world_->ProjectileControllers().empty(); }, 5);
    RunSeconds(3.7);
    // The handler refers to a local variable, so it must be gone before this returns.
    AGame::GlobalEventAggregator()->Unregister<EventBattleEnded>(countEnds);

    // The result and the faults are read before Close, which destroys the world and resets the end
    // count.
    outcome.winner = world_->WinningTeam();
    outcome.coins = world_->CollectedCoins().value_or(0);
    outcome.fault = FindFault(endedEvents);
    Close();
    // Inactive units count too, since one that was merely switched off has also been left behind.
    if (Scene::FindComponent<IAttackTarget>(Search::IncludeInactive)) outcome.fault += "A unit outlived its world. ";
    return outcome;
}

void TestBattle::ChooseProgress() {
    CurrentCampaign().CurrentTimelineIndex(Draw(2));
    CurrentCampaign().CurrentPlayerAgeIndex(Draw(3));
    CurrentCampaign().CurrentSelectedEnemyAgeIndex(Draw(3));
    CurrentCampaign().CurrentProductionLevel(Draw(25));
    CurrentCampaign().IsUnit2Unlocked(true);
    CurrentCampaign().IsUnit3Unlocked(true);
    AGame::Service<SpeedupManager>()->UnlockPermSpeedup(SpeedupType::Times4);
    AGame::Service<SpeedupManager>()->CurrentSpeedupType(SpeedupType::Times4);
}

Ref<ABaseGameMode> TestBattle::ChooseDungeon() {
    const auto& dungeons = DungeonDefinitionProvider::Instance()->Definitions();
    const Ref<DungeonDefinition>& dungeon = dungeons[std::size_t(Draw(int(dungeons.size())))];
    return DungeonGameMode::GetModeDungeon(dungeon, Draw(20));
}

void TestBattle::FeedInput() {
    // While paused, nothing else is fed. About one frame in ten lifts the pause, and about one in
    // eight of those then surrenders.
    if (TimeScale::IsPaused()) {
        if (Draw(10) != 0) return;
        TimeScale::IsPausedByPauseWindow(false);
        if (Draw(8) == 0) world_->Surrender();
        return;
    }
    if (Draw(8) == 0) world_->SpawnLeftUnit(UnitType(Draw(3)));
    // The draw comes first, so it is taken whatever state the hero is in. The counter keeps the
    // hero to one appearance in a battle.
    if (Draw(60) == 0 && world_->GameMode()->PlayerUnits().HeroUnlocked &&
        !world_->UnitsSpawnedCounter().contains(UnitType::Hero))
        world_->SpawnLeftUnit(UnitType::Hero);
    if (Draw(120) == 0) UseSkill(*world_, SkillNames[Draw(SkillNames.size())], /*level=*/1 + Draw(5));
    if (Draw(150) == 0) AGame::Service<SpeedupManager>()->CurrentSpeedupType(SpeedupType(Draw(7)));
    // Draws of 0 to 10 give x from -2.5 to 2.5 in steps of 0.5.
    if (Draw(15) == 0) Input::FeedTap(Camera::Main()->WorldToScreenPoint({float(Draw(11)) / 2 - 2.5f, -0.2f, 0}).XY());
    if (Draw(300) == 0) TimeScale::IsPausedByPauseWindow(true);
}

std::string TestBattle::FindFault(int endedEvents) const {
    // Gathers all faults in one text, which stays empty if there are none.
    std::string fault;
    if (endedEvents != 1 || endGameCount_ != 1)
        fault += Format("It ended {0} times, and told its screen {1} times. ", endedEvents, endGameCount_);
    // This holds only after the wait in PlayAtRandom, as a coin still on its way would count as a
    // fault.
    if (Scene::FindComponent<CoinClickHandler>()) fault += "A coin never arrived. ";

    const auto coins = Assets::Load<ABaseCurrencyDefinition>("currencies/coins");
    const auto pocket = world_->LevelWallet()->GetCurrencyPocket<int>(coins);
    const int earned = world_->CurrencyInLevelGained();
    // The stored and the displayed amounts are separate values, and each must have reached what
    // the battle earned.
    if (pocket->Value() != earned || pocket->DisplayValue() != earned)
        fault +=
            Format("Of {0} coins, {1} are stored and {2} shown. ", earned, pocket->Value(), pocket->DisplayValue());
    return fault;
}

} // namespace Entities
