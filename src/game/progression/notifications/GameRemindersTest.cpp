/*
 * Checks when the game's reminders would come, without waiting for any of them. LetRun sets an
 * offer's timer to a given number of hours, and Hours asks a preset for its schedule and turns the
 * answer into whole hours. The tests change timers, campaign progress or conditions and compare
 * that number.
 */
#include "framework/persistence/timers/ITimerManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/dungeons/model/DungeonDefinition.h"
#include "game/dungeons/model/DungeonManager.h"
#include "game/progression/notifications/DungeonEntryAvailableNotification.h"
#include "game/progression/notifications/PeriodicOfferNotificationPreset.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

constexpr int CastleAge = 2;

class GameReminders : public testing::Test {
protected:
    // The old timer is removed first in any case, so zero hours leave the offer with no timer at
    // all. Three hours become a timer of 10800 seconds.
    static void LetRun(const Ref<PeriodicOfferSelectorDefinitionProvider>& offer, double hours) {
        const auto timers = AGame::Service<ITimerManager>();
        timers->RemoveActiveTimer(offer->ExpirationTimerID());
        if (hours > 0) timers->CreateTimer(offer->ExpirationTimerID(), static_cast<float>(hours * 3600));
    }

    // In how many hours the reminder comes; 0 for none.
    static long Hours(const Ref<LocalNotificationPreset>& preset) {
        NotificationData data;
        const auto schedule = preset->OnRescheduleRequest(data);
        // Rounded, because a little of the timer may have run off by the time it is read: 2.999
        // hours still count as 3.
        return schedule ? std::lround(schedule->FirstTriggerAfterTime().TotalHours()) : 0;
    }

    BootedGame game;
};

TEST_F(GameReminders, TheFirstDungeonThatCountsDownSaysWhen) {
    const auto reminder = New<DungeonEntryAvailableNotification>();
    const auto& dungeons = AGame::Service<DungeonManager>()->DungeonDefinitions();
    const auto letRun = [&](double first, double second, double third) {
        LetRun(dungeons[0]->EntryOfferDefinition(), first);
        LetRun(dungeons[1]->EntryOfferDefinition(), second);
        LetRun(dungeons[2]->EntryOfferDefinition(), third);
    };
    letRun(3, 1, 1);
    // The timers run, but the dungeons are still locked in the first age.
    EXPECT_EQ(Hours(reminder), 0);
    CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    EXPECT_EQ(Hours(reminder), 3);
    // The first dungeon has no timer now, so the second one decides with its 2 hours, although the
    // third would be ready after 1.
    letRun(0, 2, 1);
    EXPECT_EQ(Hours(reminder), 2);
    letRun(0, 0, 0);
    EXPECT_EQ(Hours(reminder), 0);
}

TEST_F(GameReminders, NoPresentIsPromisedWhileItIsLocked) {
    const auto week = Assets::Load<LocalNotificationPreset>("notifications/week");
    // The same preset is asked before and after the games are played, so only the progress can
    // make the difference between none and 168 hours.
    EXPECT_EQ(Hours(week), 0);
    CurrentCampaign().GamesPlayedCount(3);
    EXPECT_EQ(Hours(week), 7 * 24);
}

TEST_F(GameReminders, AnOfferIsRenewedWhenItsTimerEnds) {
    const auto chest = Assets::Load<PeriodicOfferSelectorDefinitionProvider>("offers/chests/wooden");
    const auto hours = [&](const std::string& id, const std::string& fields) {
        // The fields are appended right after the type, so they have to begin with a comma or be
        // empty.
        Assets::Define(id, R"({"$type": "PeriodicOfferNotificationPreset")" + fields + "}");
        return Hours(Assets::Load<LocalNotificationPreset>(id));
    };
    const std::string offer = R"(, "Offer": "offers/chests/wooden")";
    // Left open on purpose: each use adds the rule's name, the closing quote and the brace.
    const std::string condition = R"(, "Condition": {"$type": "ConstantBooleanRequirement", "ActivationRule": ")";
    LetRun(chest, 5);
    EXPECT_EQ(hours("test/1", ""), 0);
    EXPECT_EQ(hours("test/2", offer), 5);
    EXPECT_EQ(hours("test/3", offer + condition + "IsTrue\"}"), 5);
    EXPECT_EQ(hours("test/4", offer + condition + "IsFalse\"}"), 0);
    LetRun(chest, 0);
    // The condition is absent here, so it is the missing timer alone that leaves no reminder.
    EXPECT_EQ(hours("test/2", offer), 0);
}

} // namespace
} // namespace Entities
