/*
 * Builds the same small view twice, once with a remote id that the configuration contains and once
 * with one that it lacks, and compares the states. It covers the text switcher and the truth value
 * switcher together.
 */
#include "engine/base/Strings.h"
#include "engine/device/Files.h"
#include "framework/persistence/remote/RemoteConfig.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

TEST(RemoteSwitches, FollowTheirRemoteValuesAndKeepTheTemplatesStateWithoutOne) {
    // Written before the game boots, so that the values are in place when the configuration is
    // read.
    Files::Write(FileRemoteConfig::FilePath(), R"({"Values": {"menu": {"look": "Variant", "shown": true}}})");
    BootedGame game;
    const auto build = [&](const std::string& remoteID) {
        // The template starts as Plain and off, the opposite of the remote values, so a switcher
        // that did nothing would show. Both switchers get the same id in place of the @ sign.
        return game.Build(Strings::Replace(R"({"children": [{"name": "On"}, {"name": "Off"}], "components": [
            {"$type": "MultiStateStagelBehaviour", "CurrentState": "Plain", "StatePresets": {"Plain": [], "Variant": []}},
            {"$type": "ToggleStagel", "OnStagel": "#On", "OffStagel": "#Off", "state": false},
            {"$type": "RemoteConfigMultiStateSwitcher", "MultiState": "#.",
             "RemoteConfigStringValue": {"RemoteId": "@", "RemoteKeyTree": ["look"]}},
            {"$type": "RemoteConfigToggleState", "ToggleState": "#.",
             "RemoteConfigBoolValue": {"RemoteId": "@", "RemoteKeyTree": ["shown"]}}]})",
                                           "@", remoteID));
    };

    const auto switched = build("menu");
    EXPECT_EQ(switched->GetComponent<AMultiStateBehaviour>()->CurrentState(), "Variant");
    EXPECT_TRUE(switched->GetComponent<AToggleableBehaviour>()->State());

    // The file has no entry of this name, so Plain and off must remain.
    const auto untouched = build("unknown");
    EXPECT_EQ(untouched->GetComponent<AMultiStateBehaviour>()->CurrentState(), "Plain");
    EXPECT_FALSE(untouched->GetComponent<AToggleableBehaviour>()->State());
}

} // namespace
} // namespace Qorv
