/*
 * Leads purchases from the start of the store to the award of a product. The start goes through
 * the game services to the store client, which answers with OnInitialized or OnInitializeFailed.
 * InitiatePurchase then notes the product as the current purchase and asks the store, whose answer
 * arrives in ProcessPurchase or OnPurchaseFailed; these consult the listeners and let go of the
 * current purchase in EndPurchase. A product that no listener completes waits in pendingProducts_
 * until TryToApplyPendingPurchases offers it again. Restored purchases take the same way through
 * ProcessPurchase, without having been initiated here.
 */
#include "framework/purchasing/IAPManager.h"

#include "engine/objects/TellEach.h"
#include "engine/reflection/Describe.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "framework/purchasing/APurchaseListener.h"
#include "framework/purchasing/catalog/CustomProductCatalog.h"
#include "framework/purchasing/catalog/PurchasingUtils.h"
#include "framework/purchasing/history/PurchasingHistorySaveData.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"

#include <algorithm>

namespace Qorv {
namespace {

std::string_view SelectedStore() {
    const Ref<IStoreClient> client = AGame::Service<IStoreClient>();
    return client ? client->SelectedStore() : "";
}

std::string_view ExplanationOf(InitializationFailureReason reason) {
    switch (reason) {
    case InitializationFailureReason::NoProductsAvailable: return "No products available for purchase!";
    case InitializationFailureReason::AppNotKnown:
        return "Is your App correctly uploaded on the relevant publisher console?";
    // Also serves any reason that has no case of its own.
    default: return "PurchasingUnavailable - Probably disabled on device";
    }
}

// The receipt itself stays out of the log.
std::string TransactionOf(const StoreProduct& product) {
    return Format("AvailableToPurchase: {0}, HasReceipt: {1}\nTransactionID: {2}", product.AvailableToPurchase,
                  product.HasReceipt(), product.TransactionID);
}

// The fallback stands in for an empty term, so that there is something to show before the terms
// are filled in.
std::string TextOr(const OrmunLocalizedString& term, const char* fallback) {
    return term.IsEmpty() ? fallback : term.ToString();
}

} // namespace

REGISTER_TYPE(IAPManager);

void IAPManager::Describe(TypeBuilder<IAPManager>& type) {
    using Self = IAPManager;
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<IPurchasingManager, IPurchasingHistoryTracker>();
    // The quoted names are the keys under which authored data sets these fields. After a change of
    // name, data that still uses the old key no longer reaches its field.
    type.Field("PurchaseListeners", &Self::PurchaseListeners_);
    type.Field("InitializeOnAwake", &Self::InitializeOnAwake_);
    type.Field("WaitForDataLoad", &Self::WaitForDataLoad_);
    type.Field("CheckListenerBeforePurchase", &Self::CheckListenerBeforePurchase_);
    type.Field("EnableSinglePurchaseLock", &Self::EnableSinglePurchaseLock_);
    type.Field("MissingAccountInfoWindow", &Self::MissingAccountInfoWindow_);
    type.Field("MissingAccountText", &Self::MissingAccountText_);
    type.Field("FetchPurchasesAtInitialize", &Self::FetchPurchasesAtInitialize_);
    type.Field("CustomPurchasingModule", &Self::CustomPurchasingModule_);
    type.Field("PendingPurchaseTitleTerm", &Self::PendingPurchaseTitleTerm_);
    type.Field("UnavailableTitleTerm", &Self::UnavailableTitleTerm_);
    type.Field("UnavailableDescriptionTerm", &Self::UnavailableDescriptionTerm_);
    type.Field("UnavailablePriceTerm", &Self::UnavailablePriceTerm_);
    type.Field("MissingProductTitleTerm", &Self::MissingProductTitleTerm_);
    type.Field("MissingProductDescriptionTerm", &Self::MissingProductDescriptionTerm_);
    type.Field("MissingProductPriceTerm", &Self::MissingProductPriceTerm_);
    type.Field("PurchasingHistorySaveVariable", &Self::PurchasingHistorySaveVariable_);
}

bool IAPManager::IsGooglePlayStoreSelected() {
    return SelectedStore() == PurchasingUtils::ANDROID_STORE;
}

bool IAPManager::IsAppleAppStoreSelected() {
    return SelectedStore() == PurchasingUtils::IOS_STORE || SelectedStore() == PurchasingUtils::MAC_STORE;
}

// Starting the store

void IAPManager::PopulateDependencies(TypeSet& dependencies) const {
    // InitializePurchasingAsync looks at the state of the game services once and doesn't wait for
    // it, so they have to be loaded before this manager.
    dependencies.Add<OrmunGameServicesManager>();
}

// Two settings give three ways. Without InitializeOnAwake nothing starts until someone calls
// InitializePurchasing. With WaitForDataLoad as well, loading lasts until the store has answered
// or the timeout has passed. Otherwise the start is only set off, and loading goes on without its
// result.
Task<> IAPManager::LoadRoutine(Action<float>) {
    if (!InitializeOnAwake_)
        LogWarning("Initialization during loading is turned off. Call InitializePurchasing() once purchases can be "
                   "processed: restored transactions may arrive right after it.");
    else if (WaitForDataLoad_)
        co_await InitializePurchasingAsync();
    else
        InitializePurchasing();
}

void IAPManager::InitializePurchasing() {
    if (!TryStartInitialization()) return;
    const auto gameServices = AGame::Service<OrmunGameServicesManager>();
    if (!gameServices)
        throw InvalidOperationException("[IAPManager] InitializePurchasing() - WaitForOrmunServices is true, but "
                                        "OrmunGameServicesInitializer service not found!");
    // The promise may settle after this manager has been destroyed, hence the test of self.
    gameServices->InitializeResultPromise()->Then([self = Ref(this)](OrmunGameServicesManager::State state) {
        if (self) self->InitializeAfterGameServices(state == OrmunGameServicesManager::State::Initialized);
    });
}

Task<> IAPManager::InitializePurchasingAsync() {
    if (TryStartInitialization()) {
        const auto gameServices = AGame::Service<OrmunGameServicesManager>();
        if (!gameServices)
            throw InvalidOperationException(Log::I(this) +
                                            "InitializePurchasing() - OrmunGameServicesInitializer service not found!");
        InitializeAfterGameServices(gameServices->InitializeState() == OrmunGameServicesManager::State::Initialized);
    }
    // Also waited for when an earlier call has begun the start, since a refusal above only skips
    // the block. A timeout leaves the state at Started, so a store that answers late is still
    // accepted by OnInitialized.
    if (!co_await HappensWithin(ServiceTimeoutSeconds,
                                [this] { return initState_ != InitState::Started || IsDestroyed(); }))
        LogWarning("The store doesn't answer. The game starts without it.", LogOption::NoStacktrace);
}

// A store that has failed to start isn't tried again.
bool IAPManager::TryStartInitialization() {
    if (initState_ != InitState::NotStarted) {
        LogWarning(Initialized() ? "InitializePurchasing() - already initialized!"
                                 : "InitializePurchasing() - already initializing!");
        return false;
    }
    // Set before anything is asked of the services, so that a second call during the start is
    // turned away.
    initState_ = InitState::Started;
    return true;
}

// The store works without the back-end, and the game must start even if that is down.
void IAPManager::InitializeAfterGameServices(bool haveStarted) {
    if (!haveStarted) LogWarning("OrmunGameServices were not initialized successfully!", LogOption::NoStacktrace);
    InitializePurchasingInternal();
}

void IAPManager::InitializePurchasingInternal() {
    // The order matters: MakeConfiguration reads the catalog, and the history must already be
    // listening when the client starts, as restored purchases may arrive right then.
    catalog_ = CustomProductCatalog::GetCompleteCatalog();
    StartHistoryTracker();
    // Without a client the failure is reported here in the store's place. Otherwise the state
    // would stay at Started, and a loading game would sit out the whole timeout.
    if (const Ref<IStoreClient> client = AGame::Service<IStoreClient>())
        client->Initialize(this, MakeConfiguration());
    else
        OnInitializeFailed(InitializationFailureReason::PurchasingUnavailable, "There is no store client.");
}

void IAPManager::StartHistoryTracker() {
    if (!PurchasingHistorySaveVariable_)
        LogError("[IAPManager]: _PurchasingHistorySaveVariable not assigned. Please set it in the inspector.");
    // Recording hangs on the result event, so it happens within EndPurchase, for fresh, restored
    // and retried purchases alike.
    onPurchaseResult_.AddUnique(Bind<&IAPManager::RecordPurchase>(this));
    RegisterServiceAs<IPurchasingHistoryTracker>();
}

StoreConfiguration IAPManager::MakeConfiguration() {
    StoreConfiguration configuration{
        .DialogMode = TestStoreDialogMode::StandardUser,
        .Android = {.OnServiceDisconnected = Bind<&IAPManager::OnBillingServiceDisconnected>(this),
                    .OnPurchaseDeferred = Bind<&IAPManager::OnGooglePlayDeferred>(this),
                    .FetchPurchasesAtInitialize = FetchPurchasesAtInitialize_},
        .Ios = {.OnEntitlementsRevoked = Bind<&IAPManager::HandleAppleEntitlementsRevoked>(this)}};
    if (CustomPurchasingModule_) configuration.Modules.push_back(CustomPurchasingModule_);
    PopulateConfigurationBuilder(configuration);
    return configuration;
}

void IAPManager::PopulateConfigurationBuilder(StoreConfiguration& configuration) const {
    // Needs catalog_, which InitializePurchasingInternal sets beforehand. Items that aren't valid
    // are kept from the store but stay in the catalog.
    std::ranges::copy_if(*catalog_, std::back_inserter(configuration.Products), &ProductCatalogItem::IsValid);
}

void IAPManager::OnInitialized(const Ref<IStoreController>& controller, const StoreExtensions& extensions) {
    controller_ = controller;
    extensions_ = extensions;
    if (extensions_.Ios)
        extensions_.Ios->RegisterPurchaseDeferredListener(Bind<&IAPManager::OnAppleStoreDeferred>(this));
    // Comes after the controller and the extensions are stored, because whoever sees this state or
    // hears of the change may start a purchase at once.
    initState_ = InitState::Initialized;
    Log("Initialized");
    onStateChange_.Dispatch();
}

void IAPManager::OnInitializeFailed(InitializationFailureReason reason, const std::string& message) {
    // A failure reported after a successful start is only logged, and the store stays usable.
    if (!Initialized()) initState_ = InitState::Failed;
    LogError(Format("Initialization failed: {0}{1}", ExplanationOf(reason),
                    message.empty() ? "" : " [MESSAGE]: " + message));
}

void IAPManager::OnBillingServiceDisconnected() {
    // A disconnect during the start counts as its failure, which also ends the wait in
    // InitializePurchasingAsync. A store that is already running keeps its state, and in both
    // cases the player gets the window.
    if (initState_ == InitState::Started) initState_ = InitState::Failed;
    TryOpenWindow(MissingAccountInfoWindow_, MissingAccountText_);
}

void IAPManager::HandleAppleEntitlementsRevoked(const std::vector<Ref<StoreProduct>>& products) {
    HandleProductsRevoked(products);
}

void IAPManager::OnDestroy() {
    // The history service is registered only once the start gets as far as StartHistoryTracker, so
    // a manager that never got there has nothing to take back.
    if (AGame::IsServiceRegisteredWith<IPurchasingHistoryTracker>(this))
        UnregisterServiceAs<IPurchasingHistoryTracker>();
    ALoadableServiceManager::OnDestroy();
}

// Products

Ref<StoreProduct> IAPManager::GetProduct(const std::string& productID) {
    if (!CheckInitialized("HasProductInCatalog") || !controller_ || productID.empty()) return nullptr;
    return controller_->ProductWithID(productID);
}

std::vector<Ref<StoreProduct>> IAPManager::GetAllProducts() {
    if (!CheckInitialized("HasProductInCatalog") || !controller_) return {};
    return controller_->Products();
}

std::vector<std::string> IAPManager::GetProductIDs() {
    if (!CheckInitialized(Log::I(this) + "GetProductIDs")) return {};
    std::vector<std::string> ids;
    for (const Ref<StoreProduct>& product : GetAllProducts())
        ids.push_back(product->ID);
    return ids;
}

bool IAPManager::HasProductInCatalog(const std::string& productID) {
    if (!CheckInitialized("HasProductInCatalog")) return false;
    // Asks the catalog and not the store, so the answer is also true for an item that was left out
    // of the configuration as invalid.
    if (catalog_) return std::ranges::count(*catalog_, productID, &ProductCatalogItem::ID) > 0;
    LogWarning("HasProductInCatalog - Catalog not initialized");
    return false;
}

// Warns as well as answering, so that callers can simply give up. The operation is the name under
// which the warning appears.
bool IAPManager::CheckInitialized(std::string_view operation) {
    if (!Initialized()) LogWarning(Format("{0} - Purchasing is not initialized!", operation));
    return Initialized();
}

// Purchases

bool IAPManager::InitiatePurchase(const std::string& productID) {
    if (!CheckCanPurchase(productID)) return false;
    // Noted before the store is asked, since the store may answer within the call. Noted
    // afterwards, the ID would outlive its own EndPurchase, and with the lock turned on no further
    // purchase could begin.
    currentPurchaseID_ = productID;
    TellEach(onInitiatingPurchase_, productID);
    Log(Format("Initiating purchase for '{0}'", productID));
    controller_->InitiatePurchase(productID);

    const std::vector<Ref<APurchaseListener>> listeners = ListenersOf(productID);
    // A listener that throws here is logged and doesn't keep the others from hearing, nor does it
    // stop the purchase, which the store already has.
    for (const Ref<APurchaseListener>& listener : listeners) {
        LogListening(*listener, productID);
        Logger::Guard([&] { listener->OnPurchaseInitiated(productID); });
    }
    Log(Format("Found an invoked {0} purchase listeners for '{1}'", listeners.size(), productID));
    onStateChange_.Dispatch();
    return true;
}

// The first obstacle found is logged and refuses the purchase. A missing listener is an obstacle
// only with CheckListenerBeforePurchase; without that setting the player could pay for a product
// that nobody awards, and it would stay pending.
bool IAPManager::CheckCanPurchase(const std::string& productID) {
    if (!CheckInitialized("InitiatePurchase")) return false;
    if (PurchaseInProgress())
        LogWarning(Format("InitiatePurchase for '{0}' - Another purchase is in progress! '{1}'", productID,
                          currentPurchaseID_));
    else if (restoringTransactions_)
        LogWarning(Format("InitiatePurchase for '{0}' - Restoring transactions - can't purchase item!", productID));
    else if (!controller_)
        LogError("Purchase failed because Purchasing was not initialized correctly");
    else if (CheckListenerBeforePurchase_ && ListenersOf(productID).empty())
        LogError(Format("Purchase failed because listener for '{0}' was not found", productID));
    else
        return true;
    return false;
}

// Holds from InitiatePurchase to EndPurchase. For example, while "a" is being bought, "b" is
// refused until the result for "a" is in. With the lock turned off the ID is still noted, but it
// stops nobody, and the next purchase overwrites it.
bool IAPManager::PurchaseInProgress() const {
    return EnableSinglePurchaseLock_ && currentPurchaseID_ && !currentPurchaseID_->empty();
}

// Keeps the order of PurchaseListeners_, which decides who is asked first in Deliver, and skips
// empty entries. The result is a list of its own, so a listener that changes PurchaseListeners_
// while it is called doesn't disturb the caller's walk.
std::vector<Ref<APurchaseListener>> IAPManager::ListenersOf(const std::string& productID) const {
    std::vector<Ref<APurchaseListener>> listeners;
    for (const Ref<APurchaseListener>& listener : PurchaseListeners_)
        if (listener && listener->IsListeningToId(productID)) listeners.push_back(listener);
    return listeners;
}

void IAPManager::LogListening(const APurchaseListener& listener, const std::string& productID) {
    Log(Format("The purchase listener {0} is listening to '{1}'", listener.Name(), productID));
}

PurchaseProcessingResult IAPManager::ProcessPurchase(const Ref<StoreProduct>& product) {
    Log(Format("ProcessPurchase for '{0}'\n{1}", product->ID, TransactionOf(*product)));
    // A deferred purchase isn't settled yet. So no listener is asked, no result is told, the
    // history doesn't count it, and it doesn't join pendingProducts_.
    if (IsDeferred(product)) {
        Log(Format("The purchase is Deferred '{0}'", product->ID));
        return PurchaseProcessingResult::Pending;
    }

    // The store's answer depends on the delivery alone. If one who only hears of it could throw here, the store would
    // deliver an awarded product again and again.
    const Delivery delivery = Deliver(product);
    // Called before the outcomes part ways, so that the current purchase ends with each of them. A
    // product that nobody awarded still counts as purchased, and the consumed argument tells the
    // difference.
    EndPurchase(product, /*purchased=*/true, delivery == Delivery::Consumed, PurchaseFailureReason::Unknown);
    if (delivery == Delivery::NobodyListens)
        LogError(Format("Purchase not correctly processed for product \"{0}\"", product->ID));
    if (delivery != Delivery::Consumed) {
        LogWarning(Format("Product '{0}' wasn't awarded - stays in pending state", product->ID));
        // A pending product may be reported repeatedly, by the store or by
        // TryToApplyPendingPurchases, and must stand in the list only once.
        if (std::ranges::count(pendingProducts_, product) == 0) pendingProducts_.push_back(product);
        return PurchaseProcessingResult::Pending;
    }

    Log(Format("Product '{0}' was awarded", product->ID));
    // The result was told in EndPurchase, so with a save variable assigned the history has
    // normally recorded the product by the time this is heard.
    TellEach(onPurchaseClaimed_, product);
    // Does nothing for a product that was awarded at the first attempt and never had to wait.
    std::erase(pendingProducts_, product);
    return PurchaseProcessingResult::Complete;
}

// Asks one listener after another and stops at the first that completes the purchase, so that a
// product isn't awarded twice. If the first of three returns Pending and the second Complete, the
// third isn't asked and the result is Consumed. NobodyListens is kept apart from Pending because
// the caller logs it as an error.
IAPManager::Delivery IAPManager::Deliver(const Ref<StoreProduct>& product) {
    const std::vector<Ref<APurchaseListener>> listeners = ListenersOf(product->ID);
    for (const Ref<APurchaseListener>& listener : listeners) {
        LogListening(*listener, product->ID);
        // A listener that throws hasn't completed the purchase, which must still end, or no other could begin.
        PurchaseProcessingResult result = PurchaseProcessingResult::Pending;
        Logger::Guard([&] { result = listener->ProcessPurchase(product); });
        Log(Format("The purchase listener {0} returns {1}", listener->Name(), result));
        if (result == PurchaseProcessingResult::Complete) return Delivery::Consumed;
    }
    return listeners.empty() ? Delivery::NobodyListens : Delivery::Pending;
}

// A failure goes to all listeners of the product, unlike a delivery, which ends with the first
// that completes it. Since each call is guarded, EndPurchase is reached even if one throws. Having
// no listener changes only what is logged.
void IAPManager::OnPurchaseFailed(const Ref<StoreProduct>& product, PurchaseFailureReason reason,
                                  const std::string& message) {
    LogFailure(*product, reason, message);
    const std::vector<Ref<APurchaseListener>> listeners = ListenersOf(product->ID);
    for (const Ref<APurchaseListener>& listener : listeners)
        Logger::Guard([&] { listener->OnPurchaseFailed(product, reason); });
    EndPurchase(product, /*purchased=*/false, /*consumed=*/false, reason);
    if (!listeners.empty()) return;
    LogError(Format("Failed Purchase not correctly processed for product \"{0}\". "
                    "Add a PurchaseReward entry in a listener to IAPManager",
                    product->ID));
}

void IAPManager::LogFailure(const StoreProduct& product, PurchaseFailureReason reason, const std::string& message) {
    if (!message.empty()) LogWarning("OnPurchaseFailed message: " + message);
    // Not every store offers this extension, and without it the log has only the general reason.
    if (const Ref<ITransactionHistoryExtension>& history = extensions_.TransactionHistory) {
        LogWarning("OnPurchaseFailed - Store specific error code: " + history->LastStoreSpecificErrorCode());
        if (const std::optional<std::string> description = history->LastPurchaseFailureDescription())
            LogWarning("OnPurchaseFailed - Purchase failure description message: " + *description);
    }
    LogWarning(Format("OnPurchaseFailed for '{0}' Reason:{1}\n{2}", product.ID, reason, TransactionOf(product)));
}

// Whoever hears of a purchase has a part in it: the history, the offer that was sold, the buttons that wait for its
// end. So the mistake of one must not keep it from the others.
void IAPManager::EndPurchase(const Ref<StoreProduct>& product, bool purchased, bool consumed,
                             PurchaseFailureReason reason) {
    // Only the product being bought ends the current purchase; a restored one with another ID that
    // arrives in between leaves it alone. The reset comes before anyone is told, so that a
    // listener may begin the next purchase from within the event.
    if (currentPurchaseID_ == product->ID) currentPurchaseID_.reset();
    TellEach(onPurchaseResult_, product, purchased, consumed, reason);
    Logger::Guard([&] { onStateChange_.Dispatch(); });
}

// Offers the waiting products to the listeners again, the newest first, and returns how many were
// completed. With three waiting, one without a receipt and one that its listener leaves pending
// again, the result is 1 and two remain.
int IAPManager::TryToApplyPendingPurchases() {
    int completed = 0;
    // The walk is over a copy, since a completed product leaves the list.
    for (const Ref<StoreProduct>& product : std::vector(pendingProducts_.rbegin(), pendingProducts_.rend())) {
        // Without a receipt and a transaction there is nothing to confirm to the store, so the
        // product keeps its place in the list.
        if (!product->HasReceipt() || product->TransactionID.empty()) continue;
        if (ProcessPurchase(product) != PurchaseProcessingResult::Complete) continue;
        // The store was told Pending when it delivered the product. Here it isn't the caller that
        // gets the Complete, so the store has to be told separately.
        controller_->ConfirmPendingPurchase(product);
        ++completed;
    }
    return completed;
}

// Deferred purchases

bool IAPManager::IsProductDeferred(const std::string& productID) {
    // Goes straight to the controller, so that asking before the store has started gives false
    // without the warning that GetProduct would log.
    const Ref<StoreProduct> product = controller_ ? controller_->ProductWithID(productID) : nullptr;
    return product && product->HasReceipt() && IsDeferred(product);
}

// False wherever the Android extension is absent, so ProcessPurchase goes on to the delivery
// there.
bool IAPManager::IsDeferred(const Ref<StoreProduct>& product) const {
    return extensions_.Android && extensions_.Android->IsPurchasedProductDeferred(product);
}

void IAPManager::OnGooglePlayDeferred(Ref<StoreProduct> product) {
    Log("GP Purchase deferred: " + product->ID);
    // The product itself isn't noted, because IsProductDeferred asks the store each time. Those
    // who show products only need to hear that they should look again.
    onStateChange_.Dispatch();
}

void IAPManager::OnAppleStoreDeferred(Ref<StoreProduct> product) {
    Log("iOS Purchase deferred: " + product->ID);
    onStateChange_.Dispatch();
}

// Restoring

void IAPManager::RestoreTransactions() {
    if (!CheckInitialized("RestoreTransactions")) return;
    if (restoringTransactions_) return LogWarning("Already Restoring Transactions");
    // Raised before the store is asked, as the store may report the end within the call. Raised
    // afterwards, it would undo that report and block purchases until the timeout.
    restoringTransactions_ = true;

    const PlatformKind platform = AGame::Service<IStoreClient>()->Platform();
    // The waiting is started for Windows too, where the flag is already down again and nothing is
    // left to wait for.
    if (TryAskStoreToRestore(platform)) return StopWaitingForRestore().Forget();
    LogWarning(Format("RestoreTransactions - {0} is not a supported platform", platform));
    restoringTransactions_ = false;
}

// False means that the platform has no restore to offer, and the caller then lowers the flag. On
// Android this depends on the store: with any other than Google Play selected, the answer is
// false.
bool IAPManager::TryAskStoreToRestore(PlatformKind platform) {
    const RestoreCallback onRestored = Bind<&IAPManager::OnTransactionsRestored>(this);
    if (platform == PlatformKind::Windows) {
        extensions_.Windows->RestoreTransactions();
        restoringTransactions_ = false; // That store never says when it is done.
    } else if (platform == PlatformKind::Ios || platform == PlatformKind::MacOs) {
        extensions_.Ios->RestoreTransactions(onRestored);
    } else if (platform == PlatformKind::Android && IsGooglePlayStoreSelected()) {
        extensions_.Android->RestoreTransactions(onRestored);
    } else {
        return false;
    }
    return true;
}

// Nothing can be bought during a restore. Whatever the store still restores later comes like any purchase.
Task<> IAPManager::StopWaitingForRestore() {
    // Ends quietly once the store has answered or the manager is destroyed. Only the timeout goes
    // on to the line below.
    if (co_await HappensWithin(ServiceTimeoutSeconds, [this] { return !restoringTransactions_ || IsDestroyed(); }))
        co_return;
    // Takes the same way as an answer from the store, so the flag is lowered and purchases become
    // possible again.
    OnTransactionsRestored(/*success=*/false, "The store doesn't answer.");
}

void IAPManager::OnTransactionsRestored(bool success, const std::string& errorText) {
    restoringTransactions_ = false;
    // Each visit to the menu restores. The purchases that this brings log themselves, and nothing else may push the
    // earlier ones out of the log.
    if (!success) Log(Format("Transactions restored:{0}, errorMsg:{1}", success, errorText));
}

// The history

// Every report counts, also one of a purchase that stays pending and will come again.
void IAPManager::RecordPurchase(Ref<StoreProduct> product, bool purchased, bool, PurchaseFailureReason) {
    if (purchased) RegisterProductPurchased(product->ID);
}

void IAPManager::RegisterProductPurchased(const std::string& productID) {
    // Without the variable nothing is remembered, but the event below still tells of the purchase.
    if (PurchasingHistorySaveVariable_) {
        // The first purchase finds no history and starts one. SaveData is asked again on the next
        // line, to get the object that was just set.
        if (!SaveData()) PurchasingHistorySaveVariable_->SetValue(New<PurchasingHistorySaveData>());
        SaveData()->AddClaim(productID);
    }
    productPurchased_.Dispatch(productID);
}

bool IAPManager::HasProductBeenClaimed(const std::string& productID) const {
    // No variable, no history yet and a history without this product all give the same false.
    const Ref<PurchasingHistorySaveData> history = SaveData();
    return history && history->HasProductBeenClaimed(productID);
}

bool IAPManager::HasAnyProductBeenClaimed() const {
    const Ref<PurchasingHistorySaveData> history = SaveData();
    return history && history->HasAnyProductBeenClaimed();
}

// Null when no variable is assigned as well as when the variable holds no history, so callers have
// to test the result.
Ref<PurchasingHistorySaveData> IAPManager::SaveData() const {
    return PurchasingHistorySaveVariable_ ? PurchasingHistorySaveVariable_->GetValue() : nullptr;
}

// Texts and the log

std::string IAPManager::PendingPurchase() const {
    return TextOr(PendingPurchaseTitleTerm_, "Pending");
}

std::string IAPManager::UnavailableTitle() const {
    return TextOr(UnavailableTitleTerm_, "N/A");
}

std::string IAPManager::UnavailableDescription() const {
    return TextOr(UnavailableDescriptionTerm_, "Unavailable, probably offline or forbidden");
}

std::string IAPManager::UnavailablePrice() const {
    return TextOr(UnavailablePriceTerm_, "Loading");
}

std::string IAPManager::MissingProductTitle() const {
    return TextOr(MissingProductTitleTerm_, "Missing");
}

std::string IAPManager::MissingProductDescription() const {
    return TextOr(MissingProductDescriptionTerm_, "Something went wrong");
}

std::string IAPManager::MissingProductPrice() const {
    return TextOr(MissingProductPriceTerm_, "N/A");
}

void IAPManager::Log(LogType logType, const std::string& message, LogOption option) {
    // Each logger gets the message with its type and decides for itself what to keep, as
    // DefaultIAPLogger does with errors. Empty entries are skipped, and with no logger in the list
    // the message is lost.
    for (const Ref<IIAPLogger>& logger : iapLoggers_)
        if (logger) logger->LogFormat(logType, message, this, option);
}

void IAPManager::LogWarning(const std::string& message, LogOption option) {
    Log(LogType::Warning, message, option);
}

void IAPManager::LogError(const std::string& message, LogOption option) {
    Log(LogType::Error, message, option);
}

} // namespace Qorv
