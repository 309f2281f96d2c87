/*
 * Tests how an offer's looks are combined and how a rolled reward is kept. Bundles are changed by
 * an override or by remote data and compared by their parameters, printed as text. The instance is
 * saved in one shop and read again in another that lacks its offer.
 */
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/persistence/remote/ADataParser.h"
#include "game/shop/offers/decorators/OfferDecoratorConfig.h"
#include "game/shop/offers/handlers/OfferUtility.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "testing/TestRewards.h"
#include "testing/TestShop.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

using namespace OfferJson;

const AuthoredOffer Deal{"deal", Offer(Free, Bundle(7, "gems"), R"("VisualBundle": {"NameLocalized": "rewards/gift",
    "Decorators": [{}], "LocalizationParameters": {"amount": "80", "size": "small"}})")};

// Each pair ends with a space, the last one too, and so do the expected texts.
std::string ParametersOf(const OfferVisualBundle& bundle) {
    std::string text;
    for (const auto& [key, value] : OfferUtility::ToStringDictionary(bundle.LocalizationParameters()))
        text += key + "=" + value + " ";
    return text;
}

TEST(OfferVisualBundle, AnOverrideAddsToItsParentWithoutChangingIt) {
    const TestShop shop({Deal});
    const Ref<OfferVisualBundle> parent = shop.Current("deal")->VisualBundle();
    auto changes = JsonNetDataStorageUtils::Deserialize<SimpleOfferVisualBundleOverride>(R"({"Params": [
        {"Key": "amount", "Value": "90"}, {"Key": "kind", "Localize": true, "LocValue": {"Fallback": "Sale"}}]})");
    // UseParentDecorators is not set yet, so the override's own empty list takes the place of the
    // parent's.
    EXPECT_TRUE(parent->GetOverridenBundle(changes)->Decorators().empty());

    const auto own = New<OfferDecoratorConfig>();
    changes.UseParentDecorators = true;
    // The parent's decorator is named here again, and second. In the result it stands once, and
    // first.
    changes.Decorators = {own, parent->Decorators()[0]};
    const Ref<OfferVisualBundle> bundle = parent->GetOverridenBundle(changes);
    EXPECT_EQ(bundle->Decorators(), (OfferDecorators{parent->Decorators()[0], own}));
    // The parent's 80 holds against the override's 90. Only kind, which the parent lacks, is
    // added.
    EXPECT_EQ(ParametersOf(*bundle), "amount=80 size=small kind=Sale ");
    EXPECT_EQ(bundle->NameLocalized().Term(), "rewards/gift");
    EXPECT_EQ(ParametersOf(*parent), "amount=80 size=small ");
}

TEST(OfferVisualBundle, RemoteDataReplacesItsParametersAndKeepsTheRest) {
    const TestShop shop({Deal});
    RemoteDataUtils::CreateTempJsonSerializer().Populate(
        R"({"Visual": {"Params": [{"Key": "amount", "Value": "90"}]}})", *OfferProviderNamed("deal"));
    const Ref<OfferVisualBundle> bundle = shop.Current("deal")->VisualBundle();
    // Unlike an override, remote data replaces the whole list: amount is now 90, and size is gone.
    EXPECT_EQ(ParametersOf(*bundle), "amount=90 ");
    EXPECT_EQ(bundle->NameLocalized().Term(), "rewards/gift");
    EXPECT_EQ(bundle->Decorators().size(), 1u);
}

TEST(OfferInstance, KeepsItsRewardThroughASaveAndIsEmptyOnceItsOfferHasLeft) {
    std::string saved;
    {
        TestShop shop({Deal});
        // Saved before the purchase, so the later shop reads a deal that is still unbought and can
        // be unavailable only because its offer has left.
        saved = JsonNetDataStorageUtils::Serialize(OfferInstance::CreateInstance(shop.Current("deal"), Simplify::Yes));
        const auto deal = JsonNetDataStorageUtils::Deserialize<Ref<OfferInstance>>(saved);
        EXPECT_EQ(deal->NameLocalized().Term(), "rewards/gift");
        EXPECT_EQ(shop.Buy(deal), "Success");
        // The authored offer is not one-time. It is the instance that sells only once.
        EXPECT_EQ(shop.Buy(deal), "Unknown");
        // The reward can still be read after the sale. The argument has no effect, as the roll was
        // made with Simplify::Yes.
        EXPECT_EQ(PrintReward(deal->GenerateReward(Simplify::No)), "7g*");
        // The purchase is counted under the ID of the underlying offer, and the refused attempt
        // adds nothing.
        EXPECT_EQ(shop.offers->OfferPurchasedCount("deal"), 1);
    }
    TestShop shop({});
    const auto deal = JsonNetDataStorageUtils::Deserialize<Ref<OfferInstance>>(saved);
    // Reading the lost offer reports one error but still gives an instance.
    EXPECT_EQ(shop.TakeErrors().size(), 1u);
    EXPECT_FALSE(deal->IsAvailable());
    EXPECT_EQ(deal->NameLocalized().ToString() + deal->DescriptionLocalized().ToString() + deal->DurationTimerID(), "");
    EXPECT_TRUE(deal->Decorators().empty() && deal->LocalizationParameters().empty());
    // The answer differs from the "Unknown" of a deal that is already bought.
    EXPECT_EQ(shop.Buy(deal), "no handler");
}

} // namespace
} // namespace Entities
