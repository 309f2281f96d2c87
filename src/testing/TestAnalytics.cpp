/*
 * Sets up an analytics manager over a backend that turns each call into a line of text, so that
 * tests can compare plain strings. The constructor builds both on one object, reports the
 * backend's availability and then finishes the manager's loading. Take runs a frame before it
 * empties the list, and so leaves nothing for the next call to repeat.
 */
#include "testing/TestAnalytics.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RecordingAnalyticsBackend);

void RecordingAnalyticsBackend::LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) {
    // The reference stays valid because no other line is added while the parameters are appended.
    std::string& line = lines_.emplace_back(eventName);
    AnalyticsParameterExtensions::ForEachUnwrapped(parameters, [&](const AnalyticsParameter& parameter) {
        line += Format(" {0}={1}", parameter.ParameterName, parameter.ValueAsText());
    });
}

void RecordingAnalyticsBackend::SetUserProperty(const std::string& propertyName, const std::string& value) {
    lines_.push_back(Format("property {0}={1}", propertyName, value));
}

void RecordingAnalyticsBackend::SetUserId(const std::string& userId) {
    lines_.push_back("user " + userId);
}

void RecordingAnalyticsBackend::SetCurrentScreen(const std::string& screenName, const std::string& screenClass) {
    lines_.push_back(Format("screen {0} {1}", screenName, screenClass));
}

void RecordingAnalyticsBackend::Report(AvailabilityState state) {
    // Stored before the signal, so that a listener who asks for the state gets the new one.
    Availability_ = state;
    AvailabilityStateChangeSignal().Dispatch(state);
}

TestAnalytics::TestAnalytics(TestGame& game, AvailabilityState availability) : game_(game) {
    const Ref<SceneObject> object = game.Build(R"({"name": "Analytics", "components": [
        {"$type": "BaseAnalyticsManager", "Implementation": "#:RecordingAnalyticsBackend"},
        {"$type": "RecordingAnalyticsBackend"}, {"$type": "SessionsCounterHandler"}]})");
    service = object->GetComponent<BaseAnalyticsManager>();
    backend = object->GetComponent<RecordingAnalyticsBackend>();
    // Reported before the loading, which thus finds the backend in this state already.
    backend->Report(availability);
    game.Finish(service->Load({}));
}

std::vector<std::string> TestAnalytics::Take() {
    game_.RunFrames();
    return backend->TakeLines();
}

} // namespace Qorv
