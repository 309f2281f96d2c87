/*
 * Runs two providers, built from JSON, through initialization, gating, lookups and a remote
 * import. "gems" has a requirement and awkward variants, "keys" has neither. The fixture loads
 * both but initializes neither, so each test decides when the offers come to life. The gate and
 * the test offers write to one shared journal, which lets a test check the order of their calls.
 */
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/logic/ARequirement.h"
#include "testing/TestOffers.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A requirement that a test opens and closes by hand. The instance is created from JSON, out of
// the test's reach, so it publishes itself in `current` once something listens to it; `current` is
// therefore usable only after the provider has been initialized.
struct OfferGate : ABoolRequirement {
    void RegisterListeners() override {
        current = this;
        OfferJournal().push_back("watch");
    }
    void UnregisterListeners() override { OfferJournal().push_back("unwatch"); }
    bool GetValue() const override { return isOpen; }
    void Open(bool open) {
        isOpen = open;
        DispatchStateChanged();
    }

    static inline OfferGate* current = nullptr;
    bool isOpen = true;
};
REGISTER_TYPE(OfferGate);

// Never created: it only has to compile. The assertion below breaks the build if a provider that
// is also an IBaseOffer needs more than PricingData to become a concrete class.
struct ProviderThatIsAnOffer : TestOfferProvider, virtual IBaseOffer {
    Ref<Qorv::PricingData> PricingData() const override { return nullptr; }
};
static_assert(!std::is_abstract_v<ProviderThatIsAnOffer>, "A provider's ID, availability and signal serve both roles.");

struct OfferProviders : testing::Test {
    OfferProviders() {
        // The second "a" differs from the first by its class, the null must be passed over, and
        // the spaces around the second product ID must not matter to a search for "pack".
        DefineOfferProvider("gems", R"("Requirement": {"$type": "OfferGate"}, "Variants": [
            {"ID": "a", "PricingData": {"PricingType": "Free", "ProductID": "pack"}}, null,
            {"ID": "b", "PricingData": {"PricingType": "RealCurrency", "ProductID": " pack "}},
            {"ID": "a", "IsSpecial": true}])");
        DefineOfferProvider("keys", R"("Variants": [{"ID": "a"}])");
        LoadOfferProviders(game, {"gems", "keys"});
        gems = OfferProviderNamed("gems");
        keys = OfferProviderNamed("keys");
    }

    template <class T> static std::vector<std::string> IDsOf(const std::vector<Ref<T>>& offers) {
        std::vector<std::string> ids;
        for (const Ref<T>& offer : offers)
            ids.push_back(offer->OfferID());
        return ids;
    }

    TestGame game;
    OfferProviderRef gems, keys;
};

TEST_F(OfferProviders, OffersFollowTheRequirementUntilTheProviderIsDisabled) {
    int changes = 0;
    gems->OnStateChangedSignal().AddListener([&] { ++changes; });
    const auto bothAvailable = JsonNetDataStorageUtils::Deserialize<Ref<ICondition>>(
        R"({"$type": "OffAvailCond", "Offers": ["gems", "keys"]})");
    // Without a requirement, "keys" is available before it is initialized, whereas "gems" has to
    // start watching its gate first.
    EXPECT_TRUE(keys->IsAvailable());
    EXPECT_FALSE(gems->IsAvailable());
    EXPECT_FALSE(bothAvailable->Evaluate());

    gems->Initialize(nullptr);
    const Ref<IBaseOffer> offer = gems->GetCurrentBaseOffer();
    EXPECT_TRUE(offer->IsAvailable());
    EXPECT_TRUE(bothAvailable->Evaluate());
    // Going from unavailable to available through Initialize isn't announced as a change.
    EXPECT_EQ(changes, 0);

    OfferGate::current->Open(false);
    EXPECT_FALSE(offer->IsAvailable());
    // A disabled provider no longer listens to its gate, so opening that again neither revives the
    // offer nor raises the count: closing, disabling and reopening together give one change.
    gems->Disable();
    OfferGate::current->Open(true);
    EXPECT_FALSE(offer->IsAvailable());
    EXPECT_EQ(changes, 1);
}

// Offers are enabled after the watch begins and disabled before it ends, so none of them is live
// without its requirement. The null variant leaves no entry, and the two that share an ID are both
// served.
TEST_F(OfferProviders, VariantsLiveInsideTheWatchOfTheRequirement) {
    gems->Initialize(nullptr);
    gems->Reset();
    gems->Disable();
    EXPECT_THAT(OfferJournal(),
                ElementsAre("watch", "enable gems_a", "enable gems_b", "enable gems_a", "reset gems_a", "reset gems_b",
                            "reset gems_a", "disable gems_a", "disable gems_b", "disable gems_a", "unwatch"));
}

