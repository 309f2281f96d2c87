/*
 * Checks the neighbours, comparisons and grade walks on three small chains, and then the game's
 * own chain from common to legendary. The fixture defines the rarities, then the chains that name
 * them, then a game whose module lists the chains, and last fetches the service that its tests
 * ask.
 */
#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"
#include "framework/inventory/rarities/RarityGradeUtils.h"
#include "framework/inventory/rarities/RarityOrderedGroupDefinition.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct GradedRarity : BaseRarityDefinition, virtual IRarityWithGrade {
    int Grade() const override { return grade; }

    // This is not described as a field, so the fixture sets it on the loaded object and not
    // through the asset's text.
    int grade = 0;
};

REGISTER_TYPE(GradedRarity);

std::string IdOf(const RarityRef& rarity) {
    return rarity ? rarity->UniqueID() : "none";
}

// Each rarity is named by a letter and its grade; a lone letter has none.
class RarityOrder : public testing::Test {
protected:
    RarityOrder() {
        for (const std::string id : {"a0", "b0", "b1", "b", "b-1", "b2", "c1", "c2", "twice", "stray"}) {
            // Only the last character counts, so "b-1" is graded too, and its grade is read as -1.
            // "b" has no grade at all.
            const bool isGraded = std::isdigit(id.back());
            Assets::Define(id, Format(R"({{"$type": "{0}", "UniqueID": "{1}"}})",
                                      isGraded ? "GradedRarity" : "BaseRarityDefinition", id));
            if (isGraded) Assets::Load<GradedRarity>(id)->grade = std::stoi(id.substr(1));
        }
        // "b" and "b-1" stand between b1 and b2, so a walk down from b2 has to pass over a rarity
        // without a grade and one with a negative grade.
        DefineChain("long", R"("a0", "b0", "b1", "b", "b-1", "b2")");
        // Nothing here has grade 0, so a walk finds no base. "twice" also stands in "single",
        // which the module lists later and which therefore keeps it.
        DefineChain("baseless", R"("twice", "c1", "c2")");
        DefineChain("single", R"("twice")");
        // The null entry checks that the module skips an empty group. "stray" is in none of the
        // chains.
        game.Build(R"({"components": [{"$type": "RarityOrderInventoryModule",
                       "RarityOrderedGroupDefinitions": [null, "long", "baseless", "single"]}]})");
        order = AGame::Service<IRarityOrderInventoryModule>();
    }

    static void DefineChain(std::string_view id, std::string_view rarities) {
        Assets::Define(std::string(id),
                       Format(R"({{"$type": "RarityOrderedGroupDefinition", "Rarities": [{0}]}})", rarities));
    }
    static RarityRef Rarity(std::string_view id) {
        return id == "none" ? nullptr : Assets::Load<BaseRarityDefinition>(id);
    }

    TestGame game;
    Ref<IRarityOrderInventoryModule> order;
};

TEST_F(RarityOrder, KnowsTheNeighboursAndEndsOfEachChain) {
    // "twice" is both first and last because its chain is "single"; in "baseless" it would have c1
    // as its next.
    const struct {
        std::string id, previous, next;
        bool isFirst, isLast;
    } cases[] = {{"a0", "none", "b0", true, false},       {"b0", "a0", "b1", false, false},
                 {"b2", "b-1", "none", false, true},      {"twice", "none", "none", true, true},
                 {"stray", "none", "none", false, false}, {"none", "none", "none", false, false}};
    for (const auto& [id, previous, next, isFirst, isLast] : cases) {
        SCOPED_TRACE(id);
        // Both start as a real rarity, so the comparisons with "none" below also prove that a
        // failed query clears its output.
        RarityRef below = Rarity("stray"), above = below;
        EXPECT_EQ(order->TryGetPrevRarity(Rarity(id), below), previous != "none");
        EXPECT_EQ(order->TryGetNextRarity(Rarity(id), above), next != "none");
        EXPECT_EQ(IdOf(below), previous);
        EXPECT_EQ(IdOf(above), next);
        EXPECT_EQ(order->IsFirstRarity(Rarity(id)), isFirst);
        EXPECT_EQ(order->IsLastRarity(Rarity(id)), isLast);
    }
}

TEST_F(RarityOrder, ComparesOnlyWithinAChain) {
    EXPECT_TRUE(order->AreRaritiesCompatible(Rarity("a0"), Rarity("b2")));
    EXPECT_FALSE(order->AreRaritiesCompatible(Rarity("a0"), Rarity("c1")));
    EXPECT_FALSE(order->AreRaritiesCompatible(Rarity("stray"), Rarity("stray")));

    const auto chain = order->GetOrderResolver(Rarity("a0"));
    EXPECT_TRUE(chain->IsGreaterThan(Rarity("b0"), Rarity("a0")));
    EXPECT_FALSE(chain->IsGreaterThan(Rarity("a0"), Rarity("a0")));
    // c2 belongs to another chain, so even the lowest rarity of this one is greater.
    EXPECT_TRUE(chain->IsGreaterThan(Rarity("a0"), Rarity("c2")));
    EXPECT_TRUE(chain->ContainsRarity(Rarity("a0")) && !chain->ContainsRarity(Rarity("c2")));
    RarityRef neighbour;
    // A rarity from outside has no next one; in particular it must not get a0, the first of the
    // chain.
    EXPECT_FALSE(chain->TryGetNextRarity(Rarity("c2"), neighbour));
    EXPECT_TRUE(chain->TryGetPrevRarity(Rarity("b0"), neighbour));
}

TEST_F(RarityOrder, WalksDownToTheBaseGrade) {
    // Each case holds the start, the base grade and the downgrade path. From b2 the path takes b1
    // and b0 and stops there, so it never reaches a0. "b" and "b-1" find the base b0 but have no
    // path, since only a grade above 0 can be downgraded. From c2 the walk takes c1 and runs out
    // at "twice" without a grade 0, so there is a path but no base.
    const std::array<std::string, 3> cases[] = {{"b2", "b0", "b1 b0 "}, {"b1", "b0", "b0 "}, {"b0", "b0", ""},
                                                {"b", "b0", ""},        {"b-1", "b0", ""},   {"c2", "none", "c1 "},
                                                {"stray", "none", ""}};
    for (const auto& [id, baseGrade, path] : cases) {
        SCOPED_TRACE(id);
        RarityRef base = Rarity("stray");
        EXPECT_EQ(RarityGradeUtils::TryGetBaseGradeRarity(*order, Rarity(id), base), baseGrade != "none");
        EXPECT_EQ(IdOf(base), baseGrade);

        std::string walked;
        for (const RarityRef& step : RarityGradeUtils::YieldDowngradeRarities(*order, Rarity(id)))
            walked += IdOf(step) + " ";
        EXPECT_EQ(walked, path);
    }
}

TEST(GameRarities, MergeFromCommonToLegendaryWithRisingRanks) {
    BootedGame game;
    const auto order = AGame::Service<IRarityOrderInventoryModule>();
    ASSERT_TRUE(order);

    RarityRef rarity = Assets::Load<BaseRarityDefinition>("inventory/rarities/common");
    // The rarity moves on only after a successful step, so it still holds the last one when the
    // loop ends. The < inside compares sort indexes, which the chain itself ignores, so this
    // checks that both orders agree.
    for (RarityRef next; order->TryGetNextRarity(rarity, next); rarity = next)
        EXPECT_TRUE(rarity < next) << IdOf(next);
    EXPECT_EQ(IdOf(rarity), "legendary");
}

} // namespace
} // namespace Qorv
