#pragma once
// The one front through which features note, for crash reports, what the game is doing. A key goes to the engine's own
// report and then to the outside crash reporter. Any thread may call, also before there are any services.

#include <string>

namespace Qorv {

class ICrashReporter;

namespace UniversalCrashAnalytics {

void SetCustomKey(const std::string& key, const std::string& value);

// Switches the reporter's automatic collection.
void SetReportEnabled(bool state);

// A reporter that is attached learns at once what was set before it came. It must be detached before it goes.
void AttachReporter(ICrashReporter& reporter);
void DetachReporter(const ICrashReporter& reporter);

} // namespace UniversalCrashAnalytics
} // namespace Qorv
