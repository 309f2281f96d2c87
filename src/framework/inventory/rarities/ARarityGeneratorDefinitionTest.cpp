/*
 * Checks that a generator loaded from an asset takes its offset and weights from data read later.
 */
#include "framework/inventory/rarities/ARarityGeneratorDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/inventory/rarities/ItemTypeGroupDefinition.h"
#include "testing/TestItems.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Draws without chance, so that the result shows exactly which offset and weights were read.
struct RarityDice : ARarityGeneratorDefinition {
    static void Describe(TypeBuilder<RarityDice>& type) {
        type.Base<ARarityGeneratorDefinition>();
        type.Field("For", &RarityDice::types);
    }

    Ref<IRarityDefinition> GetRarity() const override {
        // The position of the greatest weight, or of the first such one among equals.
        const auto heaviest = std::ranges::max_element(Weights_, {}, &CustomWeight::Weight) - Weights_.begin();
        // The sum has to stay between 0 and 2.
        return TestRarity(std::array{"tin", "silver", "gold"}[RarityOffset_ + heaviest]);
    }

    ItemTypeGroupDefinition types;
};

REGISTER_TYPE(RarityDice);

TEST(ARarityGeneratorDefinition, TakesItsOffsetAndWeightsFromRemoteData) {
    TestInventory game;
    Assets::Define("dice", R"({"$type": "RarityDice", "For": {"Types": ["test/types/head"]}})");
    const auto dice = Assets::Load<RarityDice>("dice");

    JsonNetDataStorageUtils::Populate(R"({"Offset": 1, "Weights": [{"Weight": 0.5}, {}]})", *dice);

    // The empty entry weighs 1 and beats 0.5, so position 1 plus offset 1 gives 2, which is gold.
    EXPECT_EQ(dice->GetRarity()->UniqueID(), "gold");
    EXPECT_EQ(dice->types.Types().at(0)->UniqueID(), "head");
}

} // namespace
} // namespace Qorv
