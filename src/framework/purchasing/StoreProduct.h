#pragma once
// What the store knows of one product, and of the player's latest purchase of it. The store client keeps one record for
// each product and updates it in place; everybody else only reads.

#include "engine/Engine.h"

namespace Qorv {

enum class ProductType { Consumable, NonConsumable, Subscription };

// Complete lets the store finish the transaction. A pending purchase stays open, and the store reports it again.
enum class PurchaseProcessingResult { Complete, Pending };

// Unknown also accompanies every successful result.
enum class PurchaseFailureReason {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
};

// How the store presents a product, in the player's language and currency.
struct ProductMetadata {
    // In the currency's unit, for services that want it so.
    double LocalizedPrice() const { return static_cast<double>(LocalizedPriceMicros) / 1e6; }

    std::string LocalizedTitle;
    std::string LocalizedDescription;
    std::string LocalizedPriceText;
    // In millionths of the currency's unit: 4.99 is 4'990'000.
    std::int64_t LocalizedPriceMicros = 0;
    // Three letters, as in ISO 4217.
    std::string CurrencyCode;
};

struct StoreProduct : Object {
    bool HasReceipt() const { return !Receipt.empty(); }

    // The catalogue's ID, which is the same in every store.
    std::string ID;
    ProductType Type = ProductType::Consumable;
    ProductMetadata Metadata;
    bool AvailableToPurchase = false;
    // These two are empty unless a purchase is open or owned.
    std::string TransactionID;
    std::string Receipt;
};

} // namespace Qorv
