/*
 * Declares the handlers of the gameplay analytics along with the names under which events,
 * parameters and user properties are sent. The names are public constants, kept in one place
 * because the values are what reports see: changing a text splits its history, while changing a
 * constant's name does not.
 */
#pragma once
// Logs battles and upgrades, and keeps the player's timeline and age up to date as user properties.

#include "framework/analytics/AAnalyticsModule.h"

namespace Entities {

// Declarations are enough here, even for events taken by value below. The source file that defines
// the handlers needs the full types.
struct EventBattleEnded;
struct EventBattleStarted;
struct EventUpgradeBought;
class ProgressManager;

class GameplayAnalyticsModule : public AAnalyticsModule {
public:
    static void Describe(TypeBuilder<GameplayAnalyticsModule>& type);

    static constexpr const char* EVENT_BATTLE_STARTED = "battle_started";
    static constexpr const char* EVENT_BATTLE_ENDED = "battle_ended";
    static constexpr const char* EVENT_UPGRADE_BOUGHT = "upgrade_bought";
    static constexpr const char* EVENT_FIRST_TIME_UPGRADE_BOUGHT = "first_time_upgrade_bought";
    static constexpr const char* EVENT_EVOLUTION_UPGRADE_BOUGHT = "evolution_upgrade_bought";

    // Several events share these names, such as the battle id and the enemy's age, so a changed
    // text affects all events that use it.
    static constexpr const char* PARAM_BATTLE_ID = "battle_id";
    static constexpr const char* PARAM_PLAYER_TIMELINE = "player_timeline";
    static constexpr const char* PARAM_PLAYER_EVOLUTION_AGE = "player_evolution_age";
    static constexpr const char* PARAM_ENEMY_EVOLUTION_AGE = "enemy_evolution_age";
    static constexpr const char* PARAM_UNITS_AVAILABLE = "units_available";
    static constexpr const char* PARAM_UNITS_TRAINED = "units";
    // Sent as 1 for a won battle and 0 for any other.
    static constexpr const char* PARAM_BATTLE_RESULT = "result";
    static constexpr const char* PARAM_PLAYER_BASE_HP = "player_base_hp";
    static constexpr const char* PARAM_ENEMY_BASE_HP = "enemy_base_hp";
    static constexpr const char* PARAM_FOOD_COOLDOWN = "food_cooldown";
    static constexpr const char* PARAM_ENEMY_WAVES_KILLED = "enemy_waves_killed";
    static constexpr const char* PARAM_FOOD_FOR_AD_AMOUNT = "food_for_ad_amount";
    static constexpr const char* PARAM_COINS_GAINED = "coins_gained";
    static constexpr const char* PARAM_DUNGEON_ID = "dungeon_id";
    static constexpr const char* PARAM_DUNGEON_LEVEL = "dungeon_level";
    static constexpr const char* PARAM_DUNGEON_ENTRY_AD = "dungeon_entry_for_ad";
    static constexpr const char* PARAM_UPGRADE_TYPE = "type";
    static constexpr const char* PARAM_UPGRADE_CURRENCY = "currency";
    static constexpr const char* PARAM_UPGRADE_PRICE = "price";
    static constexpr const char* PARAM_UPGRADE_VALUE = "value";

    // The same texts as the two player parameters above, but these are set on the user, while the
    // parameters go with a bought upgrade.
    static constexpr const char* USER_PROP_PLAYER_TIMELINE = "player_timeline";
    static constexpr const char* USER_PROP_PLAYER_EVOLUTION_AGE = "player_evolution_age";

protected:
    void RegisterListeners() override;

private:
    // Receives the progress manager once it is available, which may be later than
    // RegisterListeners.
    void FollowCampaign(Ref<ProgressManager> progress);
    void UpdateTimelineAndAgeUserProperties();
    void LogBattleStarted(EventBattleStarted started);
    void LogBattleEnded(EventBattleEnded ended);
    void LogUpgradeBought(EventUpgradeBought bought);
    // Called for each food or base health upgrade; it decides by itself whether this one is the
    // first.
    void LogFirstUpgrade();
};

} // namespace Entities
