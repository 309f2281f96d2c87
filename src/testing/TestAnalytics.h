#pragma once
// A registered analytics service whose backend writes down what it gets, for tests on a TestGame.
//
//   TestAnalytics analytics(game);
//   ...
//   EXPECT_THAT(analytics.Take(), ElementsAre("battle_ended result=win duration=42"));

#include "framework/analytics/BaseAnalyticsManager.h"
#include "framework/analytics/backends/MockAnalyticsImplementation.h"
#include "testing/TestGame.h"

namespace Qorv {

// It keeps one line for each call: "NAME KEY=VALUE …", "property NAME=VALUE", "user ID" or "screen NAME CLASS".
class RecordingAnalyticsBackend : public MockAnalyticsImplementation {
public:
    void LogEvent(const std::string& eventName) override { lines_.push_back(eventName); }
    void LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) override;
    void SetUserProperty(const std::string& propertyName, const std::string& value) override;
    void SetUserId(const std::string& userId) override;
    void SetCurrentScreen(const std::string& screenName, const std::string& screenClass) override;

    void Report(AvailabilityState state);
    std::vector<std::string> TakeLines() { return std::exchange(lines_, {}); }

private:
    std::vector<std::string> lines_;
};

class TestAnalytics {
public:
    explicit TestAnalytics(TestGame& game, AvailabilityState availability = AvailabilityState::Initialized);

    // Runs a frame, so that the queue is sent, and gives the backend's lines since the last call.
    std::vector<std::string> Take();

    Ref<BaseAnalyticsManager> service;
    Ref<RecordingAnalyticsBackend> backend;

private:
    TestGame& game_;
};

} // namespace Qorv
