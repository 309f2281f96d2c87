#include "testing/TestShop.h"

#include "engine/base/Clock.h"
#include "game/shop/offers/handlers/OfferCollectionPurchaseListener.h"

namespace Entities {

std::string OfferJson::Costing(int amount, std::string_view currency) {
    return Format(R"({{"PricingType": "VirtualCurrency", "Price": {{"Currency": "currencies/{0}", "Amount": {1} }} }})",
                  currency, amount);
}

std::string OfferJson::Videos(int count) {
    return Format(R"({{"PricingType": "Advert", "AdvertCount": {0} }})", count);
}

std::string OfferJson::Product(std::string_view productID) {
    return Format(R"({{"PricingType": "RealCurrency", "ProductID": "{0}"}})", productID);
}

std::string OfferJson::Bundle(int amount, std::string_view currency) {
    return Format(R"({{"$type": "BundleDefinition", "Records": [
        {{"Preset": {{"$type": "CurrencyRewardPreset", "Currency": "currencies/{0}", "Amount": {1} }} }}]}})",
                  currency, amount);
}

std::string OfferJson::Offer(const std::string& pricing, const std::string& generator, const std::string& moreMembers) {
    return R"("PricingData": )" + pricing + R"(, "RewardGenerator": )" + generator +
           (moreMembers.empty() ? "" : ", " + moreMembers);
}

TestShop::TestShop(const std::vector<AuthoredOffer>& providers, const std::function<void()>& defineAssets) {
    if (defineAssets) defineAssets();
    std::vector<std::string> ids;
    for (const AuthoredOffer& provider : providers) {
        DefineOfferProvider(provider.ID, provider.Members + " ", provider.Type);
        ids.push_back(provider.ID);
    }
    LoadOfferProviders(*this, ids);
    timers = Add<LocalTimerManager>();
    store = Add<FakePurchasingManager>();
    listener_ = Add<OfferCollectionPurchaseListener>();
    Load(Build(R"({"components": [{"$type": "BaseCurrencyManager", "CurrencyDefinitions":
        ["currencies/coins", "currencies/gems", "currencies/keys", "currencies/tickets"]}]})"));
    wallet = AGame::Service<ICurrencyManager>();
    for (const char* service : {"skipits", "progress", "speedup", "reward-claimer", "offers"})
        Load(Instantiate(Assets::Load<SceneObject>(std::string("services/") + service)));
    offers = LocalOfferManager::Find();
    for (const char* currency : {"coins", "gems", "tickets"})
        Balance(currency, 0);
}

void TestShop::Load(const Ref<SceneObject>& service) {
    if (const auto loadable = service->GetComponent<ABaseLoadableServiceManager>()) Finish(loadable->Load({}));
}

Ref<IOffer> TestShop::Current(const std::string& providerID) {
    return OfferProviderNamed(providerID)->GetCurrentBaseOffer().As<IOffer>();
}

std::string TestShop::Buy(const Ref<IBaseOffer>& offer, const std::string& location) {
    Ref<AOfferHandler<>> handler;
    if (!offers->TryGetPurchaseHandler(offer, handler)) return "no handler";
    std::string answer;
    handler->TryPurchaseOffer(offer, New<PurchaseContext>(location), [&](Ref<PurchaseContext> result) {
        answer += result->HasFailed() ? ToText(result->FailureReason()) : ToText(result->State());
    });
    return answer;
}

bool TestShop::Deliver(const std::string& productID) {
    return store->Deliver(productID, *listener_);
}

void TestShop::WatchVideo(const std::string& location) {
    videos[0]->Complete(location);
    videos[0]->Close(location);
    RunSeconds(0.6);
}

void TestShop::Skip(TimeSpan span) {
    Clock::Advance(span);
    timers->RefreshAll();
}

int TestShop::Balance(const std::string& currency) const {
    return wallet->GetCurrencyPocket<int>(Assets::Load<ABaseCurrencyDefinition>("currencies/" + currency))->Value();
}

void TestShop::Balance(const std::string& currency, int amount) {
    wallet->SetCurrency(Assets::Load<ABaseCurrencyDefinition>("currencies/" + currency), amount);
}

} // namespace Entities
