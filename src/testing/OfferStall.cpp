/*
 * Builds an offer service on top of a VideoStall, with a fake store that takes its prices from a
 * map. The store and the purchase listener are added before the services start, and the offer
 * manager is looked up after that. Tests then show cards, read their words, and finish a purchase
 * or a video by hand.
 */
#include "testing/OfferStall.h"

#include "engine/text/Text.h"
#include "game/shop/offers/handlers/OfferCollectionPurchaseListener.h"
#include "testing/TestServices.h"

namespace Entities {

REGISTER_TYPE(StallStore);

Ref<StoreProduct> StallStore::GetProduct(const std::string& productID) {
    // This check has to come first, since Prices[productID] would add an unknown product with a
    // price of 0.
    if (!IsReady || !Prices.contains(productID)) return nullptr;
    const Ref<StoreProduct> product = FakePurchasingManager::GetProduct(productID);
    // From hundredths to millionths: 499 becomes 4,990,000.
    product->Metadata.LocalizedPriceMicros = Prices[productID] * 10'000;
    product->Metadata.LocalizedPriceText = Format("{0}c", Prices[productID]);
    return product;
}

OfferStall::OfferStall(const std::vector<AuthoredOffer>& providers)
    : VideoStall([&] { return DefineProviders(providers); }) {
    Add<LocalTimerManager>();
    store = Add<StallStore>();
    listener_ = Add<OfferCollectionPurchaseListener>();
    StartServices(*this, {"skipits", "progress", "speedup", "reward-displays", "reward-claimer", "offers"});
    offers = LocalOfferManager::Find();
    for (const char* currency : {"coins", "gems", "tickets"})
        Balance(currency, 0);
}

std::string OfferStall::Card(std::string_view name, std::string_view providerID) {
    // Format turns doubled braces into single ones; {0} and {1} are filled in.
    return Format(R"({{"template": "ui/offers/{0}", "name": "Card", "components": [
        {{"$type": "OfferController", "Display": "#.", "OfferDefinition": "test/offers/{1}"}}]}})",
                  name, providerID);
}

std::string OfferStall::WordsOn(const Ref<SceneObject>& object) {
    std::vector<std::string> words;
    for (const Ref<Text>& text : object->GetComponentsInChildren<Text>())
        if (text->IsActiveAndEnabled() && !text->Content().empty()) words.push_back(text->Content());
    return Strings::Join("|", words);
}

void OfferStall::Deliver(const std::string& productID) {
    store->DeferredProduct.clear();
    store->Deliver(productID, *listener_);
}

void OfferStall::WatchVideo() {
    video->Complete("shop");
    video->Close("shop");
    RunSeconds(0.6);
}

} // namespace Entities
