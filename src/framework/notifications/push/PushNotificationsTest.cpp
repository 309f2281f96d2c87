#include "engine/app/DebugCommands.h"
#include "framework/notifications/push/PushNotificationsDeepLinkAdapter.h"
#include "standins/push/PushMessagingStandIn.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

TEST(PushNotifications, StartUpGoesOnWhateverBecomesOfTheToken) {
    struct Case {
        const char* mode;
        bool hasToken;
        std::size_t errors;
        std::size_t warnings;
    };
    // A failure gives two errors, the line in the log and the exception behind it. Silence gives
    // one warning, when the wait in LoadRoutine runs out.
    for (const Case& each : {Case{"ok", true, 0, 0}, Case{"fail", false, 2, 0}, Case{"silent", false, 0, 1}}) {
        SCOPED_TRACE(each.mode);
        TestGame game;
        game.Add<StandIns::PushMessagingStandIn>();
        StandIns::Set(Format("push={0}", each.mode));
        const auto manager = game.Add<PushNotificationsManager>();
        game.Finish(manager->Load({}));
        EXPECT_EQ(!manager->PushToken().empty(), each.hasToken);
        EXPECT_EQ(game.TakeErrors().size(), each.errors);
        EXPECT_EQ(game.TakeWarnings().size(), each.warnings);
    }
}

TEST(PushNotifications, OnlyATappedMessageIsADeepLink) {
    TestGame game;
    const auto messaging = game.Add<StandIns::PushMessagingStandIn>();
    const auto manager = game.Add<PushNotificationsManager>();
    // Sent before the adapter exists, so this one tests the replay in Initialize.
    DebugCommands::Parse("push:act=shop")();
    game.Finish(manager->Load({}));

    std::vector<std::string> links;
    const Ref<ADeepLinkAdapter> adapter = New<PushNotificationsDeepLinkAdapter>();
    adapter->DeepLinkReceived().AddListener(
        [&](const std::optional<DeepLinkData>& link) { links.push_back(link->at("act")); });
    adapter->Initialize();
    messaging->MessageReceived().Invoke(PushMessage{.isOpened = false, .data = {{"act", "news"}}});
    messaging->MessageReceived().Invoke(std::nullopt);
    messaging->MessageReceived().Invoke(PushMessage{.isOpened = true, .data = {{"act", "daily"}}});
    EXPECT_THAT(links, testing::ElementsAre("shop", "daily"));
    // "shop", "news" and "daily" are kept, tapped or not. The event without a message isn't.
    EXPECT_EQ(manager->ReceivedMessages().size(), 3u);
}

} // namespace
} // namespace Qorv
