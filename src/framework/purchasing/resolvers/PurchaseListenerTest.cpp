/*
 * Takes one product through a refused and then an accepted purchase, with two table entries
 * competing for it. The resolvers write down what they hear, which shows both the order of the
 * calls and that the second entry stays out of it.
 */
#include "framework/purchasing/resolvers/PurchaseListener.h"

#include "engine/reflection/Describe.h"
#include "testing/FakePurchasingManager.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// Refuses the reward until succeeds is set, and notes each attempt either way.
class NotingResolver : public RewardlessPurchaseResolver {
public:
    void OnPurchaseInitiated(const std::string& productID) override { heard.push_back("expects " + productID); }
    void OnPurchaseFailed(const Ref<StoreProduct>& product) override { heard.push_back("gives up " + product->ID); }
    bool ApplyReward(const Ref<StoreProduct>& product) override {
        heard.push_back("applies " + product->ID);
        return succeeds;
    }

    bool succeeds = false;
    std::vector<std::string> heard;
};
REGISTER_SUBTYPE(NotingResolver, RewardlessPurchaseResolver);

TEST(PurchaseListener, TheFirstEntryOfAProductDecides) {
    TestGame game;
    const auto purchasing = game.Add<FakePurchasingManager>();
    Assets::Define("test/first", R"({"$type": "NotingResolver"})");
    Assets::Define("test/second", R"({"$type": "NotingResolver"})");
    // The first ID has spaces around it and must still match "gems". The second row uses the older
    // spelling of the resolver's key.
    const auto root = game.Build(R"({"name": "Till", "components": [{"$type": "PurchaseListener",
        "PurchaseDefinitions": [{"ProductID": " gems ", "RewardResolver": "test/first"},
                                {"ProductID": "gems", "rewardResolver": "test/second"}]}]})");
    const auto listener = root->GetComponent<PurchaseListener>();
    const auto first = Assets::Load<NotingResolver>("test/first");
    int claims = 0;
    listener->OnProductClaimedEvent().Add([&](Ref<StoreProduct>, const RewardForPurchase&) { ++claims; });

    EXPECT_TRUE(listener->IsListeningToId("gems"));
    EXPECT_FALSE(listener->IsListeningToId("pass"));
    // Logs nothing, which is why the log below holds the line for "gems" alone.
    EXPECT_FALSE(purchasing->Deliver("pass", *listener));
    listener->OnPurchaseInitiated("gems");
    listener->OnPurchaseFailed(purchasing->GetProduct("gems"), PurchaseFailureReason::UserCancelled);
    // The resolver is asked but refuses, so the purchase stays pending and no claim is announced.
    EXPECT_FALSE(purchasing->Deliver("gems", *listener));
    EXPECT_EQ(claims, 0);
    EXPECT_THAT(purchasing->LogLines, ElementsAre("Unable to claim product 'gems' in purchase listener "
                                                  "'PurchaseListener' on GO '" +
                                                  root->Name() + "'"));

    first->succeeds = true;
    // Added after the counting handler, to show that a handler's exception doesn't undo the award.
    listener->OnProductClaimedEvent().Add([](Ref<StoreProduct>, const RewardForPurchase&) { throw Exception("Oops"); });
    EXPECT_TRUE(purchasing->Deliver("gems", *listener));
    EXPECT_EQ(claims, 1);
    // The exception isn't lost: it turns up as the one error of the game.
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    // "applies gems" appears twice, once for the refused delivery and once for the accepted one.
    EXPECT_THAT(first->heard, ElementsAre("expects gems", "gives up gems", "applies gems", "applies gems"));
    EXPECT_TRUE(Assets::Load<NotingResolver>("test/second")->heard.empty());
}

} // namespace
} // namespace Qorv
