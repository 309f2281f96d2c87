#pragma once
// What only some stores can do.

#include "framework/purchasing/StoreProduct.h"

namespace Qorv {

// Takes whether the restore has worked, and the error's text.
using RestoreCallback = Action<bool, const std::string&>;

class IAndroidStoreExtension {
public:
    virtual ~IAndroidStoreExtension() = default;
    // Whether the purchase still waits for its payment.
    virtual bool IsPurchasedProductDeferred(const Ref<StoreProduct>& product) const = 0;
    virtual void RestoreTransactions(RestoreCallback callback) = 0;
};

class IIosStoreExtension {
public:
    virtual ~IIosStoreExtension() = default;
    virtual void RegisterPurchaseDeferredListener(Action<Ref<StoreProduct>> listener) = 0;
    virtual void RestoreTransactions(RestoreCallback callback) = 0;
};

class IWindowsStoreExtension {
public:
    virtual ~IWindowsStoreExtension() = default;
    virtual void RestoreTransactions() = 0;
};

class ITransactionHistoryExtension {
public:
    virtual ~ITransactionHistoryExtension() = default;
    // The name of the store's own code for the latest failure.
    virtual std::string LastStoreSpecificErrorCode() const = 0;
    virtual std::optional<std::string> LastPurchaseFailureDescription() const = 0;
};

// Those that the running store doesn't have are none.
struct StoreExtensions {
    Ref<IAndroidStoreExtension> Android;
    Ref<IIosStoreExtension> Ios;
    Ref<IWindowsStoreExtension> Windows;
    Ref<ITransactionHistoryExtension> TransactionHistory;
};

} // namespace Qorv
