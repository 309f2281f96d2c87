#pragma once
// Plays the service that credits campaigns: what it is told becomes lines of the journal, without the receipts.
// `--do 1:campaign-link:act=shop` has it resolve a campaign's link.

#include "framework/core/services/AService.h"
#include "framework/tracking/attribution/IAttributionService.h"
#include "standins/StandIns.h"

namespace StandIns {

class AttributionStandIn : public AService<IAttributionService>, public virtual IAttributionService {
public:
    static void Describe(TypeBuilder<AttributionStandIn>& type);

    void SetCustomUserId(const std::string& userID) override;
    void LimitDataSharing(bool isLimited) override;
    void OptInToTracking() override;
    void StopAllTracking() override;
    void ResumeAllTracking() override;

    void Initialize() override;
    bool IsInitialized() const override { return isInitialized_; }

    void SendEvent(const std::string& name) override;
    void SendEvent(const std::string& name, const Attributes& attributes) override;
    void SendAdRevenue(const AdRevenue& revenue) override;
    void ReportPurchase(const StoreProduct& product, const Attributes& attributes, bool isRestored) override;
    void ReportCustomRevenue(const std::string& name, const std::string& currency, double amount) override;

    void SetLinkHandler(const Action<const ResolvedLink&>& handler) override { linkHandler_ = handler; }

protected:
    void OnFrame() override;

private:
    Task<> Connect();

    bool isInitialized_ = false;
    Action<const ResolvedLink&> linkHandler_;
};

} // namespace StandIns
