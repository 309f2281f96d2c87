#pragma once
// One battle on the lane. A screen makes it from its template, hands it a game mode, starts it, and destroys it when
// the view event "EndGame" has come up from it; the next battle gets a new one. See docs/game/battle.md.
//
// It owns what belongs to one battle: the food, the waves, the coins, the lists of who stands on the lane, and the
// decision who won. LevelWorldSpawning.cpp puts things on the lane, and LevelWorldCoins.cpp pays for them.

#include "framework/data/variables/Observable.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "game/battle/units/IUnitWorld.h"

#include <map>
#include <memory>

namespace Engine {
class PhysicsLayers;
}

namespace Qorv {
class ABaseCurrencyDefinition;
template <class T> class CurrencyPocketChangeEntry;
class FloatVariable;
class IntVariable;
class IRandom;
class PersistentBoolVariable;
class PooledObjects;
class Wallet;
} // namespace Qorv

namespace Entities {

class ABaseGameMode;
class AUnitController;
class BaseController;
class CoinClickHandler;
class IUnitDefinition;
class SpawnSequencePlayer;

class LevelWorld : public ParentViewBehaviour, public virtual IUnitWorld {
public:
    static constexpr std::string_view END_GAME_EVENT = "EndGame";
    static constexpr std::string_view COIN_DROP_POOL_ID = "COIN_DROP";
    static constexpr std::string_view COIN_COLLECT_FX_POOL_ID = "COIN_COLLECT_FX";
    static constexpr std::string_view COIN_SOUND = "Coins";

    static void Describe(TypeBuilder<LevelWorld>& type);

    // True from StartGame until SetGameEnded.
    static Observable<bool>& IsGameInProgress();

    LevelWorld();
    ~LevelWorld() override;

    // The screen's calls, in their order. Dropped coins fly to the counter.
    void Initialize(Ref<ABaseGameMode> gameMode, Ref<Transform> coinsCounter);
    void StartGame();
    void Surrender();
    void SetGameEnded();

    const Ref<ABaseGameMode>& GameMode() const { return gameMode_; }
    // Started, not paused and not ended.
    bool IsPlaying() const;
    bool GameEnded() const override { return gameEnded_; }
    // 0 until the end.
    int WinningTeam() const { return winningTeam_; }
    float PlayerBaseHP() const;
    float EnemyBaseHP() const;
    int CurrentWave() const;
    int TotalWaves() const;

    // The lane.
    float ArenaLength() const override { return ArenaLength_; }
    void ArenaLength(float length) { ArenaLength_ = length; }
    // How far apart the bases stand, compared with the usual; measured once.
    float ScaleFactor() const override;
    Ref<VisualPresetDefinition> GetTeamPreset(int teamIndex) const override;
    const AttackTargetList& AttackTargets() const override { return attackTargets_; }
    const std::vector<Ref<AUnitController>>& ActiveUnits() const override { return activeUnits_; }
    Ref<Transform> WorldTransform() const override { return WorldTransform_; }
    const std::vector<Ref<AProjectileController>>& ProjectileControllers() const { return projectileControllers_; }
    Event<>& OnAttackTargetsUpdated() { return onAttackTargetsUpdated_; }

    // The player's request: it costs food, and does nothing without enough.
    void SpawnLeftUnit(UnitType unitType) override;
    // These are free.
    void SpawnLeftUnit1() { SpawnFreeLeftUnit(UnitType::Unit1); }
    void SpawnLeftUnit2() { SpawnFreeLeftUnit(UnitType::Unit2); }
    void SpawnLeftUnit3() { SpawnFreeLeftUnit(UnitType::Unit3); }
    void SpawnRightUnit1() { SpawnRightUnit(UnitType::Unit1); }
    void SpawnRightUnit2() { SpawnRightUnit(UnitType::Unit2); }
    void SpawnRightUnit3() { SpawnRightUnit(UnitType::Unit3); }
    Ref<AProjectileController> SpawnProjectile(const Ref<AProjectileController>& projectileTemplate,
                                               const Transform& atPosition) override;
    // Of the player's units.
    const std::map<UnitType, int>& UnitsSpawnedCounter() const { return unitsSpawnedCounter_; }

    // Adds food.
    void AddResourceCurrency(int amount);
    const Ref<Wallet>& LevelWallet() const { return levelWallet_; }
    // Nothing while the wallet has no pocket for coins.
    std::optional<int> CollectedCoins() const;
    const Ref<ABaseCurrencyDefinition>& CoinsCurrency() const { return CoinsCurrencyDefinition_; }
    int CurrencyInLevelGained() const { return currencyInLevelGained_; }
    void RecycleCoin(const Ref<SceneObject>& coin);

protected:
    void OnCreate() override;
    void OnAppPause(bool isPaused) override;
    void OnDestroy() override;

private:
    void SpeedupChangedHandler(float speed);
    void InitializeWaves();
    void InitializePlayerBase();
    void InitializeEnemyBase();
    void ResetFood();
    void AnnounceStart();

