/*
 * Stands between game code and the store. Callers come in through IPurchasingManager or
 * IPurchasingHistoryTracker, and the store answers through the IStoreListener callbacks. A request
 * leaves through InitiatePurchase and its outcome arrives later in ProcessPurchase or
 * OnPurchaseFailed, so what happens in between is held in currentPurchaseID_, pendingProducts_ and
 * restoringTransactions_. Products can be fetched and bought only after OnInitialized has
 * delivered the store's controller.
 */
#pragma once
// The purchasing service of phones. It starts the store client, sends it the player's requests, and hands every
// purchase that the store reports to its listeners. What none of them completes stays pending, here and with the store.
// It also keeps the history of purchases. See docs/framework/purchasing.md.

#include "framework/core/services/AService.h"
#include "framework/purchasing/DefaultIAPLogger.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/purchasing/history/IPurchasingHistoryTracker.h"
#include "framework/purchasing/store/CustomPurchasingModule.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

// Forward declarations are enough, because these types appear here only behind Ref or a reference.
// Code that uses their members includes their own headers.
class APurchaseListener;
class PurchasingHistorySaveData;
class PurchasingHistorySaveVariable;
class WindowDefinition;

// The interfaces are virtual bases, so one that another base also inherits virtually exists only
// once in the object.
class IAPManager : public ALoadableServiceManager<IPurchasingManager>,
                   public virtual IPurchasingManager,
                   public virtual IPurchasingHistoryTracker,
                   public virtual IStoreListener {
public:
    static void Describe(TypeBuilder<IAPManager>& type);

    static bool IsGooglePlayStoreSelected();
    static bool IsAppleAppStoreSelected();

    // The order matters: a purchase is offered from front to back until one listener completes it.
    // The settings may hold null entries.
    const std::vector<Ref<APurchaseListener>>& PurchaseListeners() const { return PurchaseListeners_; }
    bool InitializeOnAwake() const { return InitializeOnAwake_; }
    bool WaitForDataLoad() const { return WaitForDataLoad_; }
    bool CheckListenerBeforePurchase() const { return CheckListenerBeforePurchase_; }
    bool EnableSinglePurchaseLock() const { return EnableSinglePurchaseLock_; }
    const Ref<WindowDefinition>& MissingAccountInfoWindow() const { return MissingAccountInfoWindow_; }
    const std::string& MissingAccountText() const { return MissingAccountText_; }
    bool FetchPurchasesAtInitialize() const { return FetchPurchasesAtInitialize_; }

    // False also after a failed start, so it does not tell whether an answer is still to come.
    bool Initialized() const override { return initState_ == InitState::Initialized; }
    // Once a start has succeeded or failed, a further call does nothing and the store is not asked
    // again.
    void InitializePurchasing() override;
    // Ends when the store has answered, also if that is with a failure, or has been silent for too long. It still
    // counts if the store gets ready later.
    Task<> InitializePurchasingAsync();

    // Null until the store has reported that it is ready.
    Ref<StoreProduct> GetProduct(const std::string& productID) override;
    std::vector<Ref<StoreProduct>> GetAllProducts();
    // Keeps the order of the catalogue and leaves out blank IDs: "gems", " ", "pass" gives "gems",
    // "pass".
    std::vector<std::string> GetProductIDs() override;
    // Compares the catalogue's own ID, not the override for a single store.
    bool HasProductInCatalog(const std::string& productID);

    // True means only that the request went out; the outcome follows through the store's
    // callbacks. It is false, and nothing is sent, before the store is ready, during a restore,
    // while another purchase holds the lock, or when the listener check finds nobody for the ID.
    bool InitiatePurchase(const std::string& productID) override;
    std::optional<std::string> CurrentPurchaseID() const override { return currentPurchaseID_; }
    // Depends on the single purchase lock: with the lock off this is false even while
    // CurrentPurchaseID has a value.
    bool PurchaseInProgress() const override;
    bool IsProductDeferred(const std::string& productID) override;
    // Offers the pending purchases to the listeners again, and gives the number that they have completed.
    int TryToApplyPendingPurchases();

    // The way depends on both the platform and the selected store. A second call during a running
    // restore is ignored.
    void RestoreTransactions() override;
    bool RestoringTransactions() const override { return restoringTransactions_; }

    Signal<>& OnStateChange() override { return onStateChange_; }
    InitiatingPurchaseEvent& OnInitiatingPurchaseEvent() override { return onInitiatingPurchase_; }
    // Raised before the state change. The claimed event comes after both, and not at all for a
    // failed purchase.
    PurchaseResultEvent& OnPurchaseResultEvent() override { return onPurchaseResult_; }
    PurchaseClaimedEvent& OnPurchaseClaimedEvent() override { return onPurchaseClaimed_; }

    std::string PendingPurchase() const override;
    std::string UnavailableTitle() const override;
    std::string UnavailableDescription() const override;
    std::string UnavailablePrice() const override;
    std::string MissingProductTitle() const override;
    std::string MissingProductDescription() const override;
    std::string MissingProductPrice() const override;

    bool HasProductBeenClaimed(const std::string& productID) const override;
    bool HasAnyProductBeenClaimed() const override;
    void RegisterProductPurchased(const std::string& productID) override;
    Signal<const std::string&>& ProductPurchased() override { return productPurchased_; }
    // None without a history variable.
    Ref<PurchasingHistorySaveData> SaveData() const;

    // Adds to the default logger and does not replace it.
    void RegisterLogger(const Ref<IIAPLogger>& logger) override { iapLoggers_.push_back(logger); }
    void Log(LogType logType, const std::string& message, LogOption option = LogOption::None) override;
    void Log(const std::string& message, LogOption option = LogOption::None) { Log(LogType::Log, message, option); }
    void LogWarning(const std::string& message, LogOption option = LogOption::None);
    void LogError(const std::string& message, LogOption option = LogOption::None);

    void OnInitialized(const Ref<IStoreController>& controller, const StoreExtensions& extensions) override;
    void OnInitializeFailed(InitializationFailureReason reason, const std::string& message) override;
    // The answer decides what the store does next: Complete lets it close the purchase, Pending
    // keeps it open. A deferred product gets Pending without any listener being asked.
    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) override;
    // A failure of another product leaves the current purchase in progress.
    void OnPurchaseFailed(const Ref<StoreProduct>& product, PurchaseFailureReason reason,
                          const std::string& message) override;

