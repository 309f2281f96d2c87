#pragma once
// The game's offer service with the services around it, but without screens. The test writes out the offers, and plays
// the videos and the store.
//
//   TestShop shop({{"gift", Offer(Free, Bundle(5, "gems"))}});
//   EXPECT_EQ(shop.Buy("gift"), "Success");

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/persistence/timers/LocalTimerManager.h"
#include "game/shop/offers/manager/LocalOfferManager.h"
#include "game/shop/offers/model/IOffer.h"
#include "testing/FakePurchasingManager.h"
#include "testing/ScriptedAds.h"
#include "testing/TestOffers.h"

namespace Entities {

// Pieces of an offer's asset.
namespace OfferJson {

inline const std::string Free = R"({"PricingType": "Free"})";
std::string Costing(int amount, std::string_view currency);
std::string Videos(int count);
std::string Product(std::string_view productID);
std::string Bundle(int amount, std::string_view currency);
// The members of a provider or a rung.
std::string Offer(const std::string& pricing, const std::string& generator, const std::string& moreMembers = "");

} // namespace OfferJson

struct AuthoredOffer {
    std::string ID;
    std::string Members;
    std::string Type = "OfferDefinitionProvider";
};
// Defines their assets, and gives their IDs.
std::vector<std::string> DefineProviders(const std::vector<AuthoredOffer>& providers);

class TestShop : public Networks {
public:
    // The providers are the assets "test/offers/ID". The function defines further assets that they refer to.
    explicit TestShop(const std::vector<AuthoredOffer>& providers, const std::function<void()>& defineAssets = {});

    static Ref<IOffer> Current(const std::string& providerID);
    // Gives what the callback got: the state, the reason of a failure, or nothing.
    std::string Buy(const Ref<IBaseOffer>& offer, const std::string& location = "shop");
    std::string Buy(const char* providerID) { return Buy(Current(providerID)); }
    bool Deliver(const std::string& productID);
    void WatchVideo(const std::string& location = "shop");
    void Skip(TimeSpan span);

    // Of coins, gems, keys or tickets.
    int Balance(const std::string& currency) const;
    void Balance(const std::string& currency, int amount);

    Ref<LocalTimerManager> timers;
    Ref<ICurrencyManager> wallet;
    Ref<FakePurchasingManager> store;
    Ref<LocalOfferManager> offers;

private:
    Ref<APurchaseListener> listener_;
};

} // namespace Entities
