#pragma once
// The outside service that collects crashes. UniversalCrashAnalytics calls it on any thread, but one call at a time.

#include <string>

namespace Qorv {

class ICrashReporter {
public:
    virtual ~ICrashReporter() = default;

    virtual void SetCustomKey(const std::string& key, const std::string& value) = 0;
    virtual void SetCollectionEnabled(bool isEnabled) = 0;
};

} // namespace Qorv
