/*
 * Forwards analytics calls to a list of child backends and merges their states into one. When a
 * child signals a change, the group works out its own state from the children and dispatches that.
 * No merged state is stored, so Availability() reflects the children as they are at the time of
 * the call.
 */
#include "framework/analytics/backends/MultiAnalyticsManager.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(MultiAnalyticsManager);

void MultiAnalyticsManager::Describe(TypeBuilder<MultiAnalyticsManager>& type) {
    type.Base<AAnalyticsImplementation>();
    type.Field("Implementations", &MultiAnalyticsManager::Implementations_);
}

void MultiAnalyticsManager::OnCreate() {
    for (const auto& child : Implementations_) {
        // A child that is ready already makes the group ready from the start, so its signal isn't
        // needed. Failed children are still listened to.
        if (!child || child->Availability() == AvailabilityState::Initialized) continue;
        child->AvailabilityStateChangeSignal().AddListener(
            Bind<&MultiAnalyticsManager::OnChildAvailabilityChanged>(this));
    }
}

// The child's state is ignored because it may not be the group's: if one child fails while another
// is Uninitialized, the group dispatches Uninitialized.
void MultiAnalyticsManager::OnChildAvailabilityChanged(AvailabilityState) {
    AvailabilityStateChangeSignal().Dispatch(Availability());
}

Task<> MultiAnalyticsManager::Initialize() {
    // The children start one after another, so a slow one delays those behind it.
    for (const auto& child : Implementations_)
        if (child) co_await child->Initialize();
}

AvailabilityState MultiAnalyticsManager::Availability() const {
    if (HasChildThatIs(AvailabilityState::Initialized)) return AvailabilityState::Initialized;
    if (HasChildThatIs(AvailabilityState::Uninitialized)) return AvailabilityState::Uninitialized;
    // Also the answer for a list that is empty or holds only null entries.
    return AvailabilityState::Failed;
}

bool MultiAnalyticsManager::HasChildThatIs(AvailabilityState state) const {
    return std::ranges::any_of(Implementations_,
                               [&](const auto& child) { return child && child->Availability() == state; });
}

// Children that aren't ready are called too, and decide for themselves what to do with the call.
void MultiAnalyticsManager::LogEvent(const std::string& eventName) {
    for (const auto& child : Implementations_)
        if (child) child->LogEvent(eventName);
}

void MultiAnalyticsManager::LogEvent(const std::string& eventName, const AnalyticsParameters& parameters) {
    for (const auto& child : Implementations_)
        if (child) child->LogEvent(eventName, parameters);
}

void MultiAnalyticsManager::SetUserProperty(const std::string& propertyName, const std::string& value) {
    for (const auto& child : Implementations_)
        if (child) child->SetUserProperty(propertyName, value);
}

void MultiAnalyticsManager::SetUserId(const std::string& userId) {
    for (const auto& child : Implementations_)
        if (child) child->SetUserId(userId);
}

void MultiAnalyticsManager::SetCurrentScreen(const std::string& screenName, const std::string& screenClass) {
    for (const auto& child : Implementations_)
        if (child) child->SetCurrentScreen(screenName, screenClass);
}

} // namespace Qorv
