/*
 * Tests the analytics backends on scene objects built from JSON, with recording backends in the
 * place of real receivers. A group must report the best state among its members and hand its calls
 * to both of them. The switched-off backend must end as Failed without holding up the loading of
 * its neighbours. The Firebase backend must log an error for a call that comes too early.
 */
#include "framework/analytics/backends/DevToDevAnalytics.h"
#include "framework/analytics/backends/FirebaseAnalyticsImplementation.h"
#include "framework/analytics/backends/MultiAnalyticsManager.h"
#include "testing/TestAnalytics.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::EndsWith;

// A group of two recording backends, with an empty entry between them.
struct BackendGroup {
    // The null entry makes each test that uses this group also prove that empty entries are
    // skipped. Both members start as Uninitialized because the group listens only to children that
    // aren't Initialized when it is created.
    explicit BackendGroup(TestGame& game) {
        const Ref<SceneObject> object = game.Build(R"({"name": "Group", "components": [
            {"$type": "MultiAnalyticsManager",
             "Implementations": ["#A:RecordingAnalyticsBackend", null, "#B:RecordingAnalyticsBackend"]}],
          "children": [
            {"name": "A", "components": [{"$type": "RecordingAnalyticsBackend", "Availability": "Uninitialized"}]},
            {"name": "B", "components": [{"$type": "RecordingAnalyticsBackend", "Availability": "Uninitialized"}]}]})");
        group = object->GetComponent<MultiAnalyticsManager>();
        members = object->GetComponentsInChildren<RecordingAnalyticsBackend>();
    }

    Ref<MultiAnalyticsManager> group;
    std::vector<Ref<RecordingAnalyticsBackend>> members;
};

TEST(AnalyticsBackends, AGroupIsAsReadyAsItsReadiestMember) {
    using enum AvailabilityState;
    // Initialized beats Uninitialized, which beats Failed. In the first row the report of Failed
    // already makes the group signal Uninitialized, since the second member is still open.
    const struct {
        AvailabilityState first, second, expected;
    } cases[] = {{Failed, Uninitialized, Uninitialized},
                 {Uninitialized, Initialized, Initialized},
                 {Initialized, Failed, Initialized},
                 {Failed, Failed, Failed}};

    TestGame game;
    for (const auto& [first, second, expected] : cases) {
        const BackendGroup backends(game);
        // Each signal overwrites this, so the state after the second report is what gets compared.
        // It stays empty, and the comparison fails, if the group never signals.
        std::optional<AvailabilityState> reported;
        backends.group->AvailabilityStateChangeSignal().AddListener([&](AvailabilityState state) { reported = state; });
        backends.members[0]->Report(first);
        backends.members[1]->Report(second);
        EXPECT_EQ(reported, expected);
    }
    // A group without children finds neither an Initialized nor an Uninitialized one, which leaves
    // Failed.
    EXPECT_EQ(game.Add<MultiAnalyticsManager>()->Availability(), Failed);
}

TEST(AnalyticsBackends, AGroupPassesEveryCallToEveryMember) {
    TestGame game;
    const BackendGroup backends(game);
    backends.group->LogEvent("bare");
    backends.group->LogEvent("full", {{"a", 1}});
    backends.group->SetUserProperty("coins", "7");
    backends.group->SetUserId("ada");
    backends.group->SetCurrentScreen("main", "Menu");

    // Both members must hold the five calls in the order in which they were made.
    for (const auto& member : backends.members)
        EXPECT_THAT(member->TakeLines(),
                    ElementsAre("bare", "full a=1", "property coins=7", "user ada", "screen main Menu"));
}

TEST(AnalyticsBackends, TheSwitchedOffBackendLetsStartUpGoOnWithoutTheService) {
    TestGame game;
    const Ref<SceneObject> object = game.Build(R"({"name": "Analytics", "components": [
        {"$type": "BaseAnalyticsManager", "Implementation": "#:MultiAnalyticsManager"},
        {"$type": "MultiAnalyticsManager", "Implementations": ["#:DevToDevAnalyticsImplementation"]},
        {"$type": "DevToDevAnalyticsImplementation"},
        {"$type": "DevToDevManager", "Config": {"$type": "DevToDevConfig", "AndroidAppID": "1"}}]})");
    for (const Ref<ILoadable>& loadable : object->GetComponents<ILoadable>())
        game.Finish(loadable->Load({}));

    // The group's only child sets itself to Failed in Initialize, so no state is left but Failed.
    // The manager of the service registers all the same, while IAnalytics stays absent.
    EXPECT_EQ(object->GetComponent<MultiAnalyticsManager>()->Availability(), AvailabilityState::Failed);
    EXPECT_TRUE(AGame::Service<DevToDevManager>());
    EXPECT_FALSE(AGame::Service<IAnalytics>());
}

TEST(AnalyticsBackends, CallsBeforeThePlatformIsReadyAreDroppedWithAnError) {
    TestGame game;
    // Nothing here calls Initialize, so the backend stays Uninitialized and refuses each call
    // before it looks for a collector.
    const auto backend = game.Add<FirebaseAnalyticsImplementation>();
    backend->LogEvent("won", {{"a", 1}});
    backend->SetUserProperty("coins", "7");
    backend->SetUserId("ada");
    backend->SetCurrentScreen("main", "Menu");

    EXPECT_THAT(game.TakeErrors(),
                ElementsAre(EndsWith("Event 'won' will not be logged"), EndsWith("Property 'coins' will not be logged"),
                            EndsWith("UserId 'ada' will not be logged"), EndsWith("Screen 'main' will not be logged")));
}

} // namespace
} // namespace Qorv
