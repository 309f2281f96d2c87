#pragma once
// A purchasing service without a store, whose part the test plays: `game.Add<FakePurchasingManager>()`.

#include "framework/core/services/AService.h"
#include "framework/purchasing/APurchaseListener.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

class FakePurchasingManager : public AService<IPurchasingManager>, public virtual IPurchasingManager {
public:
    // Hands a paid product to the listener and reports the outcome. True if the listener has completed it.
    bool Deliver(const std::string& productID, APurchaseListener& listener);
    void Fail(const std::string& productID);

    bool AcceptsRequests = true;
    std::vector<std::string> Requests;
    std::vector<std::string> LogLines;

    bool Initialized() const override { return true; }
    void InitializePurchasing() override {}
    Signal<>& OnStateChange() override { return stateChanged_; }
    Ref<StoreProduct> GetProduct(const std::string& productID) override;
    std::vector<std::string> GetProductIDs() override { return {}; }
    bool InitiatePurchase(const std::string& productID) override;
    std::optional<std::string> CurrentPurchaseID() const override { return {}; }
    bool PurchaseInProgress() const override { return false; }
    bool IsProductDeferred(const std::string&) override { return false; }
    void RestoreTransactions() override {}
    bool RestoringTransactions() const override { return false; }
    InitiatingPurchaseEvent& OnInitiatingPurchaseEvent() override { return initiating_; }
    PurchaseResultEvent& OnPurchaseResultEvent() override { return result_; }
    PurchaseClaimedEvent& OnPurchaseClaimedEvent() override { return claimed_; }
    std::string PendingPurchase() const override { return "pending"; }
    std::string UnavailableTitle() const override { return "unavailable"; }
    std::string UnavailableDescription() const override { return "unavailable"; }
    std::string UnavailablePrice() const override { return "unavailable"; }
    std::string MissingProductTitle() const override { return "missing"; }
    std::string MissingProductDescription() const override { return "missing"; }
    std::string MissingProductPrice() const override { return "missing"; }
    void RegisterLogger(const Ref<IIAPLogger>&) override {}
    void Log(LogType, const std::string& message, LogOption) override { LogLines.push_back(message); }

private:
    Signal<> stateChanged_;
    InitiatingPurchaseEvent initiating_;
    PurchaseResultEvent result_;
    PurchaseClaimedEvent claimed_;
};

} // namespace Qorv
