/*
 * Runs IAPManager against a store that answers only when a test makes it. The store, the listeners
 * and the event handlers all write to one list, so a test can check the order across them and not
 * just the single calls. Start brings the manager to the ready state by way of Create, Load and
 * OnInitialized; tests about starting or failing take these steps themselves. Two short tests at
 * the end cover the catalogue item and the web manager.
 */
#include "framework/purchasing/IAPManager.h"
#include "engine/device/Device.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "framework/purchasing/APurchaseListener.h"
#include "framework/purchasing/WebGLIAPManager.h"
#include "framework/purchasing/catalog/CustomProductCatalog.h"
#include "framework/purchasing/catalog/PurchasingUtils.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using Reason = PurchaseFailureReason;
using enum PurchaseProcessingResult;

// What the store, the listeners and the events have heard, in order.
std::vector<std::string> heard;

// Empties the list as it returns it, so the next check sees only what came later.
std::vector<std::string> TakeHeard() {
    return std::exchange(heard, {});
}

// It only notes what it is asked; the test gives the answers.
class PassiveStore : public AService<IStoreClient>,
                     public virtual IStoreClient,
                     public virtual IStoreController,
                     public virtual IAndroidStoreExtension,
                     public virtual IIosStoreExtension,
                     public virtual IWindowsStoreExtension {
public:
    PlatformKind Platform() const override { return platform; }
    std::string_view SelectedStore() const override { return name; }
    // The blank ID is there to be filtered out: the manager must list "gems" and "pass" without
    // it.
    ProductCatalog LoadDefaultCatalog() const override { return {{.ID = "gems"}, {.ID = " "}, {.ID = "pass"}}; }
    // Keeps the configuration but does not call the listener. The load therefore stays open until
    // a test calls OnInitialized or OnInitializeFailed on the manager.
    void Initialize(const Ref<IStoreListener>&, StoreConfiguration given) override {
        configuration = std::move(given);
        for (const ProductCatalogItem& item : configuration->Products) {
            const Ref<StoreProduct>& product = products.emplace_back(New<StoreProduct>());
            // The ID also serves as the receipt, so each product starts with one. The test about
            // receipts clears it on purpose.
            product->ID = product->TransactionID = product->Receipt = item.ID;
        }
        // Each module gets this store as its binder, which is how NotingSubModule can read the
        // store's name.
        for (const auto& module : configuration->Modules)
            module->Configure(this);
    }

    const std::vector<Ref<StoreProduct>>& Products() const override { return products; }
    Ref<StoreProduct> ProductWithID(const std::string& id) const override {
        for (const auto& product : products)
            if (product->ID == id) return product;
        // Null for an ID outside the catalogue. InitiatePurchase below does not look the ID up, so
        // "unheard" can still be sold when the manager lets it through.
        return nullptr;
    }
    void InitiatePurchase(const std::string& id) override { heard.push_back("store sells " + id); }
    void ConfirmPendingPurchase(const Ref<StoreProduct>& product) override { heard.push_back("close " + product->ID); }

    // Ignores the product: the flag defers all of them at once.
    bool IsPurchasedProductDeferred(const Ref<StoreProduct>&) const override { return defers; }
    // Kept so that a test can report a deferral at the moment it chooses.
    void RegisterPurchaseDeferredListener(Action<Ref<StoreProduct>> listener) override { onIosDeferred = listener; }
    // Serves Android and iOS alike. The callback is stored, so the restore stays open until a test
    // calls onRestored, or for as long as the manager is willing to wait.
    void RestoreTransactions(RestoreCallback callback) override {
        heard.push_back("restore");
        onRestored = callback;
    }
    // The Windows way has no callback, so the manager has nothing to wait for.
    void RestoreTransactions() override { heard.push_back("restore without an answer"); }

    PlatformKind platform = PlatformKind::Android;
    std::string_view name = PurchasingUtils::ANDROID_STORE;
    bool defers = false;
    // Empty until Initialize is called, which lets a test tell whether the manager has started the
    // store at all.
    std::optional<StoreConfiguration> configuration;
    std::vector<Ref<StoreProduct>> products;
    Action<Ref<StoreProduct>> onIosDeferred;
    RestoreCallback onRestored;
};
REGISTER_SUBTYPE(PassiveStore, ABaseService);

