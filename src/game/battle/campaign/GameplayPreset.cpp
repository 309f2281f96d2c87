/*
 * Applies the balance of the GameplayDefinition to the place where the player stands. Getters read
 * the saved progress and look up the tables at that timeline and age on each call, so a change
 * shows at once. Setters of the progress write one field through Store, which marks it for saving,
 * and some of them then notify listeners. The timeline index is also copied into a variable of its
 * own, which the setter and Initialize keep in step. Battles get their unit presets here, with the
 * hero's attributes already worked in.
 */
#include "game/battle/campaign/GameplayPreset.h"

#include "framework/core/game/AGame.h"
#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/data/variables/Variables.h"
#include "framework/inventory/stats/IAttributesManager.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/utils/collections/CollectionUtils.h"
#include "game/battle/campaign/GameProgress.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/UnitFactory.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/common/GameEvents.h"
#include "game/inventory/AttributeDefinition.h"

namespace Entities {

REGISTER_TYPE(GameplayPreset);

void GameplayPreset::Describe(TypeBuilder<GameplayPreset>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("UnitFactory", &GameplayPreset::UnitFactory_);
    type.Field("GameProgressVariable", &GameplayPreset::GameProgressVariable_).Required();
    type.Field("GameplayDefinition", &GameplayPreset::GameplayDefinition_);
    type.Field("LevelResourceVariable", &GameplayPreset::LevelResourceVariable_).Required();
    type.Field("CoinCurrency", &GameplayPreset::CoinCurrency_);
    type.Field("GamesPlayedVariable", &GameplayPreset::GamesPlayedVariable_).Required();
    type.Field("CoinTimelineCostMultiplier", &GameplayPreset::CoinTimelineCostMultiplier_).Saved("coinTmlCostMult");
    type.Field("StartingHeroHpAttribute", &GameplayPreset::StartingHeroHpAttribute_);
    type.Field("StartingHeroDamageAttribute", &GameplayPreset::StartingHeroDamageAttribute_);
    type.Field("RangeAttribute", &GameplayPreset::RangeAttribute_);
    type.Field("MovementSpeedAttribute", &GameplayPreset::MovementSpeedAttribute_);
    type.Field("CurrentTimelineIndexVariable", &GameplayPreset::CurrentTimelineIndexVariable_).Required();
}

// Listeners registered before this call hear nothing more from these three events. The global
// event aggregator is not touched.
void GameplayPreset::PlayModeStarted() {
    onTimelineChanged_.RemoveAllListeners();
    onAgeChanged_.RemoveAllListeners();
    onUnlockedEnemyAgeChanged_.RemoveAllListeners();
}

// Brings the separate variable in line with the saved timeline. It dispatches none of the preset's
// own events.
void GameplayPreset::Initialize() {
    CurrentTimelineIndexVariable_->SetValue(CurrentTimelineIndex());
}

void GameplayPreset::Save(DirtyFlag flag) {
    GameProgressVariable_->SetDirty(flag);
}

// The whole progress is replaced, so the timeline variable must be copied again or it would keep
// the old index. The preset's own timeline and age events are not dispatched, and the count of
// games played stays, as it lives in another variable.
void GameplayPreset::ResetProgress() {
    GameProgressVariable_->WriteDefaultValues();
    Initialize();
}

// Refers into the object that the variable holds at the moment. Don't keep the reference across
// ResetProgress, which puts another object there.
GameProgressData& GameplayPreset::Progress() const {
    return *GameProgressVariable_->GetValue();
}

// Writes into the progress in place, so the variable's SetValue is not involved and the change
// must be marked for saving here. The value is taken as it is, without a range check.
template <class T> void GameplayPreset::Store(T GameProgressData::*field, T value) {
    Progress().*field = value;
    Save(DirtyFlag::OnEndOfFrame);
}

Ref<CurrencyAmount<int>> GameplayPreset::Coins(int amount) const {
    return New<CurrencyAmountInt>(CoinCurrency_, amount);
}

int GameplayPreset::CurrentTimelineIndex() const {
    return Progress().Timeline;
}

// Listeners come last, so that they find the new index in both the variable and the progress. They
// are called even if the index is the same as before, and the ages are left for the caller to set.
void GameplayPreset::CurrentTimelineIndex(int index) {
    CurrentTimelineIndexVariable_->SetValue(index);
    Store(&GameProgressData::Timeline, index);
    onTimelineChanged_.Dispatch();
    AGame::GlobalEventAggregator()->Trigger(EventTimelineChanged{});
}

int GameplayPreset::CurrentPlayerAgeIndex() const {
    return Progress().PlayerAge;
}

void GameplayPreset::CurrentPlayerAgeIndex(int index) {
    Store(&GameProgressData::PlayerAge, index);
    onAgeChanged_.Dispatch();
}

int GameplayPreset::CurrentUnlockedEnemyAgeIndex() const {
    return Progress().UnlockedEnemyAge;
}

void GameplayPreset::CurrentUnlockedEnemyAgeIndex(int index) {
    Store(&GameProgressData::UnlockedEnemyAge, index);
    onUnlockedEnemyAgeChanged_.Dispatch();
}

int GameplayPreset::CurrentSelectedEnemyAgeIndex() const {
    return Progress().SelectedEnemyAge;
}

// Dispatches no event, and doesn't compare the index with the unlocked one.
void GameplayPreset::CurrentSelectedEnemyAgeIndex(int index) {
    Store(&GameProgressData::SelectedEnemyAge, index);
}

Ref<TimelineDefinition> GameplayPreset::CurrentTimeline() const {
    return Definition()->GetTimeline(CurrentTimelineIndex());
}

Ref<AgeDefinition> GameplayPreset::CurrentPlayerAge() const {
    return Definition()->GetAgeInTimeline(CurrentPlayerAgeIndex(), CurrentTimelineIndex());
}

// The enemy is taken from the player's own timeline; only the age is chosen separately.
Ref<AgeDefinition> GameplayPreset::CurrentEnemyAge() const {
    return Definition()->GetAgeInTimeline(CurrentSelectedEnemyAgeIndex(), CurrentTimelineIndex());
}

// An index past the end counts as the last age too. The current timeline must not be null.
bool GameplayPreset::IsInLastAge() const {
    return CurrentPlayerAgeIndex() >= CurrentTimeline()->AgeCount() - 1;
}

bool GameplayPreset::CanTravel() const {
    const int ageCount = CurrentTimeline()->AgeCount();
    // With 6 ages the player must be at index 5 and the unlocked enemy age at 6, one past the last
    // index. Unlocking the last enemy age, 5, is not enough.
    return CurrentPlayerAgeIndex() + 1 == ageCount && CurrentUnlockedEnemyAgeIndex() >= ageCount;
}

Ref<AgeDefinition> GameplayPreset::NextPlayerAge() const {
    // After the last age comes the first of the next timeline, and GetTimeline wraps, so the last
    // timeline leads back to the first.
    if (IsInLastAge()) return Definition()->GetAgeInTimeline(0, CurrentTimelineIndex() + 1);
    return CurrentTimeline()->GetAge(CurrentPlayerAgeIndex() + 1);
}

// Adds up the ages of all earlier timelines, with null ones counting for nothing. The index wraps
// in the lookup but not in the loop, so repeated timelines count again: with 2, no and 6 ages,
// timeline 3 at age 1 gives 1 + 2 + 0 + 6 = 9.
int GameplayPreset::AgesCompleted() const {
    int ages = CurrentPlayerAgeIndex();
    for (int index = 0; index < CurrentTimelineIndex(); ++index)
        if (const Ref<TimelineDefinition> timeline = Definition()->GetTimeline(index)) ages += timeline->AgeCount();
    return ages;
}

bool GameplayPreset::TryGetEvolutionPrice(int& price) const {
    const std::vector<int>& costs = Definition()->EvolutionCosts();
    const int age = CurrentPlayerAgeIndex();
    // The comparison below is signed, so a negative age would pass it and read before the start of
    // the list.
    if (age < 0) throw ArgumentOutOfRangeException("The player's age is negative.");
    const bool canEvolve = age < std::ssize(costs);
    // With the five default costs, age 4 gives 10,000,000, and age 5 gives 0 and false.
    price = canEvolve ? costs[age] : 0;
    return canEvolve;
}

bool GameplayPreset::TryGetEvolutionCurrency(Ref<CurrencyAmount<int>>& amount) const {
    int price = 0;
    // The amount is cleared when there is no price, so a caller never keeps an old one.
    amount = TryGetEvolutionPrice(price) ? Coins(price) : nullptr;
    return static_cast<bool>(amount);
}

bool GameplayPreset::TryGetEvolutionPriceForReward(int& price) const {
    // Replaces the 0 left for the last age, so rewards have a price to measure by at any age from
    // 0 up. The result is true in both cases.
    if (!TryGetEvolutionPrice(price)) price = Definition()->LastEvoCost();
    return true;
}

int GameplayPreset::CurrentProductionLevel() const {
    return Progress().ProductionLevel;
}

void GameplayPreset::CurrentProductionLevel(int level) {
    Store(&GameProgressData::ProductionLevel, level);
}

float GameplayPreset::CurrentBaseProduction() const {
    return Definition()->ProductionUpgrades().GetProductionAtLevel(CurrentProductionLevel());
}

int GameplayPreset::CurrentExtraFoodGain() const {
    // Two production levels are worth one food, so level 6 gives 3.
    return Numbers::RoundToInt(static_cast<float>(CurrentProductionLevel()) * 0.5f);
}

int GameplayPreset::CurrentProductionUpgradePrice() const {
    // Asks the curve at the level already reached, so a player at level 0 pays its first price for
    // the next upgrade.
    return Definition()->ProductionUpgrades().GetPriceAtLevel(CurrentProductionLevel());
}

Ref<CurrencyAmount<int>> GameplayPreset::CurrentProductionUpgradeCurrency() const {
    return Coins(CurrentProductionUpgradePrice());
}

void GameplayPreset::AddResourceCurrency(int amount) {
    // A negative amount takes away, and nothing here stops the sum at zero.
    LevelResourceVariable_->SetValue(LevelResourceVariable_->GetValue() + static_cast<float>(amount));
}

int GameplayPreset::CurrentBaseLevel() const {
    return Progress().BaseLevel;
}

void GameplayPreset::CurrentBaseLevel(int level) {
    Store(&GameProgressData::BaseLevel, level);
}

// Only the timeline is the current one, so the hit points of an age other than the player's can be
// asked for too.
int GameplayPreset::GetPlayerBaseHitPointsForAge(int ageIndex) const {
    return Definition()->GetPlayerBaseHp(CurrentTimelineIndex(), ageIndex);
}

float GameplayPreset::CurrentPlayerBaseHitpoints() const {
    // The age and timeline set the starting hit points, and the base level then raises them.
    const int beforeUpgrades = GetPlayerBaseHitPointsForAge(CurrentPlayerAgeIndex());
    return static_cast<float>(Definition()->BaseUpgrades().GetHitPointsAtLevel(beforeUpgrades, CurrentBaseLevel()));
}

int GameplayPreset::CurrentEnemyBaseHitPoints() const {
    // The player's base level has no part in this; the selected enemy age decides.
    return Definition()->GetEnemyBaseHp(CurrentTimelineIndex(), CurrentSelectedEnemyAgeIndex());
}

int GameplayPreset::CurrentBaseUpgradePrice() const {
    return Definition()->BaseUpgrades().GetPriceAtLevel(CurrentBaseLevel());
}

Ref<CurrencyAmount<int>> GameplayPreset::CurrentBaseUpgradeCurrency() const {
    return Coins(CurrentBaseUpgradePrice());
}

bool GameplayPreset::IsUnit2Unlocked() const {
    return Progress().Unit2Unlocked;
}

// No event tells of the unlock, so whoever shows it must ask again.
void GameplayPreset::IsUnit2Unlocked(bool isUnlocked) {
    Store(&GameProgressData::Unit2Unlocked, isUnlocked);
}

bool GameplayPreset::IsUnit3Unlocked() const {
    return Progress().Unit3Unlocked;
}

void GameplayPreset::IsUnit3Unlocked(bool isUnlocked) {
    Store(&GameProgressData::Unit3Unlocked, isUnlocked);
}

UnitCosts GameplayPreset::CurrentUnitSpawnCosts() const {
    // Ages past the last row take that row.
    return CollectionUtils::GetClamp(Definition()->UnitSpawnCosts(), CurrentPlayerAgeIndex());
}

UnitCosts GameplayPreset::CurrentUnitUnlockCosts() const {
    const UnitCosts costs = CollectionUtils::GetClamp(Definition()->UnitUnlockCosts(), CurrentPlayerAgeIndex());
    // The first timeline pays the prices of the table as they stand.
    if (CurrentTimelineIndex() < 1) return costs;
    // The index is not wrapped here, so prices go on growing when the timelines repeat. In
    // timeline 2 at age 1, {0, 1200, 3200} times 1.03 squared gives {0, 1273, 3395}.
    return costs.GetMultiplied(Compound(Definition()->UnitUnlockPriceMultiplierPerTimeline(), CurrentTimelineIndex()));
}

Ref<PlayerUnitPreset> GameplayPreset::GetPlayerUnitPreset(const Ref<IUnitDefinition>& definition,
                                                          const UnitStats& stats) const {
    if (!definition) return nullptr;
    // Must come before the other cases, because a hero may fight at either range and would
    // otherwise lose its attributes.
    if (definition.Is<HeroUnitDefinition>()) return GetHeroPreset(definition, stats);
    const float speed = definition->BaseMovementSpeed();
    if (!definition->IsRanged()) return New<PlayerMeleeUnitPreset>(definition, stats, speed, 0);
    return New<PlayerRangedUnitPreset>(definition, stats, speed, definition->Range(), definition->ProjectileSpeed(), 0);
}

Ref<PlayerUnitPreset> GameplayPreset::GetHeroPreset(const Ref<IUnitDefinition>& hero,
                                                    const UnitStats& bareStats) const {
    constexpr int HitPointsModifier = 1;
    const HeroAttributes worn = ReadHeroAttributes(*hero);
    // The multipliers go into the stats before the preset is made, while speed and range are
    // passed on as finished values.
    const UnitStats stats = bareStats.GetMultiplied(worn.HitPointsMultiplier, worn.DamageMultiplier);
    if (!hero->IsRanged()) return New<PlayerHeroMeleeUnitPreset>(hero, stats, worn.MovementSpeed, HitPointsModifier);
    return New<PlayerHeroRangedUnitPreset>(hero, stats, worn.MovementSpeed, worn.Range, hero->ProjectileSpeed(),
                                           HitPointsModifier);
}

GameplayPreset::HeroAttributes GameplayPreset::ReadHeroAttributes(const IUnitDefinition& hero) const {
    const auto attributes = AGame::Service<IAttributesManager>();
    if (!attributes) return {};
    // Each attribute falls back on its own, so a single missing one doesn't discard the others.
    const auto valueOr = [&](const Ref<BaseAttributeDefinition<float>>& attribute, float fallback) {
        float value = 0;
        return attributes->TryGetModifiedAttributeValue(attribute, value) ? value : fallback;
    };
    // A fallback of 1 leaves the bare stats unchanged. Range and speed are replaced, not
    // multiplied, so they fall back to the hero's own.
    return {.HitPointsMultiplier = valueOr(StartingHeroHpAttribute_, 1),
            .DamageMultiplier = valueOr(StartingHeroDamageAttribute_, 1),
            .Range = valueOr(RangeAttribute_, hero.Range()),
            .MovementSpeed = valueOr(MovementSpeedAttribute_, hero.BaseMovementSpeed())};
}

// Heroes get no branch of their own here, so the player's attributes never strengthen an enemy.
// The multiplier is handed to the preset and the stats are passed on unmultiplied.
Ref<EnemyUnitPreset> GameplayPreset::GetEnemyUnitPreset(const Ref<IUnitDefinition>& definition, const UnitStats& stats,
                                                        int killReward, float hpAndDmgMultiplier) const {
    if (!definition) return nullptr;
    if (definition->IsRanged()) return New<EnemyRangedUnitPreset>(definition, stats, killReward, hpAndDmgMultiplier);
    return New<EnemyMeleeUnitPreset>(definition, stats, killReward, hpAndDmgMultiplier);
}

bool GameplayPreset::UpgradePerformed() const {
    return Progress().UpgradePerformed;
}

// The setters of the levels don't touch this flag, so the caller that buys an upgrade has to set
// it.
void GameplayPreset::UpgradePerformed(bool wasPerformed) {
    Store(&GameProgressData::UpgradePerformed, wasPerformed);
}

int GameplayPreset::GamesPlayedCount() const {
    return GamesPlayedVariable_->GetValue();
}

void GameplayPreset::GamesPlayedCount(int count) {
    // Kept apart from the campaign progress, but also marked for saving at the end of the frame.
    GamesPlayedVariable_->SetValue(count, DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