protected:
    // Throws when the game services are not registered, and the manager is then not available as a
    // service.
    Task<> LoadRoutine(Action<float> progress) override;
    void PopulateDependencies(TypeSet& dependencies) const override;
    void OnDestroy() override;

    // The store has taken these products back, after a refund for one.
    virtual void HandleProductsRevoked(const std::vector<Ref<StoreProduct>>& products) {}

private:
    // Failed is separate from NotStarted so that a failed start is not mistaken for one that may
    // still be made.
    enum class InitState { NotStarted, Started, Initialized, Failed };
    // NobodyListens is kept apart from Pending because a missing listener is logged as an error,
    // though the store gets the answer Pending for both.
    enum class Delivery { NobodyListens, Pending, Consumed };

    bool TryStartInitialization();
    // The store is started for either value; game services that failed only leave a line in the
    // log.
    void InitializeAfterGameServices(bool haveStarted);
    void InitializePurchasingInternal();
    StoreConfiguration MakeConfiguration();
    void PopulateConfigurationBuilder(StoreConfiguration& configuration) const;
    void StartHistoryTracker();
    void OnBillingServiceDisconnected();
    void HandleAppleEntitlementsRevoked(const std::vector<Ref<StoreProduct>>& products);

    bool CheckInitialized(std::string_view operation);
    bool CheckCanPurchase(const std::string& productID);
    std::vector<Ref<APurchaseListener>> ListenersOf(const std::string& productID) const;
    void LogListening(const APurchaseListener& listener, const std::string& productID);
    bool IsDeferred(const Ref<StoreProduct>& product) const;
    // A listener that throws counts as one that has not completed the purchase, and the next gets
    // its turn.
    Delivery Deliver(const Ref<StoreProduct>& product);
    void LogFailure(const StoreProduct& product, PurchaseFailureReason reason, const std::string& message);
    void EndPurchase(const Ref<StoreProduct>& product, bool purchased, bool consumed, PurchaseFailureReason reason);
    void OnGooglePlayDeferred(Ref<StoreProduct> product);
    void OnAppleStoreDeferred(Ref<StoreProduct> product);

    bool TryAskStoreToRestore(PlatformKind platform);
    // Needed because the store may never answer, and restoringTransactions_ would then refuse
    // every later purchase.
    Task<> StopWaitingForRestore();
    void OnTransactionsRestored(bool success, const std::string& errorText);
    void RecordPurchase(Ref<StoreProduct> product, bool purchased, bool consumed, PurchaseFailureReason reason);

    std::vector<Ref<APurchaseListener>> PurchaseListeners_;
    // When false, the load ends without starting the store, and InitializePurchasing has to be
    // called by hand.
    bool InitializeOnAwake_ = true;
    bool WaitForDataLoad_ = true;
    bool CheckListenerBeforePurchase_ = true;
    bool EnableSinglePurchaseLock_ = true;
    Ref<WindowDefinition> MissingAccountInfoWindow_;
    std::string MissingAccountText_ =
        "Unable to connect to the Google Play Billing service. User may not have a Google account on their device.";
    bool FetchPurchasesAtInitialize_ = true;
    Ref<CustomPurchasingModule> CustomPurchasingModule_ = New<CustomPurchasingModule>();
    OrmunLocalizedString PendingPurchaseTitleTerm_;
    OrmunLocalizedString UnavailableTitleTerm_, UnavailableDescriptionTerm_, UnavailablePriceTerm_;
    OrmunLocalizedString MissingProductTitleTerm_, MissingProductDescriptionTerm_, MissingProductPriceTerm_;
    Ref<PurchasingHistorySaveVariable> PurchasingHistorySaveVariable_;

    InitState initState_ = InitState::NotStarted;
    std::optional<ProductCatalog> catalog_;
    Ref<IStoreController> controller_;
    StoreExtensions extensions_;
    // With the lock off a newer request overwrites it, so it names the last product asked for.
    std::optional<std::string> currentPurchaseID_;
    bool restoringTransactions_ = false;
    // A product that is reported twice is still applied once.
    std::vector<Ref<StoreProduct>> pendingProducts_;
    std::vector<Ref<IIAPLogger>> iapLoggers_ = {New<DefaultIAPLogger>()};

    Signal<> onStateChange_;
    InitiatingPurchaseEvent onInitiatingPurchase_;
    PurchaseResultEvent onPurchaseResult_;
    PurchaseClaimedEvent onPurchaseClaimed_;
    Signal<const std::string&> productPurchased_;
};

} // namespace Qorv