class NotingPurchaseListener : public APurchaseListener {
public:
    void OnPurchaseInitiated(const std::string&) override { Note("expects"); }
    PurchaseProcessingResult ProcessPurchase(const Ref<StoreProduct>& product) override {
        Note("gets " + product->ID);
        return answer;
    }
    void OnPurchaseFailed(const Ref<StoreProduct>&, Reason) override { Note("gives up"); }
    // "unheard" finds no listener even while listens is true. With listens false, the same goes
    // for every ID.
    bool IsListeningToId(const std::string& id) const override { return listens && id != "unheard"; }

    PurchaseProcessingResult answer = Complete;
    bool listens = true;
    bool throws = false;

private:
    // Writes the entry before it throws, so a broken listener still shows in the list that it was
    // called. As every callback of the class goes through here, throws breaks all of them.
    void Note(const std::string& what) const {
        heard.push_back(Name() + " " + what);
        if (throws) throw InvalidOperationException(Name() + " is broken");
    }
};
REGISTER_TYPE(NotingPurchaseListener);

class NotingSubModule : public ACustomPurchasingSubModule {
    void OnConfigure() override { heard.push_back(Format("module on {0}", Binder()->SelectedStore())); }
};
REGISTER_TYPE(NotingSubModule);

// Keeps the text alone; the type, the object and the option are dropped.
struct KeptPurchaseLog : AIAPLogger {
    void LogFormat(LogType, const std::string& line, const Object*, LogOption) override { lines.push_back(line); }
    std::vector<std::string> lines;
};

class IAPManagerTest : public testing::Test {
protected:
    // The settings are pasted into the middle of a JSON object, so a text that is not empty has to
    // end with a comma. The global data are loaded before the scene is built.
    void Create(const std::string& settings = {}, const std::vector<std::string>& globalData = {}) {
        // The list is global and outlives a test, so entries of the previous one have to go.
        heard.clear();
        LoadGlobalData(game, globalData);
        // The null between the two listeners makes every test also check that an empty entry does
        // no harm.
        const Ref<SceneObject> root = game.Build(R"({"components": [{"$type": "IAPManager", )" + settings + R"(
            "PurchaseListeners": ["#A", null, "#B"], "PurchasingHistorySaveVariable": "purchasing/history"}],
          "children": [{"name": "A", "components": [{"$type": "NotingPurchaseListener"}]},
                       {"name": "B", "components": [{"$type": "NotingPurchaseListener"}]}]})");
        manager = root->GetComponent<IAPManager>();
        // Taking the front and the back avoids the null in between.
        first = manager->PurchaseListeners().front().As<NotingPurchaseListener>();
        second = manager->PurchaseListeners().back().As<NotingPurchaseListener>();
        // Registered after the scene is built, so it holds only lines written from here on.
        manager->RegisterLogger(log);
        manager->OnStateChange().AddListener([] { heard.push_back("change"); });
        manager->OnInitiatingPurchaseEvent().Add([](const std::string& id) { heard.push_back("initiating " + id); });
        manager->OnPurchaseClaimedEvent().Add([](Ref<StoreProduct>) { heard.push_back("claimed"); });
        // Format writes the flags as True and False, so a completed purchase reads "result True
        // True Unknown".
        manager->OnPurchaseResultEvent().Add([](Ref<StoreProduct>, bool purchased, bool consumed, Reason reason) {
            heard.push_back(Format("result {0} {1} {2}", purchased, consumed, reason));
        });
    }

    // These game services never started, which must not keep the store from starting.
    Task<> Load() {
        // The load throws without this registration, as a later test shows.
        AGame::RegisterService<OrmunGameServicesManager>(game.Add<OrmunGameServicesManager>());
        // Returns the task unfinished, so that the test can let the store answer before it waits
        // for the end.
        return manager->Load({});
    }

    void Start(const std::string& settings = {}) {
        Create(settings);
        const Task<> load = Load();
        // Has to come before Finish, because the load waits for this answer. One store object
        // fills the extensions of all three platforms, so a test can switch platform later.
        manager->OnInitialized(store, {.Android = store, .Ios = store, .Windows = store});
        game.Finish(load);
        gems = manager->GetProduct("gems");
        pass = manager->GetProduct("pass");
        // Drops what the start itself has caused, such as its "change".
        heard.clear();
    }

    // Members are built in the order of their declaration, and the store is added to the game, so
    // the game must stay first.
    TestGame game;
    Ref<PassiveStore> store = game.Add<PassiveStore>();
    Ref<KeptPurchaseLog> log = New<KeptPurchaseLog>();
    Ref<IAPManager> manager;
    Ref<NotingPurchaseListener> first, second;
    Ref<StoreProduct> gems, pass;
};

