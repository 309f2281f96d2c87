#pragma once
// Shows a store product: its title, its description and its price, or the purchasing service's words for why there are
// none. It follows the store for as long as it is shown, and tells how the purchases of its product end.

#include "engine/events/AuthoredEvent.h"
#include "framework/purchasing/ProductID.h"
#include "framework/purchasing/StoreProduct.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class AIAPPurchaseDisplay : public ParentViewBehaviour {
public:
    // Takes the product, whether it was bought, and why not.
    using PurchaseResultEvent = AuthoredEvent<Ref<StoreProduct>, bool, PurchaseFailureReason>;

    static void Describe(TypeBuilder<AIAPPurchaseDisplay>& type);

    std::string ProductID() const { return ProductID_.ID(); }
    void ProductID(const std::string& productID);
    PurchaseResultEvent& OnPurchaseResult() { return OnPurchaseResult_; }

protected:
    void OnShow() override;
    void OnHide() override;
    void OnAppFocus(bool hasFocus) override;

    virtual void OnProductIDChanged() {}

    // Only the enabled parts are written.
    virtual bool TitleEnabled() const = 0;
    virtual bool DescriptionEnabled() const = 0;
    virtual bool PriceEnabled() const = 0;
    virtual std::string Title() const = 0;
    virtual void Title(const std::string& title) = 0;
    virtual std::string Description() const = 0;
    virtual void Description(const std::string& description) = 0;
    virtual std::string Price() const = 0;
    virtual void Price(const std::string& price) = 0;

    // Brings everything up to date.
    virtual void OnStateChange();
    virtual void HandlePurchasingUnavailable();
    virtual void HandleProductNotFound();
    virtual void ShowProduct(const StoreProduct& product);
    virtual void HandlePurchaseResult(const Ref<StoreProduct>& product, bool isSuccessful,
                                      PurchaseFailureReason reason) {}

private:
    void ShowTexts(const std::string& title, const std::string& description, const std::string& price);
    void OnAnyPurchaseResult(Ref<StoreProduct> product, bool isSuccessful, bool isConsumed,
                             PurchaseFailureReason reason);

    Qorv::ProductID ProductID_;
    PurchaseResultEvent OnPurchaseResult_;
};

} // namespace Qorv
