#pragma once
// A purchasing service without a store, whose part the test plays: `game.Add<FakePurchasingManager>()`.

#include "engine/base/OrderedMap.h"
#include "framework/core/services/AService.h"
#include "framework/purchasing/APurchaseListener.h"
#include "framework/purchasing/IPurchasingManager.h"

namespace Qorv {

class FakePurchasingManager : public AService<IPurchasingManager>, public virtual IPurchasingManager {
public:
    // Hands a paid product to the listener and reports the outcome. True if the listener has completed it.
    bool Deliver(const std::string& productID, APurchaseListener& listener);
    void Fail(const std::string& productID);
    // Reports a purchase that somebody else has awarded.
    void Succeed(const std::string& productID);

    bool IsReady = true;
    bool AcceptsRequests = true;
    bool IsBusy = false;
    bool IsRestoring = false;
    // It knows every product but this one.
    std::string UnknownProduct;
    std::string DeferredProduct;

    std::vector<std::string> Requests;
    int Restores = 0;
    std::vector<std::string> LogLines;

    bool Initialized() const override { return IsReady; }
    void InitializePurchasing() override {}
    Signal<>& OnStateChange() override { return stateChanged_; }
    // The same record at each call, so that a test can fill it.
    Ref<StoreProduct> GetProduct(const std::string& productID) override;
    std::vector<std::string> GetProductIDs() override { return {}; }
    bool InitiatePurchase(const std::string& productID) override;
    std::optional<std::string> CurrentPurchaseID() const override { return {}; }
    bool PurchaseInProgress() const override { return IsBusy; }
    bool IsProductDeferred(const std::string& productID) override { return productID == DeferredProduct; }
    void RestoreTransactions() override { ++Restores; }
    bool RestoringTransactions() const override { return IsRestoring; }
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
    OrderedMap<std::string, Ref<StoreProduct>> products_;
    Signal<> stateChanged_;
    InitiatingPurchaseEvent initiating_;
    PurchaseResultEvent result_;
    PurchaseClaimedEvent claimed_;
};

} // namespace Qorv