TEST_F(IAPManagerTest, TheLoadWaitsForTheStoreWhichGetsBothCatalogues) {
    // Holds a null entry, which must be skipped, and a product whose ID in one store differs from
    // its own.
    Assets::Define("test/products", R"({"$type": "CustomProductCatalog", "Products": [null,
        {"ID": "crown", "Type": "NonConsumable", "StoreIDOverrides": [{"Store": "WebShop", "ID": "web.crown"}]}]})");
    Create(R"("CustomPurchasingModule": {"PurchasingSubModules": [null, {"$type": "NotingSubModule"}]},)",
           {"test/products"});
    const Task<> load = Load();
    game.RunFrames(5);
    // After five frames without an answer the load is still open, and requests are refused instead
    // of failing on a missing controller.
    EXPECT_FALSE(load.IsDone() || manager->InitiatePurchase("gems") || manager->GetProduct("gems"));
    EXPECT_THAT(log->lines, Contains("OrmunGameServices were not initialized successfully!"));
    EXPECT_EQ(store->configuration->Products.back().StoreIDs.at("WebShop"), "web.crown");

    manager->OnInitialized(store, {});
    game.Finish(load);
    // A second start must change nothing: the list below holds the module's line once.
    manager->InitializePurchasing();
    EXPECT_THAT(TakeHeard(), ElementsAre(HasSubstr("module on"), "change"));
    // The default catalogue comes first and the custom one after it, with the blank ID gone.
    EXPECT_THAT(AGame::Service<IPurchasingManager>()->GetProductIDs(), ElementsAre("gems", "pass", "crown"));
    EXPECT_TRUE(manager->HasProductInCatalog("crown") && !manager->HasProductInCatalog("web.crown"));

    // Destroying the object must also take back its registration as history tracker, or others
    // would find a dead service.
    Destroy(&manager->GetObject());
    game.RunFrames();
    EXPECT_FALSE(AGame::IsServiceRegistered<IPurchasingHistoryTracker>());
}

TEST_F(IAPManagerTest, AStoreThatFailsToStartEndsTheLoadAndIsNotTriedAgain) {
    Create();
    const Task<> load = Load();
    manager->OnInitializeFailed(InitializationFailureReason::NoProductsAvailable, "empty");
    game.Finish(load);
    // Emptied so that a second start would show: the store would fill it again.
    store->configuration.reset();
    AGame::Service<IPurchasingManager>()->InitializePurchasing();
    EXPECT_FALSE(manager->Initialized() || store->configuration);
    EXPECT_THAT(game.TakeErrors(),
                ElementsAre("Initialization failed: No products available for purchase! [MESSAGE]: empty"));
}

