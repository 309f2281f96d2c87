/*
 * Sets up the offer service in a test world and lets a test act as buyer, store, video player and
 * clock. The OfferJson functions write pieces of JSON that nest into each other and end up in a
 * provider's asset. The constructor defines and loads those assets, then adds the services around
 * them, and starts the offers last. After that, Buy, Deliver, WatchVideo and Skip drive the
 * purchases, and Balance shows their effect on the wallet.
 */
#include "testing/TestShop.h"

#include "engine/base/Clock.h"
#include "framework/core/services/ILoadable.h"
#include "game/shop/offers/handlers/OfferCollectionPurchaseListener.h"
#include "testing/TestServices.h"

namespace Entities {

// Doubled braces come out as single ones. Costing(5, "gems") gives a price with the currency
// "currencies/gems" and the amount 5.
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

// The result has no braces around it, because DefineOfferProvider pastes it into the provider's
// object. Further members are joined with a comma only if there are some.
std::string OfferJson::Offer(const std::string& pricing, const std::string& generator, const std::string& moreMembers) {
    return R"("PricingData": )" + pricing + R"(, "RewardGenerator": )" + generator +
           (moreMembers.empty() ? "" : ", " + moreMembers);
}

std::vector<std::string> DefineProviders(const std::vector<AuthoredOffer>& providers) {
    std::vector<std::string> ids;
    for (const AuthoredOffer& provider : providers) {
        DefineOfferProvider(provider.ID, provider.Members + " ", provider.Type);
        ids.push_back(provider.ID);
    }
    return ids;
}

TestShop::TestShop(const std::vector<AuthoredOffer>& providers, const std::function<void()>& defineAssets) {
    // Has to run before the providers are loaded, since they may refer to these assets.
    if (defineAssets) defineAssets();
    // DefineProviders is evaluated as an argument, so the assets exist by the time the global data
    // that lists them is loaded.
    LoadOfferProviders(*this, DefineProviders(providers));
    timers = Add<LocalTimerManager>();
    store = Add<FakePurchasingManager>();
    listener_ = Add<OfferCollectionPurchaseListener>();
    const auto currencies = Build(R"({"components": [{"$type": "BaseCurrencyManager", "CurrencyDefinitions":
        ["currencies/coins", "currencies/gems", "currencies/keys", "currencies/tickets"]}]})");
    Finish(currencies->GetComponent<ILoadable>()->Load({}));
    wallet = AGame::Service<ICurrencyManager>();
    StartServices(*this, {"skipits", "progress", "speedup", "reward-claimer", "offers"});
    // Can only be looked up now that "offers" has been started.
    offers = LocalOfferManager::Find();
    // These three start from zero whatever the currencies' own starting amounts are; the keys are
    // left alone.
    for (const char* currency : {"coins", "gems", "tickets"})
        Balance(currency, 0);
}

Ref<IOffer> TestShop::Current(const std::string& providerID) {
    return OfferProviderNamed(providerID)->GetCurrentBaseOffer().As<IOffer>();
}

std::string TestShop::Buy(const Ref<IBaseOffer>& offer, const std::string& location) {
    Ref<AOfferHandler<>> handler;
    if (!offers->TryGetPurchaseHandler(offer, handler)) return "no handler";
    std::string answer;
    handler->TryPurchaseOffer(offer, New<PurchaseContext>(location), [&](Ref<PurchaseContext> result) {
        // Appends instead of assigning, so a callback that comes twice shows up in the answer as a
        // doubled text.
        answer += result->HasFailed() ? ToText(result->FailureReason()) : ToText(result->State());
    });
    return answer;
}

bool TestShop::Deliver(const std::string& productID) {
    // Hands over the shop's own listener, so the product arrives without a call to Buy.
    return store->Deliver(productID, *listener_);
}

void TestShop::WatchVideo(const std::string& location) {
    videos[0]->Complete(location);
    videos[0]->Close(location);
    RunSeconds(0.6);
}

// The clock jumps without the world running through the span, so the timers are refreshed by hand
// to notice it.
void TestShop::Skip(TimeSpan span) {
    Clock::Advance(span);
    timers->RefreshAll();
}

int TestShop::Balance(const std::string& currency) const {
    return wallet->GetCurrencyPocket<int>(Assets::Load<ABaseCurrencyDefinition>("currencies/" + currency))->Value();
}

// Sets the amount outright and does not add to it.
void TestShop::Balance(const std::string& currency, int amount) {
    wallet->SetCurrency(Assets::Load<ABaseCurrencyDefinition>("currencies/" + currency), amount);
}

} // namespace Entities
