/*
 * Answers state queries and text getters with constants, hands out real event objects, and sends
 * everything else to Refuse. Code that checks Initialized first, or only subscribes to events,
 * therefore runs in a browser as it does elsewhere, while an attempt to buy or restore fails at
 * once.
 */
#pragma once
// Holds the purchasing service's place in a browser build, which has no store. It is never initialised, its events are
// never raised, and every operation throws a NotImplementedException.

#include "framework/core/services/AService.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/purchasing/store/IStoreListener.h"

namespace Qorv {

class WebGLIAPManager : public AServiceManager<IPurchasingManager>,
                        public virtual IPurchasingManager,
                        public virtual IStoreListener {
public:
    static void Describe(TypeBuilder<WebGLIAPManager>& type);

    bool Initialized() const override { return false; }
    bool PurchaseInProgress() const override { return false; }
    bool RestoringTransactions() const override { return false; }
    std::optional<std::string> CurrentPurchaseID() const override { return std::nullopt; }

    // Empty rather than refusing, because the interface has the Unavailable texts shown for as
    // long as the store isn't initialised, which here is the whole run.
    std::string PendingPurchase() const override { return {}; }
    std::string UnavailableTitle() const override { return {}; }
    std::string UnavailableDescription() const override { return {}; }
    std::string UnavailablePrice() const override { return {}; }
    std::string MissingProductTitle() const override { return {}; }
    std::string MissingProductDescription() const override { return {}; }
    std::string MissingProductPrice() const override { return {}; }

    Signal<>& OnStateChange() override { return onStateChange_; }
    InitiatingPurchaseEvent& OnInitiatingPurchaseEvent() override { return onInitiatingPurchase_; }
    PurchaseResultEvent& OnPurchaseResultEvent() override { return onPurchaseResult_; }
    PurchaseClaimedEvent& OnPurchaseClaimedEvent() override { return onPurchaseClaimed_; }

    // Refuse never returns, so the methods below that promise a result need no return statement.
    void InitializePurchasing() override { Refuse(); }
    Ref<StoreProduct> GetProduct(const std::string&) override { Refuse(); }
    std::vector<std::string> GetProductIDs() override { Refuse(); }
    bool InitiatePurchase(const std::string&) override { Refuse(); }
    bool IsProductDeferred(const std::string&) override { Refuse(); }
    void RestoreTransactions() override { Refuse(); }
    // IPurchasingManager doesn't declare this one, so it can't be called through the service
    // interface.
    int TryToApplyPendingPurchases() { Refuse(); }
    void RegisterLogger(const Ref<IIAPLogger>&) override { Refuse(); }
    void Log(LogType, const std::string&, LogOption) override { Refuse(); }

    // The store's callbacks. InitializePurchasing throws before it could hand this listener to a
    // store, so nothing in this class leads to them.
    void OnInitialized(const Ref<IStoreController>&, const StoreExtensions&) override { Refuse(); }
    void OnInitializeFailed(InitializationFailureReason, const std::string&) override { Refuse(); }
    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>&) override { Refuse(); }
    void OnPurchaseFailed(const Ref<StoreProduct>&, PurchaseFailureReason, const std::string&) override { Refuse(); }

private:
    // Without noreturn, compilers would warn about the callers that end without returning a value.
    [[noreturn]] static void Refuse();

    // Members, because the getters return references that must stay valid as long as the manager.
    Signal<> onStateChange_;
    InitiatingPurchaseEvent onInitiatingPurchase_;
    PurchaseResultEvent onPurchaseResult_;
    PurchaseClaimedEvent onPurchaseClaimed_;
};

} // namespace Qorv