TEST_F(IAPManagerTest, StartedByHandItWaitsForTheGameServicesWhateverBecomesOfThem) {
    Create(R"("InitializeOnAwake": false,)");
    // The load ends although the store has not been touched, because the start is left to the
    // caller.
    game.Finish(Load());
    manager->InitializePurchasing();
    // The request to start is remembered, not lost: the store waits until the game services have
    // come to an end.
    EXPECT_FALSE(store->configuration);

    Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
    const auto gameServices = AGame::UnregisterService<OrmunGameServicesManager>();
    game.Finish(gameServices->Load({}));
    // The game services end with an error here, and the store is started all the same.
    EXPECT_THAT(game.TakeErrors(), Contains(HasSubstr("failed")));
    EXPECT_TRUE(store->configuration);
}

TEST_F(IAPManagerTest, WithoutGameServicesItFailsToLoad) {
    Create();
    EXPECT_THROW(game.Finish(manager->Load({})), InvalidOperationException);
    // A load that throws must not leave a manager behind that others could find.
    EXPECT_FALSE(AGame::Service<IPurchasingManager>());
}

TEST_F(IAPManagerTest, TheFirstListenerThatCompletesAPurchaseEndsTheWalk) {
    Start();
    EXPECT_TRUE(manager->InitiatePurchase("gems"));
    // The event and the store come before the listeners, and the state change is last.
    EXPECT_THAT(TakeHeard(), ElementsAre("initiating gems", "store sells gems", "A expects", "B expects", "change"));
    EXPECT_EQ(manager->ProcessPurchase(gems), Complete);
    // B is missing because A has completed the purchase. The claim follows the result and the
    // state change.
    EXPECT_THAT(TakeHeard(), ElementsAre("A gets gems", "result True True Unknown", "change", "claimed"));
    EXPECT_FALSE(manager->CurrentPurchaseID());

    first->answer = Pending;
    // No request came before this call: a purchase that the store reports by itself is handled
    // like any other. A leaves it pending, so B is asked, and one Complete is enough for the
    // whole.
    EXPECT_EQ(manager->ProcessPurchase(gems), Complete);
    EXPECT_THAT(TakeHeard(),
                ElementsAre("A gets gems", "B gets gems", "result True True Unknown", "change", "claimed"));
}

TEST_F(IAPManagerTest, AListenersMistakeNeitherRepeatsAPurchaseNorBlocksTheNext) {
    Start();
    // From here on A throws in each callback, and B must still get its turn.
    first->throws = true;
    second->answer = Pending;
    EXPECT_TRUE(manager->InitiatePurchase("gems"));
    EXPECT_EQ(manager->ProcessPurchase(gems), Pending);
    // Works only because the pending "gems" has given the lock back.
    EXPECT_TRUE(manager->InitiatePurchase("pass"));

    second->answer = Complete;
    // Each throwing handler is added before one that notes its call, which shows that the error
    // does not cut off the handlers behind it.
    manager->OnPurchaseResultEvent().Add([](auto&&...) { throw InvalidOperationException("The result is misread"); });
    manager->OnPurchaseResultEvent().Add([](auto&&...) { heard.push_back("the next hears the result"); });
    manager->OnPurchaseClaimedEvent().Add([](auto&&...) { throw InvalidOperationException("The claim is misread"); });
    manager->OnPurchaseClaimedEvent().Add([](auto&&...) { heard.push_back("the next hears the claim"); });
    heard.clear();
    // The answer has to stay Complete in spite of the broken handlers, since Pending would keep a
    // purchase open that has already been granted.
    EXPECT_EQ(manager->ProcessPurchase(pass), Complete);
    EXPECT_THAT(TakeHeard(), ElementsAre("A gets pass", "B gets pass", "result True True Unknown",
                                         "the next hears the result", "change", "claimed", "the next hears the claim"));

    manager->InitiatePurchase("gems");
    manager->OnPurchaseFailed(gems, Reason::UserCancelled, "");
    // A throws on the failure as well, yet the lock must be free afterwards.
    EXPECT_FALSE(manager->PurchaseInProgress());
    EXPECT_THAT(game.TakeErrors(), testing::IsSupersetOf({HasSubstr("A is broken"), HasSubstr("result is misread"),
                                                          HasSubstr("claim is misread")}));
}

