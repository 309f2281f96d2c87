/*
 * Checks the analytics service from the logging call to what the backend and the listeners
 * receive, and then the event object by itself. Most tests build a game with a test backend, log
 * through the service and compare the events as lines of text such as "second b=2.5". Two small
 * modules stand in for features: one logs what it hears and counts how often it was told to
 * register, the other only counts calls. The order of the lines matters in these checks, because
 * it shows the order of the queue.
 */
#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/analytics/AAnalyticsModule.h"
#include "framework/analytics/AnalyticsExtensions.h"
#include "testing/TestAnalytics.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

struct GateFell : IEvent {
    int Team = 0;
};

class GateModule : public AAnalyticsModule {
public:
    // Carries two arguments, of which the listener logs only the first, as "value".
    Signal<int, bool> hit;
    int registrations = 0;

protected:
    void RegisterListeners() override {
        ++registrations;
        RegisterEventHandler<GateFell>(
            Bind(this, [](GateModule& module, GateFell fell) { module.LogEvent("fell").Param("team", fell.Team); }));
        RegisterSignalListener(hit, Bind(this, [](GateModule& module, int damage, bool) {
                                   module.LogConversionEvent("hit").Param(Param("value", damage));
                               }));
    }
};
REGISTER_TYPE(GateModule);

// Its listeners have no target that could die, so only their removal silences them.
class CountingModule : public AAnalyticsModule {
public:
    void Listen(Signal<>& signal, int& calls) {
        const EventHandler<GateFell> handler = [&calls](GateFell) { ++calls; };
        RegisterEventHandler<GateFell>(handler);
        RegisterEventHandler<GateFell>(handler);
        RegisterSignalListener(signal, [&calls] { ++calls; });
    }
};
REGISTER_TYPE(CountingModule);

// Properties and screens are read first and events after them, although the events were logged
// first. The parameter "a" is given twice and both stay in the event, since only ToDictionary
// merges names.
TEST(Analytics, EventsWaitForTheFlushButPropertiesAndScreensGoOutAtOnce) {
    TestGame game;
    TestAnalytics analytics(game);
    IAnalytics& service = *AGame::Service<IAnalytics>();

    service.LogEvent("first").Param("a", 1).Param("a", "again");
    service.LogEvent("second", "b", 2.5);
    service.SetUserProperty("coins", "7");
    // Three calls give two lines: the second Menu repeats the pair before it and is dropped, while
    // Shop differs in its class alone.
    for (const char* screenClass : {"Menu", "Menu", "Shop"})
        service.SetCurrentScreen("main", screenClass);

    EXPECT_THAT(analytics.backend->TakeLines(),
                ElementsAre("property coins=7", "screen main Menu", "screen main Shop"));
    EXPECT_EQ(service.LastScreenClass(), "Shop");
    EXPECT_THAT(analytics.Take(), ElementsAre("first a=1 a=again", "second b=2.5"));
}

// Suppression keeps "hidden" from the backend only; its listeners still hear of it.
TEST(Analytics, ConversionsGetAValueAndReachTheListenersEvenWhenSuppressed) {
    TestGame game;
    TestAnalytics analytics(game);
    std::vector<std::string> heard;
    analytics.service->OnConversionEvent().Add([&](const std::string& name, const AnalyticsParameters& parameters) {
        // Reading the last parameter works because a default value is appended after the caller's
        // own: "plain" carries a=0 and then value=1. For "priced" the given 9 is the last one, and
        // no 1 is added.
        heard.push_back(name + " " + parameters.back().ValueAsText());
        // Logged in the middle of the flush, "echo" goes to the back of the queue. It therefore
        // comes out after "plain" and "priced", yet in the same flush.
        if (name == "hidden") analytics.service->LogEvent("echo");
    });

    analytics.service->LogConversionEvent("hidden").SuppressLoggingIntoPrimaryAnalyticsService();
    analytics.service->LogConversionEvent("plain").Param("a", 0);
    analytics.service->LogConversionEvent("priced", {{"value", 9}});

    EXPECT_THAT(analytics.Take(), ElementsAre("plain a=0 value=1", "priced value=9", "echo"));
    EXPECT_THAT(heard, ElementsAre("hidden 1", "plain 1", "priced 9"));
}

