#pragma once
// The game's offer service behind a canvas, for tests that tap offer cards. The test writes out the offers, as for a
// TestShop, and plays the videos and the store.
//
//   OfferStall stall({{"gift", Offer(Free, Bundle(5, "gems"))}});
//   stall.Tap(stall.ShowCard("heap-card", "gift"));

#include "testing/TestShop.h"
#include "testing/VideoStall.h"

#include <map>

namespace Entities {

// A store with a price list. After a change, the test dispatches OnStateChange.
class StallStore : public FakePurchasingManager {
public:
    Ref<StoreProduct> GetProduct(const std::string& productID) override;

    // In hundredths. A price reads "499c".
    std::map<std::string, int> Prices{{"pouch", 499}};
};

struct OfferStall : VideoStall {
    explicit OfferStall(const std::vector<AuthoredOffer>& providers);

    // A template of ui/offers, with a controller for that provider.
    static std::string Card(std::string_view name, std::string_view providerID);
    Ref<SceneObject> ShowCard(std::string_view name, std::string_view providerID) {
        return Show(Card(name, providerID));
    }
    // All that can be read on and below the object, with a bar between the texts.
    static std::string WordsOn(const Ref<SceneObject>& object);

    void Deliver(const std::string& productID);
    void WatchVideo();

    Ref<StallStore> store;
    Ref<LocalOfferManager> offers;

private:
    Ref<APurchaseListener> listener_;
};

} // namespace Entities
