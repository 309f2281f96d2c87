/*
 * Lets a test raise a store's purchase events by hand. A request is only recorded and announced;
 * its outcome comes when the test calls for one. Requests and outcomes are independent, so a
 * product can be delivered that nobody asked for.
 */
#include "testing/FakePurchasingManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(FakePurchasingManager);

bool FakePurchasingManager::Deliver(const std::string& productID, APurchaseListener& listener) {
    const Ref<StoreProduct> product = GetProduct(productID);
    const bool isComplete = listener.ProcessPurchase(product) == PurchaseProcessingResult::Complete;
    // Reported as a success even if the listener leaves the purchase pending; only the third
    // argument and the claim event below depend on its answer.
    result_.Invoke(product, true, isComplete, PurchaseFailureReason::Unknown);
    if (isComplete) claimed_.Invoke(product);
    return isComplete;
}

void FakePurchasingManager::Fail(const std::string& productID) {
    result_.Invoke(GetProduct(productID), false, false, PurchaseFailureReason::UserCancelled);
}

void FakePurchasingManager::Succeed(const std::string& productID) {
    result_.Invoke(GetProduct(productID), true, true, PurchaseFailureReason::Unknown);
}

Ref<StoreProduct> FakePurchasingManager::GetProduct(const std::string& productID) {
    if (productID == UnknownProduct) return nullptr;
    // A reference into the map, so that the record made below is stored there and found by the
    // next call.
    Ref<StoreProduct>& product = products_[productID];
    if (product) return product;
    product = New<StoreProduct>();
    product->ID = productID;
    product->AvailableToPurchase = true;
    return product;
}

bool FakePurchasingManager::InitiatePurchase(const std::string& productID) {
    // A refused request leaves no entry in Requests and raises no event.
    if (!AcceptsRequests) return false;
    Requests.push_back(productID);
    initiating_.Invoke(productID);
    return true;
}

} // namespace Qorv
