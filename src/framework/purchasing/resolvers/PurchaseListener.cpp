/*
 * Finds the table entry for a product and passes each stage of the purchase to that entry's
 * resolver. The resolver's answer decides whether the store may complete the purchase or must keep
 * it pending. Only after a reward was given is the claim announced.
 */
#include "framework/purchasing/resolvers/PurchaseListener.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(PurchaseListener);

void RewardForPurchase::Describe(TypeBuilder<RewardForPurchase>& type) {
    type.Field("ProductID", &RewardForPurchase::ProductID_);
    // Assets that still use the older key are read too.
    type.Field("RewardResolver", &RewardForPurchase::RewardResolver_).Was("rewardResolver");
}

void PurchaseListener::Describe(TypeBuilder<PurchaseListener>& type) {
    type.Base<APurchaseListener>();
    type.Field("PurchaseDefinitions", &PurchaseListener::PurchaseDefinitions_);
}

bool PurchaseListener::IsListeningToId(const std::string& productID) const {
    return GetPurchaseRewardForProduct(productID) != nullptr;
}

void PurchaseListener::OnPurchaseInitiated(const std::string& productID) {
    if (const auto resolver = ResolverOf(productID)) resolver->OnPurchaseInitiated(productID);
}

PurchaseProcessingResult PurchaseListener::ProcessPurchase(const Ref<StoreProduct>& product) {
    return OnPurchaseCompleted(product) ? PurchaseProcessingResult::Complete : PurchaseProcessingResult::Pending;
}

bool PurchaseListener::OnPurchaseCompleted(const Ref<StoreProduct>& product) {
    const RewardForPurchase* entry = GetPurchaseRewardForProduct(product->ID);
    // A product outside the table stays pending without an error in the log.
    if (!entry) return false;
    // An entry without a resolver counts as a refusal: it is logged and the purchase stays
    // pending.
    if (!entry->RewardResolver_ || !entry->RewardResolver_->OnPurchaseCompleted(product)) {
        LogError(Format("Unable to claim product '{0}' in purchase listener '{1}' on GO '{2}'", product->ID,
                        Engine::TypeName(typeid(*this)), Name()));
        return false;
    }
    // The reward is the player's by now. If one who only hears of it could throw here, the store would deliver it
    // again.
    Logger::Guard([&] { ProductClaimed(product, *entry); }, this);
    // Reached even if a handler threw, so the purchase completes.
    return true;
}

void PurchaseListener::ProductClaimed(const Ref<StoreProduct>& product, const RewardForPurchase& entry) {
    onProductClaimed_.Invoke(product, entry);
}

void PurchaseListener::OnPurchaseFailed(const Ref<StoreProduct>& product, PurchaseFailureReason) {
    if (const auto resolver = ResolverOf(product->ID)) resolver->OnPurchaseFailed(product);
}

// Null both for an unknown product and for an entry without a resolver, so callers need one check
// only.
Ref<APurchaseRewardResolver> PurchaseListener::ResolverOf(const std::string& productID) const {
    const RewardForPurchase* entry = GetPurchaseRewardForProduct(productID);
    return entry ? entry->RewardResolver_ : nullptr;
}

// The result points into PurchaseDefinitions_ and holds only while that vector is unchanged.
const RewardForPurchase* PurchaseListener::GetPurchaseRewardForProduct(const std::string& productID) const {
    // The first match wins: of two entries for "gems", the second is never asked.
    for (const RewardForPurchase& entry : PurchaseDefinitions_)
        if (entry.ProductID_.ID() == productID) return &entry;
    return nullptr;
}

} // namespace Qorv
