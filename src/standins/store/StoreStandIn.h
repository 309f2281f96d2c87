#pragma once
// The demo store, which stands in for the phone's: it charges nothing and uses no network. A purchase is in its ledger
// before the game hears of it, and is closed only after the game has saved, along with the note that it was delivered.
// So a sudden death neither loses a purchase nor repeats it. See docs/framework/stand-ins.md.

#include "framework/core/services/AService.h"
#include "framework/purchasing/store/IStoreClient.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "standins/store/StoreLedger.h"

namespace Engine {
class Locale;
}

namespace Qorv {
class PersistentStringListVariable;
class WindowDefinition;
} // namespace Qorv

namespace StandIns {

class StoreCatalog;

class StoreStandIn : public AService<IStoreClient>,
                     public virtual IStoreClient,
                     public virtual IStoreController,
                     public virtual IAndroidStoreExtension,
                     public virtual ITransactionHistoryExtension {
public:
    static void Describe(TypeBuilder<StoreStandIn>& type);

    PlatformKind Platform() const override { return Application::Platform(); }
    std::string_view SelectedStore() const override;
    ProductCatalog LoadDefaultCatalog() const override;
    void Initialize(const Ref<IStoreListener>& listener, StoreConfiguration configuration) override;

    const std::vector<Ref<StoreProduct>>& Products() const override { return products_; }
    Ref<StoreProduct> ProductWithID(const std::string& productID) const override;
    void InitiatePurchase(const std::string& productID) override;
    void ConfirmPendingPurchase(const Ref<StoreProduct>& product) override;

    bool IsPurchasedProductDeferred(const Ref<StoreProduct>& product) const override;
    void RestoreTransactions(RestoreCallback callback) override;

    std::string LastStoreSpecificErrorCode() const override { return ToText(lastFailure_); }
    std::optional<std::string> LastPurchaseFailureDescription() const override { return std::nullopt; }

    // The payments that the store was waiting for have come.
    void ApproveDeferredPurchases();

protected:
    void OnDestroy() override;

private:
    // Besides the open purchases, a restore reports the owned ones that this save hasn't had.
    enum class Scope { Open, Restore };

    Task<> Connect();
    void CreateProducts();
    void UpdateProducts();
    void OnLocaleChanged(Ref<Locale> locale);

    Task<> Sell(Ref<StoreProduct> product);
    std::optional<PurchaseFailureReason> FindRefusal(const StoreProduct& product) const;
    void TakePayment(const Ref<StoreProduct>& product);
    void Fail(const Ref<StoreProduct>& product, PurchaseFailureReason reason);

    Task<> Restore(RestoreCallback callback);
    Routine ReportWhenLoaded(Scope scope);
    bool NeedsReport(const StoreProduct& product, Scope scope) const;
    void Report(const Ref<StoreProduct>& product);

    bool IsDelivered(const StoreProduct& product) const;
    void MarkDelivered(const StoreProduct& product);
    void ForgetDelivery(const StoreProduct& product);
    Routine CloseWhenSaved();
    void CloseCompleted();

    Ref<StoreCatalog> Catalog_;
    Ref<WindowDefinition> Sheet_;
    // The transaction IDs of what this save has been given: the owned products, and purchases that aren't closed yet.
    Ref<PersistentStringListVariable> Delivered_;
    // A toast for a purchase that fails through no choice of the player's.
    OrmunLocalizedString FailedTerm_;

    Ref<IStoreListener> listener_;
    StoreConfiguration configuration_;
    StoreLedger ledger_;
    std::vector<Ref<StoreProduct>> products_;
    std::vector<Ref<StoreProduct>> completed_; // These wait for the game to save.
    bool isSheetOpen_ = false;
    PurchaseFailureReason lastFailure_ = PurchaseFailureReason::Unknown;
};

} // namespace StandIns
