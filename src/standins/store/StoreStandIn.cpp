/*
 * Sells, reports and closes the purchases of a demo store. A sale runs from Sell through the sheet
 * and TakePayment into the ledger, then through Report to the listener, and at last through
 * ConfirmPendingPurchase and a save of the game to CloseCompleted. What a restart cuts short is
 * found again in the ledger, which Connect loads. The products mirror the catalog and the ledger,
 * and UpdateProducts renews them when entries are added or closed.
 */
#include "standins/store/StoreStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/device/Device.h"
#include "engine/localization/Localization.h"
#include "framework/persistence/storage/SavingManager.h"
#include "framework/persistence/variables/PersistentListVariables.h"
#include "framework/purchasing/catalog/PurchasingUtils.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "standins/store/StoreSheet.h"

#include <algorithm>

namespace StandIns {

REGISTER_TYPE(StoreStandIn);

namespace {

constexpr const char* Unreachable = "The demo store can't be reached.";

enum class Payment { Paid, Declined, Deferred };

// Holds for one payment, since TakePayment sets it back to Paid. A purchase that is cancelled or
// refused before that leaves it as it is.
Payment nextPayment = Payment::Paid;
CLEAR_WITH_MODES(nextPayment);

// Connect reads this once, so it has to be set before the store answers.
bool lacksAccount = false;
CLEAR_WITH_MODES(lacksAccount);

void SteerStore(const std::string& request) {
    if (request == "decline")
        nextPayment = Payment::Declined;
    else if (request == "defer")
        nextPayment = Payment::Deferred;
    else if (request == "approve")
        AGame::Service<IStoreClient>().As<StoreStandIn>()->ApproveDeferredPurchases();
    else if (request == "no-account")
        lacksAccount = true;
    else
        throw FormatException("The store can 'decline', 'defer' or 'approve', or have 'no-account'.");
}

DEBUG_COMMAND(
    "store:WHAT",
    "'decline' or 'defer' the next purchase; 'approve' those that are deferred; in frame 1, have 'no-account'",
    SteerStore);

} // namespace

void StoreStandIn::Describe(TypeBuilder<StoreStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IStoreClient>();
    type.Field("Catalog", &StoreStandIn::Catalog_).Required();
    type.Field("Sheet", &StoreStandIn::Sheet_);
    type.Field("Delivered", &StoreStandIn::Delivered_).Required();
    type.Field("FailedTerm", &StoreStandIn::FailedTerm_);
}

std::string_view StoreStandIn::SelectedStore() const {
    return PurchasingUtils::ANDROID_STORE;
}

ProductCatalog StoreStandIn::LoadDefaultCatalog() const {
    return Catalog_->ToProductCatalog();
}

// Starting

void StoreStandIn::Initialize(const Ref<IStoreListener>& listener, StoreConfiguration configuration) {
    // Both are stored before Connect starts, because it answers through them.
    listener_ = listener;
    configuration_ = std::move(configuration);
    for (const Ref<IPurchasingModule>& module : configuration_.Modules)
        module->Configure(this);
    Connect().Forget();
}

// The order counts: the products copy their receipts from the ledger, so it is loaded first, and
// they must exist before the listener is told that the store is ready. Without an account neither
// OnInitialized nor OnInitializeFailed is called, just the callback for a lost service.
Task<> StoreStandIn::Connect() {
    if (co_await WhenDue(*this, Service::Store) == Outcome::Failure)
        co_return listener_->OnInitializeFailed(InitializationFailureReason::PurchasingUnavailable, Unreachable);
    if (lacksAccount) co_return configuration_.Android.OnServiceDisconnected();

    ledger_.Load();
    // A purchase that was deferred in an earlier run counts as paid from here on, so the report
    // below can include it.
    ledger_.ApproveDeferred();
    CreateProducts();
    Localization::SelectedLocaleChanged().Add(Bind<&StoreStandIn::OnLocaleChanged>(this));
    listener_->OnInitialized(this, {.Android = this, .TransactionHistory = this});
    if (configuration_.Android.FetchPurchasesAtInitialize) StartRoutine(ReportWhenLoaded(Scope::Open));
}

void StoreStandIn::CreateProducts() {
    for (const ProductCatalogItem& item : configuration_.Products) {
        // A product that is configured twice keeps its first type.
        if (ProductWithID(item.ID)) continue;
        const Ref<StoreProduct>& product = products_.emplace_back(New<StoreProduct>());
        product->ID = item.ID;
        product->Type = item.Type;
    }
    UpdateProducts();
}

// Changes the products in place, so that whoever holds one sees the new texts and receipt. A
// product that the catalog lacks can't be bought, but keeps its old metadata.
void StoreStandIn::UpdateProducts() {
    for (const Ref<StoreProduct>& product : products_) {
        const StoreListing* listing = Catalog_->Find(product->ID);
        product->AvailableToPurchase = listing != nullptr;
        if (listing) product->Metadata = listing->Metadata();

        const LedgerEntry* entry = ledger_.Find(product->ID);
        product->TransactionID = entry ? entry->TransactionID : "";
        product->Receipt = entry ? entry->Receipt : "";
    }
}

void StoreStandIn::OnLocaleChanged(Ref<Locale>) {
    UpdateProducts();
}

Ref<StoreProduct> StoreStandIn::ProductWithID(const std::string& productID) const {
    const auto product = std::ranges::find_if(products_, [&](const auto& known) { return known->ID == productID; });
    return product == products_.end() ? nullptr : *product;
}

// Selling

void StoreStandIn::InitiatePurchase(const std::string& productID) {
    Ref<StoreProduct> product = ProductWithID(productID);
    // An unknown ID gets a product of its own, outside the list, so that the listener can be told
    // which purchase failed.
    if (!product) {
        product = New<StoreProduct>();
        product->ID = productID;
    }
    Sell(product).Forget();
}

// The product is taken by value, since the coroutine must keep it alive across its waits, even one
// that is in no list.
Task<> StoreStandIn::Sell(Ref<StoreProduct> product) {
    if (co_await WhenDue(*this, Service::Store) == Outcome::Failure)
        co_return Fail(product, PurchaseFailureReason::PurchasingUnavailable);
    // Checked after the wait, when the state is current. It also ensures that the catalog has the
    // product, whose listing is dereferenced next.
    if (const auto refusal = FindRefusal(*product)) co_return Fail(product, *refusal);

    const auto order = New<StoreOrder>(*Catalog_->Find(product->ID));
    // Until the sheet is done, FindRefusal turns away other purchases as pending.
    isSheetOpen_ = true;
    const bool wasShown = co_await OpenWindowAndWait(Sheet_, order);
    isSheetOpen_ = false;
    // The store may have been destroyed while the player was deciding. Then nothing is taken and
    // nobody is told.
    if (IsDestroyed() || !listener_) co_return;

    // A sheet that was shown but not accepted is the player's choice. One that never opened is a
    // fault, which Fail explains with a toast.
    if (order->IsAccepted)
        TakePayment(product);
    else
        Fail(product, wasShown ? PurchaseFailureReason::UserCancelled : PurchaseFailureReason::Unknown);
}

// An entry of any stage refuses a new sale, which keeps the ledger to one per product. So a
// consumable can be bought again once its purchase is closed, and an owned product can't.
std::optional<PurchaseFailureReason> StoreStandIn::FindRefusal(const StoreProduct& product) const {
    if (!product.AvailableToPurchase) return PurchaseFailureReason::ProductUnavailable;
    if (isSheetOpen_) return PurchaseFailureReason::ExistingPurchasePending;
    if (ledger_.Find(product.ID)) return PurchaseFailureReason::DuplicateTransaction;
    return std::nullopt;
}

void StoreStandIn::TakePayment(const Ref<StoreProduct>& product) {
    const Payment payment = std::exchange(nextPayment, Payment::Paid);
    if (payment == Payment::Declined) return Fail(product, PurchaseFailureReason::PaymentDeclined);
    if (!ledger_.TryAdd(product->ID, payment == Payment::Deferred ? PurchaseStage::Deferred : PurchaseStage::Open))
        return Fail(product, PurchaseFailureReason::Unknown);

    // Gives the product the transaction ID and receipt that Report and the listener need.
    UpdateProducts();
    if (payment == Payment::Paid)
        Report(product);
    else if (configuration_.Android.OnPurchaseDeferred)
        configuration_.Android.OnPurchaseDeferred(product);
}

void StoreStandIn::Fail(const Ref<StoreProduct>& product, PurchaseFailureReason reason) {
    // Set before the listener is called, so that it can already ask for the error code.
    lastFailure_ = reason;
    if (reason != PurchaseFailureReason::UserCancelled) Device::ShowToast(FailedTerm_);
    listener_->OnPurchaseFailed(product, reason, {});
}

bool StoreStandIn::IsPurchasedProductDeferred(const Ref<StoreProduct>& product) const {
    const LedgerEntry* entry = ledger_.Find(product->ID);
    return entry && entry->Stage == PurchaseStage::Deferred;
}

void StoreStandIn::ApproveDeferredPurchases() {
    ledger_.ApproveDeferred();
    StartRoutine(ReportWhenLoaded(Scope::Open));
}

// Reporting

void StoreStandIn::RestoreTransactions(RestoreCallback callback) {
    Restore(std::move(callback)).Forget();
}

// The callback comes first: the end of a restore refreshes no button, but each report does.
Task<> StoreStandIn::Restore(RestoreCallback callback) {
    if (co_await WhenDue(*this, Service::Store) == Outcome::Failure) co_return callback(false, Unreachable);
    callback(true, "");
    StartRoutine(ReportWhenLoaded(Scope::Restore));
}

// Until the game has loaded, the services that grant a purchase may be missing.
Routine StoreStandIn::ReportWhenLoaded(Scope scope) {
    co_await Wait::Until([] { return AGame::IsLoaded(); });
    for (const Ref<StoreProduct>& product : products_)
        if (NeedsReport(*product, scope)) Report(product);
}

// A deferred purchase isn't reported, nor one that just waits for the save. An open one is, in
// either scope. An owned one is reported in a restore if this save has no note of its transaction,
// as after the loss of a save.
bool StoreStandIn::NeedsReport(const StoreProduct& product, Scope scope) const {
    const LedgerEntry* entry = ledger_.Find(product.ID);
    if (!entry || std::ranges::count(completed_, &product, &Ref<StoreProduct>::Get) > 0) return false;
    if (entry->Stage != PurchaseStage::Owned) return entry->Stage == PurchaseStage::Open;
    return scope == Scope::Restore && !IsDelivered(product);
}

// A purchase whose listener throws stays open, and doesn't hold up the others.
void StoreStandIn::Report(const Ref<StoreProduct>& product) {
    Logger::Guard([&] {
        // If the game died between its save and the closing of the purchase, only the latter is left to do.
        if (IsDelivered(*product) || listener_->ProcessPurchase(product) == PurchaseProcessingResult::Complete)
            ConfirmPendingPurchase(product);
    });
}

// Closing

void StoreStandIn::ConfirmPendingPurchase(const Ref<StoreProduct>& product) {
    // A deferred purchase isn't paid yet, so it can't be closed. An owned one passes, since a
    // restore may have given it to a new save.
    if (!ledger_.Find(product->ID) || IsPurchasedProductDeferred(product)) return;
    MarkDelivered(*product);
    completed_.push_back(product);
    StartRoutine(CloseWhenSaved());
}

bool StoreStandIn::IsDelivered(const StoreProduct& product) const {
    return std::ranges::count(Delivered_->List(), product.TransactionID) > 0;
}

void StoreStandIn::MarkDelivered(const StoreProduct& product) {
    if (IsDelivered(product)) return;
    Delivered_->List().push_back(product.TransactionID);
    // Asks for a save at the end of this frame, so that what the listener grants in the same frame
    // can go with the note. A note saved without its grant would lose the purchase, as Report
    // would then skip the listener.
    Delivered_->SetDirty(DirtyFlag::OnEndOfFrame);
}

// Called after the ledger has dropped the purchase. The other way round, a death in between would
// leave it open without a note, and it would be delivered twice. There is no hurry: an old ID
// matches no later purchase.
void StoreStandIn::ForgetDelivery(const StoreProduct& product) {
    std::erase(Delivered_->List(), product.TransactionID);
    Delivered_->SetDirty(DirtyFlag::WithinOneSecond);
}

// While saving fails, this goes on waiting and the purchase stays open. If several of these wait,
// the first closes all that are completed and the others find nothing to do.
Routine StoreStandIn::CloseWhenSaved() {
    co_await Wait::Until(&SavingManager::HasSavedLastFrame).At(FramePoint::FrameStart);
    CloseCompleted();
}

void StoreStandIn::CloseCompleted() {
    for (const Ref<StoreProduct>& product : std::exchange(completed_, {})) {
        // An owned product stays in the ledger, where it bars a second sale and can be restored to
        // another save.
        if (product->Type != ProductType::Consumable)
            ledger_.MarkOwned(product->ID);
        else if (ledger_.Remove(product->ID)) // Otherwise the next start finds it open.
            ForgetDelivery(*product);
    }
    // Must come last: it clears the transaction ID of a removed purchase, which ForgetDelivery
    // needs.
    UpdateProducts();
}

// Quitting and rebooting save first, but leave no further frame.
void StoreStandIn::OnDestroy() {
    // Without a save the purchases stay open in the ledger, for the next start to report.
    if (!completed_.empty() && SavingManager::HasSavedLastFrame()) CloseCompleted();
    AService::OnDestroy();
}

} // namespace StandIns
