/*
 * Attaches itself to UniversalCrashAnalytics for as long as the component lives, and keeps the
 * latest value of each key behind a mutex.
 */
#include "standins/analytics/CrashReporterStandIn.h"

#include "engine/reflection/Describe.h"
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"

namespace StandIns {

REGISTER_TYPE(CrashReporterStandIn);

void CrashReporterStandIn::OnCreate() {
    UniversalCrashAnalytics::AttachReporter(*this);
}

void CrashReporterStandIn::OnDestroy() {
    UniversalCrashAnalytics::DetachReporter(*this);
}

void CrashReporterStandIn::SetCustomKey(const std::string& key, const std::string& value) {
    const std::lock_guard lock(mutex_);
    keys_[key] = value;
}

// Returns a copy made under the lock, so the caller can read it while other threads go on setting
// keys.
std::map<std::string, std::string> CrashReporterStandIn::Keys() const {
    const std::lock_guard lock(mutex_);
    return keys_;
}

} // namespace StandIns
