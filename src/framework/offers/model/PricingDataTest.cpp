/*
 * Checks how pricing data is saved, loaded, patched and copied, and what an offer reports when no
 * pricing was given to it. The fixture sets up a test game without any offer providers, so the
 * tests build their pricing from JSON or directly in code.
 */
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "testing/TestOffers.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using JsonNetDataStorageUtils::Deserialize;
using JsonNetDataStorageUtils::Serialize;

struct Pricing : testing::Test {
    Pricing() { LoadOfferProviders(game, {}); }

    TestGame game;
};

TEST_F(Pricing, EachTypeWritesOnlyItsOwnKeysAndReadsAll) {
    // The tail of a JSON object, with values for several types at once. The loop puts the opening
    // brace and the type in front of it.
    const std::string all = R"(, "Product": {"ID": "p"}, "Price": {"Crc": "gems", "Amt": 5}, "AdCount": 3,
                               "VariablePrice": 2})";
    // The index is the numeric value of the type, so the entries must stay in the order of the
    // enum.
    const char* const written[] = {
        R"({"Type":0,"Prices":null})",
        R"({"Type":1,"Price":{"Crc":"gems","Amt":5.0},"Prices":null})",
        R"({"Type":2,"Product":{"ID":"p"},"Prices":null})",
        R"({"Type":3,"Prices":null,"AdCount":3})",
        R"({"Type":4,"Prices":null})",
        R"({"Type":5,"Prices":null,"Variable":null,"VariablePrice":2})",
        R"({"Type":6,"Prices":null})",
    };
    for (int type = 0; type < std::ssize(written); ++type) {
        const auto pricing = Deserialize<Ref<PricingData>>(R"({"Type": )" + ToText(type) + all);
        EXPECT_EQ(Serialize(pricing), written[type]);
        // Holds for every type, although only type 3 writes the count: reading does not depend on
        // the type.
        EXPECT_EQ(pricing->AdvertCount(), 3);
        EXPECT_EQ(pricing->IsProduct("p"), pricing->PricingType() == PricingType::RealCurrency);
    }
}

TEST_F(Pricing, RemotePricesTakeThePlaceOfTheAuthoredOnes) {
    const auto pricing = Deserialize<Ref<PricingData>>(R"({"Type": 1, "Prices": [{"Crc": "gems", "Amt": 80}]})");
    // Populating changes the existing object. If the list were added to instead of replaced, it
    // would hold 80 and 60, and the size check below would fail.
    JsonNetDataStorageUtils::Populate(R"({"Prices": [{"Crc": "gems", "Amt": 60}]})", *pricing);
    ASSERT_EQ(pricing->Prices().size(), 1u);
    EXPECT_EQ(pricing->Prices()[0]->GetValue<int>(), 60);
}

TEST_F(Pricing, OnlyADeepCopyHasAListOfItsOwn) {
    const auto gems = Assets::Load<ABaseCurrencyDefinition>("currencies/gems");
    const auto pricing = New<PricingData>(PricingData::Amounts{gems->CreateAmount(5), nullptr});
    const auto shallow = pricing->GetCopy(CopyDepth::Shallow), deep = pricing->GetCopy(CopyDepth::Deep);
    // The change comes after both copies were made, so it can reach a copy only through a shared
    // list.
    pricing->PriceList()->front().Amount(9);

    EXPECT_EQ(shallow->Prices()[0]->GetValue<int>(), 9);
    ASSERT_EQ(deep->Prices().size(), 2u);
    EXPECT_EQ(deep->Prices()[0]->GetValue<int>(), 5);
    EXPECT_FALSE(deep->Prices()[1]);
    // Pricing made from a list leaves the single price unset, and the copy keeps it so.
    EXPECT_FALSE(deep->Price());
}

TEST_F(Pricing, AnOfferWithoutPricingIsUndefinedAndAvailable) {
    const auto offer = New<TestOffer>("plain");
    // The pricing exists here but has the type Undefined; it is not a null reference.
    EXPECT_TRUE(offer->PricingData()->IsUndefined());
    EXPECT_EQ(offer->ProductID().ID(), "");
    EXPECT_FALSE(offer->Price());
    EXPECT_TRUE(offer->Prices().empty());
    EXPECT_TRUE(offer->IsAvailable());
}

} // namespace
} // namespace Qorv