    void OnFrame() override;
    void ShowSpawnHintIfDue();
    void HandleWaveFinished() { AnnounceWave(true); }
    void AnnounceWave(bool isActive) const;

    void RegisterAttackTarget(const Ref<IAttackTarget>& target);
    void HandleAttackTargetDestroyed(IAttackTarget& target);
    void UnregisterAttackTarget(IAttackTarget& target);
    void HandleUnitDestroyed(IAttackTarget& target);
    bool AreAllWavesBeaten() const;
    void HandlePlayerBaseHitPointsChanged(IAttackTarget& target, float change);
    void HandleEnemyBaseHitPointsChanged(IAttackTarget& target, float change);
    void HandleBaseHit(IAttackTarget& target);
    void HandleBaseDefeated(IAttackTarget& target);
    void DestroyAllUnitsOfTeam(int team);
    void TriggerGameEnded(int winningTeam, bool instantly);
    void AnnounceEnd() const;
    Routine SendEndGameLater();

    // LevelWorldSpawning.cpp
    bool MaySpawnHero() const;
    void DismissSpawnHint();
    void SpawnFreeLeftUnit(UnitType unitType);
    void SpawnRightUnit(UnitType unitType);
    Ref<AUnitController> SpawnUnit(const IUnitDefinition& unitDefinition, int team, Vector3 atPosition);
    int LayerOf(const AUnitController& unit, int team) const;
    int SpawnCountOf(UnitType unitType) const;
    void HandleProjectileDestroyed(AProjectileController& projectile);

    // LevelWorldCoins.cpp
    void InitializeCoins(Ref<Transform> coinsCounter);
    void PayForKill(IAttackTarget& enemy);
    void PayForBaseDamage(IAttackTarget& base, float change);
    void AddCoinsInternal(int amount);
    CurrencyPocketChangeEntry<int> AddCoinsCurrency(int amount);
    void SpawnCoinDrop(Vector3 position, int reward);
    Routine CoinLifeCycle(Ref<CoinClickHandler> coin);
    void OnCoinClicked(CoinClickHandler& coin);
    Routine ShowCollectEffect(Vector3 position);
    void FlyToCounter(CoinClickHandler& coin);
    Vector2 CounterScreenPoint() const;
    void OnCoinArrived(CoinClickHandler& coin);

    Ref<Transform> BackgroundTransform_;
    Ref<Transform> WorldTransform_;
    Ref<BaseController> LeftBaseController_, RightBaseController_;
    float ReferenceBaseOffset_ = 2.7f;
    float ArenaLength_ = 5;
    Ref<SceneObject> CoinDropTembrel_, CoinCollectFXTembrel_;
    Ref<PhysicsLayers> PhysicsLayers_; // In force for as long as somebody holds it.
    int PlayerLayer_ = 0, PlayerRangedLayer_ = 0, PlayerBoundaryLayer_ = 0;
    int EnemyLayer_ = 0, EnemyRangedLayer_ = 0, EnemyBoundaryLayer_ = 0;
    Ref<VisualPresetDefinition> PlayerTeamPreset_, EnemyTeamPreset_;
    Ref<FloatVariable> LevelResourceVariable_;
    Ref<IntVariable> ResourcesForAdMatchCounter_;
    Ref<PersistentBoolVariable> SpawnHandTutorialVariable_;
    Ref<ABaseCurrencyDefinition> CoinsCurrencyDefinition_;

    Ref<ABaseGameMode> gameMode_;
    std::unique_ptr<SpawnSequencePlayer> spawnSequencePlayer_;
    Ref<IRandom> random_; // Its own, so that no sound or spark changes the course of the battle.
    std::string roundID_;
    mutable std::optional<float> scaleFactor_;
    bool canShowHandTutorial_ = false;
    bool isBattleInProgress_ = false;
    bool gameEnded_ = false;
    int winningTeam_ = Teams::None;
    RoutineHandle pendingEndGame_;

    AttackTargetList attackTargets_;
    std::vector<Ref<AUnitController>> activeUnits_;
    std::vector<Ref<AProjectileController>> projectileControllers_;
    std::map<UnitType, int> unitsSpawnedCounter_;
    int enemiesKilledCounter_ = 0;
    Event<> onAttackTargetsUpdated_;

    Ref<Wallet> levelWallet_;
    int currencyInLevelGained_ = 0;
    Ref<Transform> coinsCounter_;
    Ref<PooledObjects> coinDropPool_, coinCollectFXPool_;
};

} // namespace Entities