TEST_F(IAPManagerTest, ARefusedRequestNeverReachesTheStore) {
    Start();
    EXPECT_FALSE(manager->InitiatePurchase("unheard"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Purchase failed because listener for 'unheard' was not found"));
    manager->RestoreTransactions();
    // Ignored, as the first restore is still open; the list below holds a single "restore".
    manager->RestoreTransactions();
    EXPECT_FALSE(manager->InitiatePurchase("gems"));
    store->onRestored(true, "");
    // The refused requests have not raised the initiating event either.
    EXPECT_THAT(TakeHeard(), ElementsAre("restore"));

    EXPECT_TRUE(manager->InitiatePurchase("gems"));
    EXPECT_FALSE(manager->InitiatePurchase("pass"));
    EXPECT_EQ(log->lines.back(), "InitiatePurchase for 'pass' - Another purchase is in progress! 'gems'");
}

TEST_F(IAPManagerTest, WithoutTheLockAndTheCheckEveryRequestGoesOut) {
    Start(R"("EnableSinglePurchaseLock": false, "CheckListenerBeforePurchase": false,)");
    // "unheard" has no listener and "gems" is still open, so this takes both settings to be off.
    EXPECT_TRUE(manager->InitiatePurchase("gems") && manager->InitiatePurchase("unheard"));
    EXPECT_EQ(manager->CurrentPurchaseID(), "unheard");
    // There is a current ID, but without the lock it does not count as a purchase in progress.
    EXPECT_FALSE(manager->PurchaseInProgress());
}

TEST_F(IAPManagerTest, AFailureEndsOnlyItsOwnPurchase) {
    Start();
    manager->InitiatePurchase("gems");
    // "pass" fails while "gems" is under way, so the lock has to stay.
    manager->OnPurchaseFailed(pass, Reason::Unknown, "");
    EXPECT_TRUE(manager->PurchaseInProgress());
    heard.clear();
    manager->OnPurchaseFailed(gems, Reason::UserCancelled, "");
    EXPECT_THAT(TakeHeard(), ElementsAre("A gives up", "B gives up", "result False False UserCancelled", "change"));
    EXPECT_FALSE(manager->PurchaseInProgress() || manager->HasAnyProductBeenClaimed());
}

TEST_F(IAPManagerTest, ADeferredPurchaseGrantsNothingAndStaysInProgress) {
    Start();
    manager->InitiatePurchase("gems");
    heard.clear();
    store->defers = true;
    EXPECT_EQ(manager->ProcessPurchase(gems), Pending);
    // The same deferral is reported a second way. The two reports together give one "change", and
    // no listener is asked.
    store->onIosDeferred(gems);
    EXPECT_THAT(TakeHeard(), ElementsAre("change"));
    EXPECT_TRUE(manager->PurchaseInProgress() && manager->IsProductDeferred("gems"));
    // A deferred purchase is not paid yet, so it must not be applied from the pending ones.
    EXPECT_EQ(manager->TryToApplyPendingPurchases(), 0);
}

TEST_F(IAPManagerTest, PendingPurchasesAreAppliedOnceAndOnlyWithAReceipt) {
    Start();
    first->listens = second->listens = false;
    // "gems" comes twice to check that it is kept, and later applied, only once.
    for (const auto& product : {gems, pass, gems})
        EXPECT_EQ(manager->ProcessPurchase(product), Pending);
    EXPECT_EQ(game.TakeErrors().at(0), "Purchase not correctly processed for product \"gems\"");

    first->listens = true;
    // Without a receipt "pass" is passed over but not dropped: it is applied below as soon as it
    // has one.
    pass->Receipt.clear();
    EXPECT_EQ(manager->TryToApplyPendingPurchases(), 1);
    // The manager has to close the purchase itself here, as there is no callback whose answer
    // could tell the store.
    EXPECT_THAT(TakeHeard(), testing::AllOf(Contains("close gems"), testing::Not(Contains("A gets pass"))));
    pass->Receipt = "found";
    EXPECT_EQ(manager->TryToApplyPendingPurchases(), 1);
    // Nothing is left, so a purchase that was applied is not granted again.
    EXPECT_EQ(manager->TryToApplyPendingPurchases(), 0);

    game.RunFrames();
    // Each delivery counts, also one that stays pending: "gems" was processed twice and applied
    // once, which makes 3, and "pass" once each, which makes 2.
    EXPECT_THAT(*ReadEntry("purchasingHistory"),
                HasSubstr(R"("iapCounter":{"gems":{"ClaimCnt":3},"pass":{"ClaimCnt":2}})"));
}

TEST_F(IAPManagerTest, ARestoreThatBringsNothingLeavesTheLogToThePurchases) {
    Start();
    // Removes the lines of the start, so that any line left at the end would come from the
    // restore.
    log->lines.clear();
    manager->RestoreTransactions();
    store->onRestored(true, "");
    EXPECT_THAT(log->lines, ElementsAre());
}

TEST_F(IAPManagerTest, ARestoreWithoutAnAnswerStopsNoPurchaseForLong) {
    Start();
    manager->RestoreTransactions();
    EXPECT_FALSE(manager->InitiatePurchase("gems"));
    // No answer is given. After six seconds the manager must have stopped waiting and accept
    // purchases again.
    game.RunSeconds(6);
    EXPECT_TRUE(manager->InitiatePurchase("gems"));
}

TEST_F(IAPManagerTest, EachPlatformRestoresInItsOwnWay) {
    Start();
    // Each row gives the platform, the store's name, the expected call and whether an answer is
    // awaited. The web shop row shows that the platform alone does not decide: on Android it
    // restores nothing.
    const std::tuple<PlatformKind, std::string_view, std::string, bool> cases[] = {
        {PlatformKind::Android, PurchasingUtils::ANDROID_STORE, "restore", true},
        {PlatformKind::Ios, PurchasingUtils::IOS_STORE, "restore", true},
        {PlatformKind::Windows, "WinRT", "restore without an answer", false},
        {PlatformKind::Android, PurchasingUtils::WEB_SHOP, "", false},
        {PlatformKind::Linux, "", "", false}};
    for (const auto& [platform, name, call, waits] : cases) {
        store->platform = platform;
        store->name = name;
        manager->RestoreTransactions();
        EXPECT_EQ(Strings::Join("", TakeHeard()), call) << name;
        EXPECT_EQ(manager->RestoringTransactions(), waits) << name;
        // A failed restore has to end the wait too; otherwise the next row's restore would be
        // ignored.
        if (waits) store->onRestored(false, "offline");
    }
}

TEST(CustomProductCatalogItemTest, EachStoreHasOneID) {
    const TestGame game;
    const auto item = New<CustomProductCatalogItem>();
    item->SetStoreIDOverride("WebShop", "old");
    item->SetStoreIDOverride("Bazaar", "other");
    // Replaces the first entry in its place and adds no third, so the text below reads
    // "new,other".
    item->SetStoreIDOverride("WebShop", "new");
    EXPECT_EQ(item->GetStoreID("WebShop"), "new");
    EXPECT_EQ(item->ToString(), " [new,other]");
    EXPECT_EQ(StoreIDOverride{"WebShop"}.StoreName(), "WebShop");
    // A name that is not a known store is kept and marked as invalid. The pattern leaves the
    // colour open.
    EXPECT_THAT(StoreIDOverride{"Bazaar"}.StoreName(), testing::ContainsRegex("^Bazaar <color=.*>.Invalid.</color>$"));
}

TEST(WebGLIAPManagerTest, ItRegistersButSellsNothing) {
    TestGame game;
    // Adding the component is enough for the service to be found; no load is needed.
    game.Add<WebGLIAPManager>();
    EXPECT_THROW(AGame::Service<IPurchasingManager>()->InitiatePurchase("gems"), NotImplementedException);
}

} // namespace
} // namespace Qorv
