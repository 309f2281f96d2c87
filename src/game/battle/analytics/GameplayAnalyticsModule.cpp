/*
 * Turns battle and purchase events into analytics events, and mirrors the campaign's timeline and
 * age as user properties. RegisterListeners ties each event type to its log method and starts
 * following the campaign once the progress manager is available. Parameters that do not apply are
 * left out instead of being sent with a filler value. The mark that the first upgrade was made
 * lives in the campaign, not in this module.
 */
#include "game/battle/analytics/GameplayAnalyticsModule.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/world/BattleEvents.h"
#include "game/battle/world/PurchaseEvents.h"

namespace Entities {
namespace {

// A missing id and an empty one both mean that the battle is not in a dungeon.
bool NamesADungeon(const std::optional<std::string>& dungeonId) {
    return dungeonId && !dungeonId->empty();
}

} // namespace

REGISTER_TYPE(GameplayAnalyticsModule);

void GameplayAnalyticsModule::Describe(TypeBuilder<GameplayAnalyticsModule>& type) {
    type.Base<AAnalyticsModule>();
}

void GameplayAnalyticsModule::RegisterListeners() {
    using Self = GameplayAnalyticsModule;
    RegisterEventHandler<EventBattleStarted>(Bind<&Self::LogBattleStarted>(this));
    RegisterEventHandler<EventBattleEnded>(Bind<&Self::LogBattleEnded>(this));
    RegisterEventHandler<EventUpgradeBought>(Bind<&Self::LogUpgradeBought>(this));
    AGame::OnServiceWeak<ProgressManager>(Bind<&Self::FollowCampaign>(this));
}

void GameplayAnalyticsModule::FollowCampaign(Ref<ProgressManager> progress) {
    // One handler serves both signals, so a change of either value sends both properties again and
    // they stay a matching pair.
    const auto update = Bind<&GameplayAnalyticsModule::UpdateTimelineAndAgeUserProperties>(this);
    RegisterSignalListener(progress->CampaignGameplayPreset()->OnTimelineChanged(), update);
    RegisterSignalListener(progress->CampaignGameplayPreset()->OnAgeChanged(), update);
    // The signals tell only of later changes, so the current values are sent once at the start.
    UpdateTimelineAndAgeUserProperties();
}

void GameplayAnalyticsModule::UpdateTimelineAndAgeUserProperties() {
    Analytics()->SetUserProperty(USER_PROP_PLAYER_TIMELINE, ToText(CurrentCampaign().CurrentTimelineIndex()));
    Analytics()->SetUserProperty(USER_PROP_PLAYER_EVOLUTION_AGE, ToText(CurrentCampaign().CurrentPlayerAgeIndex()));
}

void GameplayAnalyticsModule::LogBattleStarted(EventBattleStarted started) {
    // Parameters are added through the reference after the event was logged, and still become part
    // of it.
    AnalyticsEvent& event = LogEvent(EVENT_BATTLE_STARTED);
    // The first unit has no unlock flag and is written as a fixed 1. With the second unlocked and
    // the third not, the text is 1_1_0.
    event.Param(PARAM_BATTLE_ID, started.BattleId)
        .Param(PARAM_UNITS_AVAILABLE, Format("1_{0}_{1}", int(started.Unit02Unlocked), int(started.Unit03Unlocked)));
    // Age 0 is a real age and is logged; a negative one means that there is no enemy age to name.
    if (started.EnemyAge >= 0) event.Param(PARAM_ENEMY_EVOLUTION_AGE, started.EnemyAge);
    if (!NamesADungeon(started.DungeonId)) return;
    event.Param(PARAM_DUNGEON_ID, started.DungeonId)
        .Param(PARAM_DUNGEON_LEVEL, started.DungeonLevel)
        .Param(PARAM_DUNGEON_ENTRY_AD, int(started.DungeonEntryVideoWatched));
}

void GameplayAnalyticsModule::LogBattleEnded(EventBattleEnded ended) {
    AnalyticsEvent& event = LogEvent(EVENT_BATTLE_ENDED);
    event.Param(PARAM_BATTLE_ID, ended.BattleId)
        .Param(PARAM_UNITS_TRAINED, Format("1:{0}_2:{1}_3:{2}_h:{3}", ended.Unit01CreatedCount,
                                           ended.Unit02CreatedCount, ended.Unit03CreatedCount, ended.HeroCreatedCount))
        .Param(PARAM_BATTLE_RESULT, int(ended.Won))
        .Param(PARAM_PLAYER_BASE_HP, ended.PlayerBaseHP)
        .Param(PARAM_ENEMY_BASE_HP, ended.EnemyBaseHP)
        .Param(PARAM_ENEMY_WAVES_KILLED, ended.EnemyWavesKilled)
        .Param(PARAM_FOOD_COOLDOWN, double(ended.FoodCooldown))
        .Param(PARAM_FOOD_FOR_AD_AMOUNT, ended.FoodForAdAmount)
        .Param(PARAM_COINS_GAINED, ended.CoinsGained);
    if (ended.EnemyAge >= 0) event.Param(PARAM_ENEMY_EVOLUTION_AGE, ended.EnemyAge);
    // The level is logged even when it is 0, since the id alone decides whether this is a dungeon.
    if (NamesADungeon(ended.DungeonId))
        event.Param(PARAM_DUNGEON_ID, ended.DungeonId).Param(PARAM_DUNGEON_LEVEL, ended.DungeonLevel);
}

void GameplayAnalyticsModule::LogUpgradeBought(EventUpgradeBought bought) {
    // The price is dereferenced for its currency and its value, so each purchase event must carry
    // one.
    LogEvent(EVENT_UPGRADE_BOUGHT)
        .Param(PARAM_UPGRADE_TYPE, Engine::ToString(bought.Type))
        .Param(PARAM_UPGRADE_CURRENCY, bought.Price->CurrencyDefinition()->UniqueID())
        .Param(PARAM_UPGRADE_PRICE, bought.Price->Value())
        .Param(PARAM_UPGRADE_VALUE, bought.Value)
        .Param(PARAM_PLAYER_EVOLUTION_AGE, CurrentCampaign().CurrentPlayerAgeIndex())
        .Param(PARAM_PLAYER_TIMELINE, CurrentCampaign().CurrentTimelineIndex());

    using enum AnalyticsUpgradeType;
    // Only food and base health count as a first upgrade. Unlocking a unit or evolving leaves the
    // mark untouched, so a later food upgrade is still the first.
    if (bought.Type == Food || bought.Type == BaseHealth) LogFirstUpgrade();
    if (bought.Type == Evolution) LogConversionEvent(EVENT_EVOLUTION_UPGRADE_BOUGHT);
}

void GameplayAnalyticsModule::LogFirstUpgrade() {
    if (CurrentCampaign().UpgradePerformed()) return;
    // Set before the conversion is logged. From then on the check above returns early, so food and
    // base health share a single conversion.
    CurrentCampaign().UpgradePerformed(true);
    LogConversionEvent(EVENT_FIRST_TIME_UPGRADE_BOUGHT);
}

} // namespace Entities
