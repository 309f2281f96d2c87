#pragma once
// The outside service that finds out which campaign a player came from, and credits it with what they bring in.

#include "framework/analytics/AnalyticsParameter.h"
#include "framework/core/services/IService.h"
#include "framework/purchasing/StoreProduct.h"
#include "framework/utils/files/UriUtils.h"

namespace Qorv {

class IAttributionService : public virtual IService {
public:
    using Attributes = OrderedMap<std::string, AnalyticsParameter::Content>;

    struct AdRevenue {
        std::string adPlatform;
        std::string currency;
        double revenue = 0;
        std::string precision;
        std::string adType;
        std::string placementId;
        std::string placementName;
        std::string adUnitId;
        std::string adUnitName;
        std::string networkName;
        Attributes attributes;
    };

    // A link of a campaign, which may have led to the installation.
    struct ResolvedLink {
        std::string link;
        std::string passthrough;
        bool isDeferred = false;
        UriUtils::Parameters parameters; // Unescaped.
    };

    virtual void SetCustomUserId(const std::string& userID) = 0;
    virtual void LimitDataSharing(bool isLimited) = 0;
    virtual void OptInToTracking() = 0;
    virtual void StopAllTracking() = 0;
    virtual void ResumeAllTracking() = 0;

    virtual void Initialize() = 0;
    // Some time after the call.
    virtual bool IsInitialized() const = 0;

    virtual void SendEvent(const std::string& name) = 0;
    virtual void SendEvent(const std::string& name, const Attributes& attributes) = 0;
    virtual void SendAdRevenue(const AdRevenue& revenue) = 0;
    virtual void ReportPurchase(const StoreProduct& product, const Attributes& attributes, bool isRestored) = 0;
    virtual void ReportCustomRevenue(const std::string& name, const std::string& currency, double amount) = 0;

    // There is one handler, which is called on the main thread. A link that comes before it waits.
    virtual void SetLinkHandler(const Action<const ResolvedLink&>& handler) = 0;
};

} // namespace Qorv
