#pragma once
// The base of the small components that turn one feature's events and signals into analytics events. A module stays
// deaf until the analytics service has arrived.
//
//     void QuestsAnalytics::RegisterListeners() {
//         RegisterEventHandler<QuestClaimedEvent>(Bind<&QuestsAnalytics::OnQuestClaimed>(this));
//     }
//     void QuestsAnalytics::OnQuestClaimed(QuestClaimedEvent claimed) {
//         LogEvent("quest_claimed").Param("quest_id", claimed.ID);
//     }

#include "framework/analytics/AnalyticsSubscriber.h"
#include "framework/analytics/IAnalytics.h"

namespace Qorv {

class AAnalyticsModule : public Component, protected AnalyticsSubscriber {
public:
    static void Describe(TypeBuilder<AAnalyticsModule>& type);

protected:
    void OnCreate() override;
    void OnDestroy() override { RemoveRegistrations(); }

    // Called once, when the service has arrived.
    virtual void RegisterListeners() {}

    // None until the service has arrived; the two that log need it.
    const Ref<IAnalytics>& Analytics() const { return analytics_; }
    AnalyticsEvent& LogEvent(std::string_view eventName, bool autoAppendContextualParameters = true) const;
    AnalyticsEvent& LogConversionEvent(std::string_view eventName, bool autoAppendContextualParameters = true) const;

    static AnalyticsParameter Param(std::string name, AnalyticsParameter::Content value) {
        return {std::move(name), std::move(value)};
    }

private:
    void OnAnalyticsRegistered(Ref<IAnalytics> analytics);

    Ref<IAnalytics> analytics_;
};

} // namespace Qorv
