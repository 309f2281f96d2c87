/*
 * Checks the odds and the edge cases of a table by drawing from it a thousand times. The random
 * generator gets a fixed seed, so the counts repeat from run to run.
 */
#include "engine/math/Random.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/offers/providers/OfferRollTableDefinition.h"
#include "testing/TestOffers.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct OfferRollTable : testing::Test {
    OfferRollTable() {
        for (const std::string id : {"a", "b"})
            DefineOfferProvider(id, R"("Variants": [])");
        LoadOfferProviders(game, {"a", "b"});
        // The null record and the one without a provider must never be drawn, despite the latter's
        // weight of 50. That leaves "a" with the default weight 1 against 3 for "b": a quarter, or
        // about 250 of 1000 draws.
        Assets::Define("test/table", R"({"$type": "OfferRollTableDefinition", "UniqueID": "table", "Records": [
            null, {"Frequency": 50}, {"Offer": "test/offers/a"}, {"Offer": "test/offers/b", "Frequency": 3}]})");
        table = Assets::Load<OfferRollTableDefinition>("test/table");
        Random::InitState(1);
    }

    int DrawsOf(const std::string& id, const OfferFilter<TestOfferProvider>& filter = nullptr) const {
        int count = 0;
        for (int draw = 0; draw < 1000; ++draw)
            if (Ref<TestOfferProvider> drawn; table->TryGenerateOffer(drawn, filter)) count += drawn->OfferID() == id;
        return count;
    }

    TestGame game;
    Ref<OfferRollTableDefinition> table;
};

TEST_F(OfferRollTable, DrawsByWeightAmongThoseThatQualify) {
    EXPECT_NEAR(DrawsOf("a"), 250, 50);
    EXPECT_EQ(DrawsOf("a", [](const auto& provider) { return provider->OfferID() != "b"; }), 1000);

    // It starts out set, to show that a failed draw clears it.
    OfferProviderRef drawn = OfferProviderNamed("a");
    EXPECT_FALSE(table->TryGenerateOffer(drawn, [](const auto&) { return false; }));
    EXPECT_FALSE(drawn);
}

// "gone" drops out in spite of its weight of 9. The -2 of "b" is raised to 0, which leaves two
// weights of 0, and then the earlier record is taken every time.
TEST_F(OfferRollTable, AnImportReplacesTheRecordsAndWithoutWeightsTheFirstWins) {
    // A provider that has left the game is read as a placeholder, which is of another class.
    JsonNetDataStorageUtils::Populate(std::string(R"({"Records": [
        {"Offer": "gone", "Freq": 9}, {"Offer": "b", "Freq": -2}, {"Offer": "a", "Freq": 0}]})"),
                                      *table);
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    EXPECT_EQ(DrawsOf("b"), 1000);
}

} // namespace
} // namespace Qorv
