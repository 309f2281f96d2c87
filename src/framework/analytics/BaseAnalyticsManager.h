#pragma once
// The analytics service. Logging only queues a pooled event, so it is cheap enough for hot paths; one flush, between a
// frame's hooks and its late hooks, completes the events and hands them to the backend and the conversion listeners.

#include "framework/analytics/AnalyticsSubscriber.h"
#include "framework/analytics/IAnalytics.h"
#include "framework/core/services/AService.h"

#include <deque>

namespace Qorv {

class AAnalyticsImplementation;
enum class AvailabilityState;

class BaseAnalyticsManager : public ALoadableServiceManager<IAnalytics>,
                             public virtual IAnalytics,
                             protected AnalyticsSubscriber {
public:
    static void Describe(TypeBuilder<BaseAnalyticsManager>& type);

    using IAnalytics::LogConversionEvent;
    using IAnalytics::LogEvent;

    AnalyticsEvent& LogEvent(std::string_view eventName, bool autoAppendContextualParameters = true) override;
    AnalyticsEvent& LogConversionEvent(std::string_view eventName, bool autoAppendContextualParameters = true) override;
    void SetUserProperty(const std::string& propertyName, const std::string& value) override;
    void SetUserId(const std::string& userId);
    void SetCurrentScreen(const std::string& screenName, const std::string& screenClass) override;
    const std::optional<std::string>& LastScreenClass() const override { return lastScreenClass_; }
    ConversionEvent& OnConversionEvent() override { return onConversionEvent_; }

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void OnLoaded() override;
    void OnDestroy() override;

    // Adds what every event says about the player's situation: here, the time played.
    virtual void AppendContextualParameters(AnalyticsEvent& event);

private:
    void OnAvailabilityChanged(AvailabilityState state);
    Ref<AnalyticsEvent> TakeFromPool();
    Task<> ProcessQueue();
    void ProcessEvent(AnalyticsEvent& event);

    Ref<AAnalyticsImplementation> Implementation_;

    std::optional<std::string> lastScreenName_;
    std::optional<std::string> lastScreenClass_;
    ConversionEvent onConversionEvent_;
    std::deque<Ref<AnalyticsEvent>> eventQueue_;
    std::deque<Ref<AnalyticsEvent>> eventPool_;
    bool isQueueProcessing_ = false;
};

} // namespace Qorv
