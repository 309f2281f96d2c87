/*
 * Keeps the latest value of each key and the collection switch, and passes both on to one attached
 * reporter. One mutex guards the state and is held during the calls to the reporter, so a reporter
 * must not call back in here: the mutex isn't recursive.
 */
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"

#include "engine/device/CrashReport.h"
#include "framework/core/diagnostics/ICrashReporter.h"

#include <map>
#include <mutex>

namespace Qorv::UniversalCrashAnalytics {
namespace {

std::mutex mutex;
ICrashReporter* attached = nullptr;

// These wait for the next reporter: the loader sets its first keys before it loads one.
std::map<std::string, std::string> keys;
// Empty until somebody decides; until then an attached reporter keeps its own setting.
std::optional<bool> isReportEnabled;

} // namespace

void SetCustomKey(const std::string& key, const std::string& value) {
    const std::lock_guard lock(mutex);
    Engine::CrashReport::SetKey(key, value);
    keys[key] = value;
    if (attached) attached->SetCustomKey(key, value);
}

void SetReportEnabled(bool state) {
    const std::lock_guard lock(mutex);
    isReportEnabled = state;
    if (attached) attached->SetCollectionEnabled(state);
}

void AttachReporter(ICrashReporter& reporter) {
    const std::lock_guard lock(mutex);
    attached = &reporter;
    if (isReportEnabled) reporter.SetCollectionEnabled(*isReportEnabled);
    for (const auto& [key, value] : keys)
        reporter.SetCustomKey(key, value);
}

void DetachReporter(const ICrashReporter& reporter) {
    const std::lock_guard lock(mutex);
    // A reporter that has already been replaced must not detach its successor.
    if (attached == &reporter) attached = nullptr;
}

} // namespace Qorv::UniversalCrashAnalytics