TEST_F(OfferProviders, LookUpsGiveTheFirstOfferOfTheWantedClass) {
    const auto typed = gems.As<TestOfferProvider>();
    Ref<IBaseOffer> offer;
    // Offers exist only from Initialize on. Until then a lookup fails, and the current ID reads
    // "None" instead of being empty.
    EXPECT_FALSE(gems->TryGetOffer("gems_a", offer));
    EXPECT_EQ(typed->CurrentOfferID(), "None");
    gems->Initialize(nullptr);
    EXPECT_EQ(typed->CurrentOfferID(), "gems_a");

    EXPECT_TRUE(gems->ContainsOffer("gems_b"));
    EXPECT_FALSE(gems->ContainsOffer("gems"));
    ASSERT_TRUE(gems->TryGetOffer("gems_a", offer));
    EXPECT_FALSE(offer.Is<SpecialTestOffer>());
    // The first variant names "pack" too but is free, so the search passes it by and finds the one
    // sold for real currency.
    ASSERT_TRUE(gems->TryGetOfferByProductID("pack", offer));
    EXPECT_EQ(offer->OfferID(), "gems_b");

    Ref<SpecialTestOffer> special;
    // The class takes part in the match: the plain "gems_a" is skipped, and the later special one
    // with the same ID is found.
    EXPECT_TRUE(gems->TryGetOffer("gems_a", special));
    EXPECT_FALSE(gems->TryGetOffer("gems_b", special));
    // A failed lookup clears the result, so the offer found just before doesn't linger.
    EXPECT_FALSE(special);
}

TEST_F(OfferProviders, TheTranslatorAsksTheProvidersOfTheWantedClassInOrder) {
    const auto translator = OfferDefinitionsTranslator::Instance();
    gems->Initialize(nullptr);
    keys->Initialize(nullptr);

    EXPECT_THAT(IDsOf(translator->GetOfferDefinitions()), ElementsAre("gems_a", "gems_b", "gems_a", "keys_a"));
    // This keeps the special "gems_a" and "keys_a", which have no PricingData in their JSON. The
    // free "gems_a" counts as priced.
    const auto isUnpriced = [](const Ref<TestOffer>& offer) { return offer->PricingData()->IsUndefined(); };
    EXPECT_THAT(IDsOf(translator->GetOfferDefinitions<TestOffer>(isUnpriced)), ElementsAre("gems_a", "keys_a"));
    // "gems" does hold a special offer, but the provider is typed by TestOffer, and the search
    // compares that exact type.
    EXPECT_TRUE(translator->GetOfferDefinitions<SpecialTestOffer>().empty());

    OfferProviderRef provider;
    EXPECT_TRUE(translator->TryGetOfferProvider("keys_a", provider));
    EXPECT_EQ(provider, keys);
    Ref<TestOffer> offer;
    EXPECT_TRUE(translator->TryGetOfferDefinition("keys_a", offer));
    EXPECT_FALSE(translator->TryGetOfferDefinition("keys_b", offer));
    EXPECT_FALSE(offer);
}

TEST_F(OfferProviders, RemoteDataReplacesTheVariants) {
    // Populating changes only the definitions, so the provider is initialized again to build its
    // offers from the new variants.
    const auto import = [&](std::string_view json) {
        OfferDefinitionsTranslator::Instance()->PopulateDefinitions(JsonValue::Parse(json),
                                                                    JsonNetDataStorageUtils::GetJsonSerializer());
        keys->Initialize(nullptr);
    };
    import(R"({"keys": {"Variants": [{"ID": "new"}]}})");
    EXPECT_TRUE(keys->ContainsOffer("keys_new"));
    EXPECT_FALSE(keys->ContainsOffer("keys_a"));

    import(R"({"keys": {"Variants": null}})");
    // A null list empties the provider instead of leaving the former variants in place, and the
    // loss is reported once.
    EXPECT_FALSE(keys->ContainsOffer("keys_new"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Offer with ID: keys_new has null variant")));
}

TEST_F(OfferProviders, AnOfferNeitherKeepsNorOutlivesWhatDecidesItsAvailability) {
    auto gate = New<OfferGate>();
    const WeakRef<OfferGate> watched = gate;
    const auto offer = New<TestOffer>("gated", nullptr, Bind<&OfferGate::GetValue>(gate));
    EXPECT_TRUE(offer->IsAvailable());
    // This drops the only strong reference. The gate must die although the offer is still bound to
    // it, and the offer must then read as unavailable instead of calling into a dead object.
    gate = nullptr;
    EXPECT_FALSE(watched);
    EXPECT_FALSE(offer->IsAvailable());
}

} // namespace
} // namespace Qorv
