/*
 * Registers the product enums' values by name for reflection; a value added to an enum in the
 * header belongs here too.
 */
#include "framework/purchasing/StoreProduct.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(ProductType, Consumable, NonConsumable, Subscription);
REGISTER_ENUM(PurchaseProcessingResult, Complete, Pending);
REGISTER_ENUM(PurchaseFailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable,
              SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown);

} // namespace Qorv
