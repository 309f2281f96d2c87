#pragma once
// Where the player stands in the campaign, and what that costs and yields: the saved progress, read through the tables
// of the GameplayDefinition. The ProgressManager hands it out.
//
// Setters check nothing. Each has the progress saved at the end of the frame and signals even if nothing has changed.

#include "framework/currency/CurrencyTypes.h"
#include "framework/persistence/storage/DirtyFlag.h"
#include "game/battle/campaign/GameplayDefinition.h"

namespace Qorv {
class FloatVariable;
class IntVariable;
class PersistentIntVariable;
} // namespace Qorv

namespace Entities {

class EnemyUnitPreset;
class FloatAttributeDefinition;
struct GameProgressData;
class GameProgressVariable;
class IUnitDefinition;
class PlayerUnitPreset;
class UnitFactory;

class GameplayPreset : public EnhancedOstrel {
public:
    static void Describe(TypeBuilder<GameplayPreset>& type);

    void Initialize();
    void Save(DirtyFlag flag);
    void ResetProgress();
    const Ref<GameplayDefinition>& Definition() const { return GameplayDefinition_; }

    // Timelines and ages.
    int CurrentTimelineIndex() const;
    void CurrentTimelineIndex(int index);
    int CurrentPlayerAgeIndex() const;
    void CurrentPlayerAgeIndex(int index);
    int CurrentUnlockedEnemyAgeIndex() const;
    void CurrentUnlockedEnemyAgeIndex(int index);
    int CurrentSelectedEnemyAgeIndex() const;
    void CurrentSelectedEnemyAgeIndex(int index);
    Signal<>& OnTimelineChanged() { return onTimelineChanged_; }
    Signal<>& OnAgeChanged() { return onAgeChanged_; }
    Signal<>& OnUnlockedEnemyAgeChanged() { return onUnlockedEnemyAgeChanged_; }
    Ref<TimelineDefinition> CurrentTimeline() const;
    Ref<AgeDefinition> CurrentPlayerAge() const;
    Ref<AgeDefinition> CurrentEnemyAge() const;
    bool IsInLastAge() const;
    // From the last age, once its enemy is beaten.
    bool CanTravel() const;
    // After the last, the first of the next timeline.
    Ref<AgeDefinition> NextPlayerAge() const;
    // Over all timelines.
    int AgesCompleted() const;

    // Evolving. False in the last age, from which the player travels instead.
    bool TryGetEvolutionPrice(int& price) const;
    bool TryGetEvolutionCurrency(Ref<CurrencyAmount<int>>& amount) const;
    // Always true: the last age has a price that only serves to measure rewards.
    bool TryGetEvolutionPriceForReward(int& price) const;
    float CoinTimelineCostMultiplier() const { return CoinTimelineCostMultiplier_; }

    // Food. Production is per second.
    int CurrentProductionLevel() const;
    void CurrentProductionLevel(int level);
    float CurrentBaseProduction() const;
    int CurrentExtraFoodGain() const;
    int CurrentProductionUpgradePrice() const;
    Ref<CurrencyAmount<int>> CurrentProductionUpgradeCurrency() const;
    // To the food of the running battle.
    void AddResourceCurrency(int amount);

    // Bases.
    int CurrentBaseLevel() const;
    void CurrentBaseLevel(int level);
    int GetPlayerBaseHitPointsForAge(int ageIndex) const;
    float CurrentPlayerBaseHitpoints() const;
    int CurrentEnemyBaseHitPoints() const;
    int CurrentBaseUpgradePrice() const;
    Ref<CurrencyAmount<int>> CurrentBaseUpgradeCurrency() const;

    // Units. Without a definition there is no preset.
    bool IsUnit2Unlocked() const;
    void IsUnit2Unlocked(bool isUnlocked);
    bool IsUnit3Unlocked() const;
    void IsUnit3Unlocked(bool isUnlocked);
    UnitCosts CurrentUnitSpawnCosts() const;
    UnitCosts CurrentUnitUnlockCosts() const;
    const Ref<Entities::UnitFactory>& UnitFactory() const { return UnitFactory_; }
    Ref<PlayerUnitPreset> GetPlayerUnitPreset(const Ref<IUnitDefinition>& definition, const UnitStats& stats) const;
    Ref<EnemyUnitPreset> GetEnemyUnitPreset(const Ref<IUnitDefinition>& definition, const UnitStats& stats,
                                            int killReward, float hpAndDmgMultiplier) const;

    // What the player has ever done.
    bool UpgradePerformed() const;
    void UpgradePerformed(bool wasPerformed);
    int GamesPlayedCount() const;
    void GamesPlayedCount(int count);
    const Ref<PersistentIntVariable>& GamesPlayedCountVariable() const { return GamesPlayedVariable_; }

protected:
    void PlayModeStarted() override;

private:
    // The defaults hold while there is no attributes service.
    struct HeroAttributes {
        float HitPointsMultiplier = 1, DamageMultiplier = 1, Range = 0, MovementSpeed = 1;
    };

    // Not to be kept: a reset, a reboot or a downloaded save replaces it.
    GameProgressData& Progress() const;
    template <class T> void Store(T GameProgressData::*field, T value);
    Ref<CurrencyAmount<int>> Coins(int amount) const;
    Ref<PlayerUnitPreset> GetHeroPreset(const Ref<IUnitDefinition>& hero, const UnitStats& bareStats) const;
    HeroAttributes ReadHeroAttributes(const IUnitDefinition& hero) const;

    Ref<Entities::UnitFactory> UnitFactory_;
    Ref<GameProgressVariable> GameProgressVariable_;
    Ref<GameplayDefinition> GameplayDefinition_;
    Ref<FloatVariable> LevelResourceVariable_;
    CurrencyRef CoinCurrency_;
    Ref<PersistentIntVariable> GamesPlayedVariable_;
    float CoinTimelineCostMultiplier_ = 0;
    Ref<FloatAttributeDefinition> StartingHeroHpAttribute_, StartingHeroDamageAttribute_; // These are factors.
    Ref<FloatAttributeDefinition> RangeAttribute_, MovementSpeedAttribute_; // These replace the hero's own.
    Ref<IntVariable> CurrentTimelineIndexVariable_;

    Signal<> onTimelineChanged_;
    Signal<> onAgeChanged_;
    Signal<> onUnlockedEnemyAgeChanged_;
};

} // namespace Entities
