#pragma once
// Plays the service that collects crashes. It only keeps what it is told in memory, since the engine writes the same
// keys to crash.txt. Any thread may call.

#include "framework/core/diagnostics/ICrashReporter.h"
#include "standins/StandIns.h"

#include <atomic>
#include <map>
#include <mutex>

namespace StandIns {

class CrashReporterStandIn : public Component, public virtual ICrashReporter {
public:
    void SetCustomKey(const std::string& key, const std::string& value) override;
    void SetCollectionEnabled(bool isEnabled) override { isCollecting_ = isEnabled; }

    std::map<std::string, std::string> Keys() const;
    bool IsCollecting() const { return isCollecting_; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    mutable std::mutex mutex_;
    std::map<std::string, std::string> keys_;
    std::atomic<bool> isCollecting_ = true;
};

} // namespace StandIns
