#pragma once
// The place of a second analytics service, which is switched off: its backend always fails and sends nothing, so it is
// of use only beside another one, under a MultiAnalyticsManager.

#include "framework/analytics/backends/ASilentAnalyticsImplementation.h"
#include "framework/core/services/AService.h"

namespace Qorv {

class DevToDevConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<DevToDevConfig>& type);

    const std::string& AppID() const { return AndroidAppID_; }

private:
    std::string AndroidAppID_;
    std::string IOSAppID_;
    std::string WebGLAppID_;
};

class DevToDevManager : public ALoadableServiceManager<DevToDevManager> {
public:
    static void Describe(TypeBuilder<DevToDevManager>& type);

protected:
    Task<> LoadRoutine(Action<float>) override { return {}; }

private:
    Ref<DevToDevConfig> Config_;
};

class DevToDevAnalyticsImplementation : public ASilentAnalyticsImplementation {
public:
    Task<> Initialize() override;
    AvailabilityState Availability() const override { return availability_; }

private:
    AvailabilityState availability_ = AvailabilityState::Uninitialized;
};

} // namespace Qorv