TEST(Analytics, AReusedEventKeepsNothingOfItsLastUse) {
    TestGame game;
    TestAnalytics analytics(game);
    int callbacks = 0;
    // The reference is kept only to compare addresses below. The callback adds 1 if the event has
    // its "value" by then, which proves that callbacks run after the event is completed and before
    // it is reset.
    AnalyticsEvent& first =
        analytics.service->LogConversionEvent("first").SuppressLoggingIntoPrimaryAnalyticsService().AddCallbackOnLog(
            [&](AnalyticsEvent& sent) { callbacks += sent.HasParameter("value"); });
    EXPECT_THAT(analytics.Take(), IsEmpty());

    // The same address means that the event came back from the pool. Had the suppression survived,
    // "second" would be missing from the output; had the callback survived, it would have run
    // again, when the second event was sent.
    EXPECT_EQ(&analytics.service->LogEvent("second"), &first);
    EXPECT_THAT(analytics.Take(), ElementsAre("second"));
    EXPECT_EQ(callbacks, 1);
}

TEST(Analytics, AnEventThatThrowsHoldsUpNoOther) {
    TestGame game;
    TestAnalytics analytics(game);
    // Callbacks run last, after the backend has been given the event, so "bad" is sent in spite of
    // its exception.
    analytics.service->LogEvent("bad").AddCallbackOnLog([](AnalyticsEvent&) { throw Exception("broken"); });
    analytics.service->LogEvent("next");
    EXPECT_THAT(analytics.Take(), ElementsAre("bad", "next"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("broken")));

    // A second round shows that the first flush ended properly. If the exception had left the
    // service marked as flushing, "later" would stay in the queue.
    analytics.service->LogEvent("later");
    EXPECT_THAT(analytics.Take(), ElementsAre("later"));
}

// The module exists before the service does, so it has to wait for it. The event of team 1 falls
// into that gap and is lost, not replayed.
TEST(Analytics, ModulesBeginToListenOnceWhenTheBackendGetsReady) {
    TestGame game;
    const auto module = game.Add<GateModule>();
    TestAnalytics analytics(game, AvailabilityState::Uninitialized);
    // A failed backend doesn't register the service, but doesn't end the wait either.
    analytics.backend->Report(AvailabilityState::Failed);
    AGame::GlobalEventAggregator()->Trigger(GateFell{.Team = 1});
    EXPECT_FALSE(AGame::Service<IAnalytics>());

    analytics.backend->Report(AvailabilityState::Initialized);
    // The repeated report must have no effect, or the module would register twice and each event
    // would be logged double.
    analytics.backend->Report(AvailabilityState::Initialized);
    AGame::GlobalEventAggregator()->Trigger(GateFell{.Team = 2});
    module->hit.Dispatch(30, true);

    EXPECT_EQ(module->registrations, 1);
    EXPECT_THAT(analytics.Take(), ElementsAre("fell team=2", "hit value=30"));
}

// One raise gives 3 calls: the event handler is registered twice and the signal listener once.
// After the module is destroyed the count must stay at 3, so each of the two equal handlers needs
// a removal of its own.
TEST(Analytics, ADestroyedModuleUndoesEveryRegistration) {
    TestGame game;
    Signal<> signal;
    int calls = 0;
    const auto raiseAll = [&] {
        AGame::GlobalEventAggregator()->Trigger(GateFell{});
        signal.Dispatch();
    };
    const auto module = game.Add<CountingModule>();
    module->Listen(signal, calls);
    raiseAll();
    EXPECT_EQ(calls, 3);

    DestroyNow(module);
    raiseAll();
    EXPECT_EQ(calls, 3);
}

// A missing text shows as nothing in the text form, as null in JSON and as an empty content in the
// dictionary.
TEST(AnalyticsEvent, ShowsItselfAsTextJsonAndDictionary) {
    AnalyticsEvent event("won");
    AnalyticsExtensions::ParamContext(event, "menu").Param("hero", std::optional<std::string>());
    EXPECT_EQ(event.ToString(), "won\n  Parameters:\n    context: menu\n    hero: \n");

    // Uses the name "context" again inside a wrapped list. JSON keeps both, the list under a null
    // name, while the dictionary flattens the list and lets the later 2 replace "menu".
    event.Param(AnalyticsParameter::Wrap({{"context", 2}}));
    EXPECT_EQ(JsonSerializer().Serialize(event),
              R"({"EventName":"won","Params":[{"ParameterName":"context","Value":"menu"},)"
              R"({"ParameterName":"hero","Value":null},)"
              R"({"ParameterName":null,"Value":[{"ParameterName":"context","Value":2}]}]})");

    const OrderedMap<std::string, AnalyticsParameter::Content> expected{{"context", 2}, {"hero", {}}};
    EXPECT_EQ(AnalyticsParameterExtensions::ToDictionary(event.Parameters()), expected);
}

} // namespace
} // namespace Qorv
