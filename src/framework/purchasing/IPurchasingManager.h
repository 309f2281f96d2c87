#pragma once
// The service through which every store purchase goes. InitiatePurchase only sends the request; the events tell the
// outcome, also of purchases that were begun in an earlier run or on another device.

#include "framework/core/services/IService.h"
#include "framework/purchasing/IIAPLogger.h"
#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

class IPurchasingManager : public virtual IService {
public:
    // Takes the product's ID.
    using InitiatingPurchaseEvent = Event<const std::string&>;
    // Takes the product, whether the store reported a purchase, whether a listener completed it, and why it failed.
    using PurchaseResultEvent = Event<Ref<StoreProduct>, bool, bool, PurchaseFailureReason>;
    using PurchaseClaimedEvent = Event<Ref<StoreProduct>>;

    using OnInitiatingPurchaseDelegate = InitiatingPurchaseEvent::Listener;
    using OnPurchaseResultDelegate = PurchaseResultEvent::Listener;
    using OnPurchaseClaimedDelegate = PurchaseClaimedEvent::Listener;

    // True once the store has answered the initialisation, which only the first call starts.
    virtual bool Initialized() const = 0;
    virtual void InitializePurchasing() = 0;
    // Dispatched when the store is initialised, and when a purchase is initiated, processed, failed or deferred.
    virtual Signal<>& OnStateChange() = 0;

    // None for an unknown ID. Both find nothing until the store is initialised.
    virtual Ref<StoreProduct> GetProduct(const std::string& productID) = 0;
    virtual std::vector<std::string> GetProductIDs() = 0;

    // True if the request went to the store.
    virtual bool InitiatePurchase(const std::string& productID) = 0;
    virtual std::optional<std::string> CurrentPurchaseID() const = 0;
    virtual bool PurchaseInProgress() const = 0;
    // Whether the store holds a purchase of the product that still waits for its payment.
    virtual bool IsProductDeferred(const std::string& productID) = 0;

    // Asks the store to deliver again what the player owns.
    virtual void RestoreTransactions() = 0;
    virtual bool RestoringTransactions() const = 0;

    // Just before a request goes to the store.
    virtual InitiatingPurchaseEvent& OnInitiatingPurchaseEvent() = 0;
    // After every purchase that was processed or has failed.
    virtual PurchaseResultEvent& OnPurchaseResultEvent() = 0;
    // After a purchase was awarded to the player.
    virtual PurchaseClaimedEvent& OnPurchaseClaimedEvent() = 0;

    // Shown instead of the price of a deferred purchase.
    virtual std::string PendingPurchase() const = 0;
    // Shown until the store is initialised.
    virtual std::string UnavailableTitle() const = 0;
    virtual std::string UnavailableDescription() const = 0;
    virtual std::string UnavailablePrice() const = 0;
    // Shown for a product that the store doesn't have.
    virtual std::string MissingProductTitle() const = 0;
    virtual std::string MissingProductDescription() const = 0;
    virtual std::string MissingProductPrice() const = 0;

    // Log hands its line to every registered logger.
    virtual void RegisterLogger(const Ref<IIAPLogger>& logger) = 0;
    virtual void Log(LogType logType, const std::string& message, LogOption option = LogOption::None) = 0;
};

} // namespace Qorv
