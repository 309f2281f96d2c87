/*
 * Checks how the recording settings take in remote data, and where the manager keeps its state.
 * The first test loads an authored asset, populates it from JSON and serializes it again, which
 * covers both directions of the saved fields. The second builds a manager from JSON, writes
 * through its setters and reads the values back by other routes.
 */
#include "engine/serialization/JsonSerializer.h"
#include "framework/tracking/recording/SmartlookManager.h"
#include "framework/tracking/recording/SmartlookSettings.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(RecordingSettings, RemoteDataReplacesTheTriggersAndNeverSeesTheKey) {
    TestGame game;
    Assets::Define("test/settings", R"({"$type": "SmartlookSettings", "APIKey": "secret",
        "Triggers": [{"$type": "FirstSessionSmartLookTrigger"}, {"$type": "PurchaseSmartLookTrigger"}]})");
    const auto settings = Assets::Load<SmartlookSettings>("test/settings");
    // Kept aside before the remote data replaces the list, to be compared with the trigger that
    // takes its place.
    const Ref<ASmartLookTrigger> authored = settings->Triggers()[1];
    JsonSerializer().Populate(R"({"Enabled": true, "APIKey": "other", "Triggers": [
        {"$type": "PurchaseSmartLookTrigger", "Chnc": 0.5, "SsnCld": 2}]})",
                              settings);

    EXPECT_EQ(settings->APIKey(), "secret");
    ASSERT_EQ(settings->Triggers().size(), 1u);
    const Ref<ASmartLookTrigger> trigger = settings->Triggers()[0];
    EXPECT_EQ(trigger->ChanceToTrigger(), 0.5f);
    // The chance and the cooldown now differ from the authored ones, yet the two are equal because
    // Equals compares the class alone.
    EXPECT_TRUE(trigger->Equals(authored));
    EXPECT_FALSE(trigger->Equals(New<LaterSessionSmartLookTrigger>()));
    // The key is missing from the output, the chance to record a user keeps its default, and the
    // trigger's fields appear under their short names.
    EXPECT_EQ(JsonSerializer().Serialize(settings), R"({"Enabled":true,"ChanceToRecordUser":0.0002,"Triggers":[)"
                                                    R"({"$type":"PurchaseSmartLookTrigger","Chnc":0.5,"SsnCld":2}]})");
}

TEST(RecordingSettings, TheDecisionAndTheCooldownAreKeptInTheirVariables) {
    TestGame game;
    Assets::Define("test/save", R"({"$type": "DataContainerDefinition", "UniqueFilePath": "recording"})");
    Assets::Define("test/decision", R"({"$type": "UserTrackedStatePersistantVariable", "SaveID": "tracked",
        "DataContainerDefinition": "test/save"})");
    Assets::Define("test/cooldown", R"({"$type": "IntVariable"})");
    const auto manager = game.Build(R"({"components": [{"$type": "SmartlookManager",
        "UserTrackedStateVariable": "test/decision", "SessionCooldownVariable": "test/cooldown"}]})")
                             ->GetComponent<SmartlookManager>();
    game.Finish(manager->Load({}));
    manager->UserTrackedState(UserTrackedState::NotTracked);
    manager->SessionCooldown(3);
    // Read from the asset rather than the manager, to show that the setter wrote into the shared
    // variable.
    const UserTrackedState decision = *Assets::Load<UserTrackedStatePersistantVariable>("test/decision");
    EXPECT_EQ(decision, UserTrackedState::NotTracked);
    EXPECT_EQ(AGame::Service<SmartlookManager>()->SessionCooldown(), 3);
    EXPECT_FALSE(manager->IsRecording());
}

} // namespace
} // namespace Qorv
