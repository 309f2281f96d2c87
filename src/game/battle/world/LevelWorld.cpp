/*
 * Runs one battle from set-up to result. Initialize takes the game mode and builds the waves, the
 * background and both bases; StartGame opens play, and OnFrame then adds food and moves the waves
 * on while IsPlaying holds. Deaths and hits on the bases arrive as events, and lead to pay and, in
 * the end, to TriggerGameEnded. That sets gameEnded_, which stops the frame work and the counting
 * of kills, and sends END_GAME_EVENT at once or after a delay.
 */
#include "game/battle/world/LevelWorld.h"

#include "engine/physics/PhysicsLayers.h"
#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/data/variables/Variables.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/ui/visuals/VisualPresetBundle.h"
#include "framework/utils/random/RandomSources.h"
#include "game/battle/campaign/GameplayPreset.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/visuals/HitPointsDisplay.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/BaseController.h"
#include "game/battle/world/BaseDefinition.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/BattleId.h"
#include "game/battle/world/LevelManager.h"
#include "game/battle/world/SpawnSequencePlayer.h"
#include "game/battle/world/TimeScale.h"
#include "game/common/camera/CameraShakeController.h"

namespace Entities {
namespace {

// A battle begins this far short of the first unit's price.
constexpr int StartingFoodShortage = 3;
constexpr float BaseHitShakeSeconds = 0.05f;
// Long enough for the base to fall and the last coins to arrive.
constexpr float EndDelaySeconds = 3.5f;
constexpr Vector3 DungeonBaseShift{1, 0, 0};

} // namespace

REGISTER_TYPE(LevelWorld);
// The observable belongs to no single world and outlives them, so a reboot has to dispose of it.
EXECUTE_ON_REBOOT(0, [] { LevelWorld::IsGameInProgress().Dispose(); });

void LevelWorld::Describe(TypeBuilder<LevelWorld>& type) {
    type.Base<ParentViewBehaviour>();
    type.Implements<IUnitWorld>();
    type.Field("BackgroundTransform", &LevelWorld::BackgroundTransform_);
    type.Field("WorldTransform", &LevelWorld::WorldTransform_);
    type.Field("LeftBaseController", &LevelWorld::LeftBaseController_);
    type.Field("RightBaseController", &LevelWorld::RightBaseController_);
    type.Field("ReferenceBaseOffset", &LevelWorld::ReferenceBaseOffset_);
    type.Field("ArenaLength", &LevelWorld::ArenaLength_);
    type.Field("CoinDropTembrel", &LevelWorld::CoinDropTembrel_);
    type.Field("CoinCollectFXTembrel", &LevelWorld::CoinCollectFXTembrel_);
    type.Field("PhysicsLayers", &LevelWorld::PhysicsLayers_);
    type.Field("PlayerLayer", &LevelWorld::PlayerLayer_);
    type.Field("PlayerRangedLayer", &LevelWorld::PlayerRangedLayer_);
    type.Field("PlayerBoundaryLayer", &LevelWorld::PlayerBoundaryLayer_);
    type.Field("EnemyLayer", &LevelWorld::EnemyLayer_);
    type.Field("EnemyRangedLayer", &LevelWorld::EnemyRangedLayer_);
    type.Field("EnemyBoundaryLayer", &LevelWorld::EnemyBoundaryLayer_);
    type.Field("PlayerTeamPreset", &LevelWorld::PlayerTeamPreset_);
    type.Field("EnemyTeamPreset", &LevelWorld::EnemyTeamPreset_);
    // This variable and the next two are required because the code uses them without a null check.
    type.Field("LevelResourceVariable", &LevelWorld::LevelResourceVariable_).Required();
    type.Field("ResourcesForAdMatchCounter", &LevelWorld::ResourcesForAdMatchCounter_).Required();
    type.Field("SpawnHandTutorialVariable", &LevelWorld::SpawnHandTutorialVariable_).Required();
    type.Field("CoinsCurrencyDefinition", &LevelWorld::CoinsCurrencyDefinition_);
    type.Method<&LevelWorld::SpawnLeftUnit1>("SpawnLeftUnit1");
    type.Method<&LevelWorld::SpawnLeftUnit2>("SpawnLeftUnit2");
    type.Method<&LevelWorld::SpawnLeftUnit3>("SpawnLeftUnit3");
}

// Made at the first call, so the order of static initialization can't leave a caller with an
// object that isn't built yet.
Observable<bool>& LevelWorld::IsGameInProgress() {
    static Observable<bool> isGameInProgress;
    return isGameInProgress;
}

LevelWorld::LevelWorld() = default;
// std::unique_ptr can destroy the wave player only where its type is complete, as it is here.
LevelWorld::~LevelWorld() = default;

void LevelWorld::OnCreate() {
    ParentViewBehaviour::OnCreate();
    // Room to start with, not a limit: both lists can grow further.
    attackTargets_.reserve(32);
    projectileControllers_.reserve(16);
    if (const auto speedup = AGame::Service<SpeedupManager>())
        speedup->OnSpeedupChanged().Add(Bind<&LevelWorld::SpeedupChangedHandler>(this));
}

// A video can pay for more speed while something still covers the battle.
void LevelWorld::SpeedupChangedHandler(float speed) {
    if (!TimeScale::IsPaused()) TimeScale::Refresh(speed);
}

void LevelWorld::Initialize(Ref<ABaseGameMode> gameMode, Ref<Transform> coinsCounter) {
    random_ = New<StandaloneOrmunRandom>(Random::Range(0, std::numeric_limits<int>::max()));
    InitializeCoins(std::move(coinsCounter));
    gameMode_ = std::move(gameMode);
    // Comes before the waves, the food and the bases, which all read their numbers from the mode.
    gameMode_->Initialize();
    InitializeWaves();
    ResetFood();
    // Indices count from 0, so only the first age of the first timeline can show the hint.
    canShowHandTutorial_ =
        CurrentCampaign().CurrentTimelineIndex() == 0 && CurrentCampaign().CurrentPlayerAgeIndex() == 0;

    Instantiate(gameMode_->Background(), BackgroundTransform_);
    InitializePlayerBase();
    InitializeEnemyBase();
    // Only now, so that filling the bases up pays and shakes nothing.
    LeftBaseController_->OnHitPointsChange().Add(Bind<&LevelWorld::HandlePlayerBaseHitPointsChanged>(this));
    RightBaseController_->OnHitPointsChange().Add(Bind<&LevelWorld::HandleEnemyBaseHitPointsChanged>(this));
}

void LevelWorld::InitializeWaves() {
    using enum SpawnSequencePlayer::Ending;
    const auto rules = GameplayDefinition::Instance();
    // The last wave repeats only if there are rules and they ask for it; without rules the waves
    // stop. Units that fall due go to SpawnRightUnit.
    spawnSequencePlayer_ = std::make_unique<SpawnSequencePlayer>(
        gameMode_->SpawnSequence()->SequenceEntries(), rules && rules->RepeatLastWave() ? RepeatLastWave : Stop,
        Bind<&LevelWorld::SpawnRightUnit>(this));
    spawnSequencePlayer_->WaveFinishedSignal().AddListener(Bind<&LevelWorld::HandleWaveFinished>(this));
}

void LevelWorld::ResetFood() {
    // With a first unit that costs 10, the battle opens with 7 food.
    LevelResourceVariable_->SetValue(float(gameMode_->GetUnitCosts().Unit1Cost - StartingFoodShortage));
}

void LevelWorld::InitializePlayerBase() {
    const Ref<PlayerBasePreset>& preset = gameMode_->PlayerBase();
    LeftBaseController_->Initialize(preset, PlayerBoundaryLayer_);
    LeftBaseController_->CreateGraphic(preset->GetBaseDefinition()->GraphicTembrel(), BaseController::Facing::Right);
    RegisterAttackTarget(LeftBaseController_);
    // Until the battle starts, a full base shows no hit points; StartGame turns this off.
    LeftBaseController_->GetHitPointsDisplay()->HideWhenFullHitPoints(true);
}

void LevelWorld::InitializeEnemyBase() {
    const Ref<EnemyBasePreset>& preset = gameMode_->EnemyBase();
    RightBaseController_->Initialize(preset, EnemyBoundaryLayer_);
    RightBaseController_->CreateGraphic(preset->GetBaseDefinition()->GraphicTembrel(), BaseController::Facing::Left);
    RegisterAttackTarget(RightBaseController_);
    RightBaseController_->GetHitPointsDisplay()->HideWhenFullHitPoints(true);
    // A dungeon's enemy base stays registered as the place where units come out, but is concealed
    // and moved by 1 along x, say from 8 to 9.
    if (!gameMode_->IsDungeon()) return;
    RightBaseController_->Conceal();
    RightBaseController_->GetTransform().Position(RightBaseController_->GetPosition() + DungeonBaseShift);
}

// Needs Initialize to have run. The battle is marked as in progress, and the LevelManager told,
// before the two announcements, so that their listeners find it running.
void LevelWorld::StartGame() {
    // Counted per battle: AnnounceEnd reports it as FoodForAdAmount.
    ResourcesForAdMatchCounter_->SetValue(0);
    LeftBaseController_->GetHitPointsDisplay()->HideWhenFullHitPoints(false);
    RightBaseController_->GetHitPointsDisplay()->HideWhenFullHitPoints(false);
    // Worked out again, in case the first unit's price has changed since Initialize.
    ResetFood();
    // The player may have become stronger since the set-up.
    LeftBaseController_->ResetHitPoints();

    isBattleInProgress_ = true;
    AGame::Service<LevelManager>()->StartLevel();
    IsGameInProgress().Value(true);
    TimeScale::Reset();
    TimeScale::Refresh();

    AnnounceStart();
    AnnounceWave(true);
}

// Also makes roundID_, which AnnounceEnd sends again, so that the start and the end of a battle
// can be matched. A dungeon battle fills in the dungeon's fields and leaves EnemyAge at -1; a
// campaign battle does the reverse.
void LevelWorld::AnnounceStart() {
    EventBattleStarted event{.Unit02Unlocked = gameMode_->PlayerUnits().Unit02Unlocked,
                             .Unit03Unlocked = gameMode_->PlayerUnits().Unit03Unlocked};
    if (const auto dungeon = gameMode_->Dungeon()) {
        roundID_ = BattleId(dungeon->DungeonId, dungeon->LevelIndex).RoundUniqueID();
        event.DungeonId = dungeon->DungeonId;
        event.DungeonLevel = dungeon->LevelIndex;
        event.DungeonEntryVideoWatched = dungeon->EntryUsedAd;
    } else {
        const GameplayPreset& campaign = CurrentCampaign();
        event.EnemyAge = campaign.CurrentSelectedEnemyAgeIndex();
        roundID_ =
            BattleId(campaign.CurrentTimelineIndex(), campaign.CurrentPlayerAgeIndex(), event.EnemyAge).RoundUniqueID();
    }
    event.BattleId = roundID_;
    AGame::GlobalEventAggregator()->Trigger(event);
}

void LevelWorld::OnFrame() {
    if (!IsPlaying()) return;
    // Production is per second: half a second at 2 adds 1 food. The hint is checked afterwards,
    // and so sees this frame's food.
    LevelResourceVariable_->SetValue(LevelResourceVariable_->GetValue() +
                                     Time::DeltaTime() * gameMode_->PlayerFoodProduction());
    ShowSpawnHintIfDue();
    spawnSequencePlayer_->RemoveDeltaTime(Time::DeltaTime());
}

void LevelWorld::ShowSpawnHintIfDue() {
    // A variable that is already set holds the hint back without using it up.
    if (!canShowHandTutorial_ || SpawnHandTutorialVariable_->GetValue()) return;
    // Strictly more than the price: at a cost of 10, exactly 10 food is not yet enough.
    if (LevelResourceVariable_->GetValue() <= float(gameMode_->GetUnitCosts().Unit1Cost)) return;
    // Cleared before the event goes out, so the hint is raised once at most after each Initialize.
    canShowHandTutorial_ = false;
    AGame::GlobalEventAggregator()->Trigger(SpawnUnitTutorialEvent{.Enabled = true});
}

void LevelWorld::AnnounceWave(bool isActive) const {
    AGame::GlobalEventAggregator()->Trigger(
        EventBattleWaveChanged{.IsActive = isActive, .WaveNumber = CurrentWave(), .TotalWaveCount = TotalWaves()});
}

// The list keeps a reference to the target until its OnDestroyed event. It doesn't look for
// duplicates, so a target should be registered once.
void LevelWorld::RegisterAttackTarget(const Ref<IAttackTarget>& target) {
    target->OnDestroyed().Add(Bind<&LevelWorld::HandleAttackTargetDestroyed>(this));
    attackTargets_.push_back(target);
}

void LevelWorld::HandleAttackTargetDestroyed(IAttackTarget& target) {
    // The target leaves the list first, so listeners that then go through the list no longer find
    // it.
    UnregisterAttackTarget(target);
    onAttackTargetsUpdated_.Invoke();
}

// Doesn't ask which base the target is, or whether it is one: both handlers are taken off in any
// case.
void LevelWorld::UnregisterAttackTarget(IAttackTarget& target) {
    target.OnHitPointsChange().Remove(Bind<&LevelWorld::HandlePlayerBaseHitPointsChanged>(this));
    target.OnHitPointsChange().Remove(Bind<&LevelWorld::HandleEnemyBaseHitPointsChanged>(this));
    std::erase_if(attackTargets_, [&](const Ref<IAttackTarget>& listed) { return listed.Get() == &target; });
}

// Once the battle has ended, a death changes neither the counters nor activeUnits_.
void LevelWorld::HandleUnitDestroyed(IAttackTarget& target) {
    if (gameEnded_) return;
    // Must come before the wave check below, or the last enemy would still count as standing and a
    // dungeon could not be won by its death.
    std::erase_if(activeUnits_, [&](const Ref<AUnitController>& unit) { return unit.Get() == &target; });
    // One that still has hit points was taken off the lane, as when the screen goes away in mid-battle.
    if (target.Team() != Teams::Enemy || target.HitPoints() > 0) return;

    AGame::GlobalEventAggregator()->Trigger(UnitKilledEvent{});
    ++enemiesKilledCounter_;
    // Paid before the battle can end, because the closing event reports the coins gained.
    PayForKill(target);
    // Only a dungeon is won by beating the waves; in the campaign a base has to fall.
    if (gameMode_->IsDungeon() && AreAllWavesBeaten()) TriggerGameEnded(Teams::Player, false);
}

// Both halves are needed: the lane can be empty between two waves, and enemies can still stand
// after the last one has spawned.
bool LevelWorld::AreAllWavesBeaten() const {
    return spawnSequencePlayer_->IsAllSpawned() &&
           std::ranges::none_of(activeUnits_, [](const auto& unit) { return unit->Team() == Teams::Enemy; });
}

// Gains are passed over, because StartGame refills this base when the handler is already attached.
void LevelWorld::HandlePlayerBaseHitPointsChanged(IAttackTarget& target, float change) {
    if (change < 0) HandleBaseHit(target);
}

// Pay comes first, so that the blow that fells the base is paid for before the end is announced.
// Unlike for the player's base, changes of either sign go on to HandleBaseHit.
void LevelWorld::HandleEnemyBaseHitPointsChanged(IAttackTarget& target, float change) {
    PayForBaseDamage(target, change);
    HandleBaseHit(target);
}

void LevelWorld::HandleBaseHit(IAttackTarget& target) {
    if (target.HitPoints() <= 0) HandleBaseDefeated(target);
    if (const auto camera = AGame::Service<CameraShakeController>()) camera->Shake(BaseHitShakeSeconds);
}

void LevelWorld::HandleBaseDefeated(IAttackTarget& target) {
    // Further hits on a fallen base stop here.
    if (gameEnded_) return;
    DestroyAllUnitsOfTeam(target.Team());
    TriggerGameEnded(target.Team() == Teams::Player ? Teams::Enemy : Teams::Player, false);
}

// They fall later in the frame, after the end, and so count and pay nothing.
void LevelWorld::DestroyAllUnitsOfTeam(int team) {
    // Goes through a copy, newest unit first, because erasing from activeUnits_ during the loop
    // would invalidate its iterators. Each unit takes just what it has left: 37 hit points, 37
    // damage.
    for (const Ref<AUnitController>& unit : std::vector(activeUnits_.rbegin(), activeUnits_.rend()))
        if (unit->Team() == team) unit->DealDamage(unit->HitPoints());
}

// The enemy wins, and the screen hears of it at once, since there is no falling base to wait for.
void LevelWorld::Surrender() {
    TriggerGameEnded(Teams::Enemy, true);
}

// The first call decides the battle; later ones return, even if they name another winner. Winner
// and flag are set before units and listeners are told, so a call that leads back here finds the
// battle over.
void LevelWorld::TriggerGameEnded(int winningTeam, bool instantly) {
    if (gameEnded_) return;
    winningTeam_ = winningTeam;
    gameEnded_ = true;
    for (const Ref<AUnitController>& unit : activeUnits_)
        unit->SetWonState();

    AnnounceWave(false);
    AnnounceEnd();
    if (instantly)
        SendGameEvent(END_GAME_EVENT, Ref(this));
    else
        pendingEndGame_ = StartRoutine(SendEndGameLater());
}

void LevelWorld::AnnounceEnd() const {
    // For EnemyWavesKilled, the index of the current wave equals the number of waves before it: at
    // index 2 of 5, it is 2. Once all have spawned it is 5, even if some of their units still
    // stand.
    const SpawnSequencePlayer& waves = *spawnSequencePlayer_;
    EventBattleEnded event{
        .BattleId = roundID_,
        .Unit01CreatedCount = SpawnCountOf(UnitType::Unit1),
        .Unit02CreatedCount = SpawnCountOf(UnitType::Unit2),
        .Unit03CreatedCount = SpawnCountOf(UnitType::Unit3),
        .HeroCreatedCount = SpawnCountOf(UnitType::Hero),
        .Won = winningTeam_ == Teams::Player,
        .PlayerBaseHP = Numbers::RoundToInt(PlayerBaseHP()),
        .EnemyBaseHP = Numbers::RoundToInt(EnemyBaseHP()),
        .FoodCooldown = gameMode_->PlayerFoodProduction(),
        .EnemiesKilled = enemiesKilledCounter_,
        .EnemyWavesKilled = waves.IsAllSpawned() ? waves.WaveCount() : waves.CurrentSequenceIndex(),
        .FoodForAdAmount = ResourcesForAdMatchCounter_->GetValue(),
        .CoinsGained = currencyInLevelGained_,
    };
    if (const auto dungeon = gameMode_->Dungeon()) {
        event.DungeonId = dungeon->DungeonId;
        event.DungeonLevel = dungeon->LevelIndex;
    } else {
        event.EnemyAge = CurrentCampaign().CurrentSelectedEnemyAgeIndex();
    }
    AGame::GlobalEventAggregator()->Trigger(event);
}

// The routine is kept in pendingEndGame_, so that OnAppPause can cut the wait short.
Routine LevelWorld::SendEndGameLater() {
    co_await Wait::Seconds(EndDelaySeconds);
    SendGameEvent(END_GAME_EVENT, Ref(this));
}

// A game in the background may never come back, and only the screen records who has won.
void LevelWorld::OnAppPause(bool isPaused) {
    if (!isPaused || !pendingEndGame_.IsRunning()) return;
    // Stopped first, or the event would go out a second time when the wait ran out.
    pendingEndGame_.Stop();
    SendGameEvent(END_GAME_EVENT, Ref(this));
}

// Names no winner and announces nothing, unlike TriggerGameEnded. It lowers the global flag that
// StartGame raised, which TriggerGameEnded leaves alone.
void LevelWorld::SetGameEnded() {
    gameEnded_ = true;
    IsGameInProgress().Value(false);
}

void LevelWorld::OnDestroy() {
    ParentViewBehaviour::OnDestroy();
    // The manager may outlive this world, and a binding left behind would then call a destroyed
    // object.
    if (const auto speedup = AGame::Service<SpeedupManager>())
        speedup->OnSpeedupChanged().Remove(Bind<&LevelWorld::SpeedupChangedHandler>(this));
    // There is no mode if the world goes away before Initialize.
    if (gameMode_) gameMode_->Clear();
    attackTargets_.clear();
    projectileControllers_.clear();
    isBattleInProgress_ = false;
    // Signals nothing if no level is being played, because FinishLevel checks its own flag.
    if (const auto levels = AGame::Service<LevelManager>()) levels->FinishLevel();
}

// False before StartGame, during a pause and from the end on; food, hint and waves stand still for
// as long.
bool LevelWorld::IsPlaying() const {
    return isBattleInProgress_ && !TimeScale::IsPaused() && !gameEnded_;
}

float LevelWorld::PlayerBaseHP() const {
    return LeftBaseController_->HitPoints();
}

float LevelWorld::EnemyBaseHP() const {
    return RightBaseController_->HitPoints();
}

// Turns an index from 0 into a number from 1. An index of -1 becomes 0, which
// EventBattleWaveChanged uses when there is no numbered wave.
int LevelWorld::CurrentWave() const {
    return spawnSequencePlayer_->CurrentSequenceIndex() + 1;
}

int LevelWorld::TotalWaves() const {
    return spawnSequencePlayer_->WaveCount();
}

// Worked out at the first call and then kept, so moving a base later doesn't change it. Bases 12
// apart with a reference offset of 5 give 6 / 5 = 1.2. The offset must not be 0.
float LevelWorld::ScaleFactor() const {
    if (!scaleFactor_) {
        const float distance = Distance(LeftBaseController_->GetPosition(), RightBaseController_->GetPosition());
        scaleFactor_ = distance * 0.5f / ReferenceBaseOffset_;
    }
    return *scaleFactor_;
}

// Callers may pass a bool that says whether the side is the enemy's, as GateView and Sentry do:
// false becomes 0 and true 1. Other indices give null.
Ref<VisualPresetDefinition> LevelWorld::GetTeamPreset(int teamIndex) const {
    if (teamIndex == 0) return PlayerTeamPreset_;
    return teamIndex == 1 ? EnemyTeamPreset_ : nullptr;
}

// Food keeps its fraction: 4.6 and 5 more make 9.6.
void LevelWorld::AddResourceCurrency(int amount) {
    LevelResourceVariable_->SetValue(LevelResourceVariable_->GetValue() + float(amount));
}

} // namespace Entities
