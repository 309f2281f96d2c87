/*
 * Sorts awarded purchases into local and restored ones with a saved list of product IDs. Beginning
 * a purchase adds its ID, and a failure or a claim takes one copy out again. A claim that finds a
 * copy is reported as local, one that finds none as restored. A successful result leaves the list
 * alone, because the claim still has to find the entry.
 */
#include "framework/purchasing/attribution/LocallyInitiatedPurchasesTracker.h"

#include "engine/reflection/Describe.h"
#include "framework/data/variables/PravelVariables.h"

namespace Qorv {

REGISTER_TYPE(LocallyInitiatedPurchasesTracker);

void LocallyInitiatedPurchasesTracker::Describe(TypeBuilder<LocallyInitiatedPurchasesTracker>& type) {
    type.Base<ABaseService>();
    type.Implements<ILocallyInitiatedPurchases>();
    type.Field("PurchaseIDs", &LocallyInitiatedPurchasesTracker::PurchaseIDs_).Required();
}

void LocallyInitiatedPurchasesTracker::OnCreate() {
    AGame::OnServiceWeak<IPurchasingManager>(Bind<&LocallyInitiatedPurchasesTracker::OnPurchasingReady>(this));
}

void LocallyInitiatedPurchasesTracker::OnPurchasingReady(Ref<IPurchasingManager> purchasing) {
    using Self = LocallyInitiatedPurchasesTracker;
    purchasing->OnInitiatingPurchaseEvent().Add(Bind<&Self::OnPurchaseInitiating>(this));
    purchasing->OnPurchaseResultEvent().Add(Bind<&Self::OnPurchaseResult>(this));
    purchasing->OnPurchaseClaimedEvent().Add(Bind<&Self::OnPurchaseClaimed>(this));
    // Registered after the handlers are attached, so whoever gets the service finds it already
    // following purchases.
    RegisterService();
}

void LocallyInitiatedPurchasesTracker::OnDestroy() {
    // If the purchasing service never came, nothing was registered and there is nothing to undo.
    if (AGame::IsServiceRegisteredWith<ILocallyInitiatedPurchases>(this)) UnregisterService();
}

void LocallyInitiatedPurchasesTracker::OnPurchaseInitiating(const std::string& productID) {
    PurchaseIDs().push_back(productID);
    // The list was changed in place, without SetValue, so the save has to be asked for.
    PurchaseIDs_->SaveValue();
}

void LocallyInitiatedPurchasesTracker::OnPurchaseResult(Ref<StoreProduct> product, bool purchased, bool,
                                                        PurchaseFailureReason) {
    if (!purchased) TryRemove(product->ID);
}

void LocallyInitiatedPurchasesTracker::OnPurchaseClaimed(Ref<StoreProduct> product) {
    // The entry goes before the signal does, so a listener that calls IsLocallyInitiatedPurchase
    // no longer counts this purchase.
    const bool isLocal = TryRemove(product->ID);
    (isLocal ? onLocalPurchaseClaimed_ : onRestorePurchaseClaimed_).Dispatch(product);
}

bool LocallyInitiatedPurchasesTracker::TryRemove(const std::string& productID) {
    std::vector<std::string>& ids = PurchaseIDs();
    const auto found = std::ranges::find(ids, productID);
    if (found == ids.end()) return false;
    // Takes out a single copy: of two begun purchases of gems_1, the first claim leaves one for
    // the second.
    ids.erase(found);
    PurchaseIDs_->SaveValue();
    return true;
}

bool LocallyInitiatedPurchasesTracker::IsLocallyInitiatedPurchase(const std::string& productID) const {
    return std::ranges::count(PurchaseIDs(), productID) > 0;
}

bool LocallyInitiatedPurchasesTracker::IsLocallyInitiatedPurchase(const StoreProduct& product) const {
    return IsLocallyInitiatedPurchase(product.ID);
}

std::vector<std::string>& LocallyInitiatedPurchasesTracker::PurchaseIDs() const {
    // An empty list reads back as none.
    if (!PurchaseIDs_->GetValue()) PurchaseIDs_->SetValue(SharedList<std::string>::Of({}));
    return *PurchaseIDs_->GetValue();
}

} // namespace Qorv
