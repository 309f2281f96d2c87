/*
 * Sends a link before, during and after the time the adapter listens, and expects the first two to
 * arrive, in that order.
 */
#include "framework/tracking/attribution/AppsFlyerComponents.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

TEST(SecondAttributionService, ALinkFromBeforeTheAdapterWaitsForIt) {
    const TestGame game;
    const auto adapter = New<AppsFlyerDeepLinkAdapter>();
    std::vector<std::string> received;
    adapter->DeepLinkReceived().AddListener(
        [&](const std::optional<DeepLinkData>& link) { received.push_back(link->at("act")); });
    const auto send = [](const char* action) {
        AppsFlyerDeepLinkingComponent::LastDeepLink({{"act", action}});
        AppsFlyerDeepLinkingComponent::DispatchLinkActivated();
    };

    send("early");
    adapter->Initialize();
    send("later");
    adapter->Terminate();
    // Nobody listens after Terminate, so this link stays in the static slot and the list keeps its
    // two entries.
    send("late");
    EXPECT_THAT(received, testing::ElementsAre("early", "later"));
}

} // namespace
} // namespace Qorv
