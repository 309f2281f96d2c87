/*
 * Draws rewards from records in JSON and compares them as printed text, such as "wand:epic". One
 * test defines small collections to see which pieces a rarity lets through; the other follows a
 * reward through the claimer into the inventory.
 */
#include "framework/heroequip/gear/EquipmentRarityRewardPreset.h"

#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// The preset comes as remote data would bring it.
Ref<IRewardInstance> DrawGear(std::string_view collection, std::string_view rarity, int amount) {
    // Uses the saved names of the type and the amount, so renaming either one fails here.
    const auto preset = JsonNetDataStorageUtils::GetJsonSerializer().Deserialize<Ref<ARewardPreset>>(
        Format(R"({{"$type": "RewPres_EqptRarity", "ItemCollection": "{0}", "Rarity": "{1}", "Amt": {2}}})", collection,
               rarity, amount));
    Ref<IRewardInstance> reward;
    const bool isGenerated = preset->TryGenerateReward(Simplify::No, {}, reward);
    // The result and the out parameter must agree: a failed draw leaves no reward.
    EXPECT_EQ(isGenerated, reward != nullptr);
    return reward;
}

void DefineCollection(const char* id, const char* items) {
    const std::string assetID = Format("test/collections/{0}", id);
    Assets::Define(assetID, Format(R"({{"$type": "ItemCollection", "UniqueID": "{0}", "Items": [{1}]}})", id, items));
    // The records name a collection by its unique ID and not by its asset path, so the translator
    // has to know it.
    ItemCollectionDefinitionTranslator::Instance()->AddDefinition(Assets::Load<ItemCollection>(assetID));
}

TEST(EquipmentRarityRewardPreset, DrawsOnlyItemsThatComeInItsRarity) {
    TestGear game;
    Assets::Define("test/wand", R"({"$type": "HeroEquipItemDefinition", "UniqueID": "wand",
                                    "StartingRarity": "inventory/rarities/rare"})");
    DefineCollection("mixed", R"("test/wand", null, "inventory/items/gear/armour/fur-vest")");
    DefineCollection("wands", R"("test/wand")");

    using testing::HasSubstr;
    EXPECT_THAT(PrintGearReward(DrawGear("mixed", "fine", 60)), testing::Not(HasSubstr("wand")));
    // If both pieces are equally likely, 60 draws miss one of them with a chance of 2 in 2^60.
    EXPECT_THAT(PrintGearReward(DrawGear("mixed", "rare", 60)),
                testing::AllOf(HasSubstr("wand"), HasSubstr("fur-vest")));
    EXPECT_EQ(PrintGearReward(DrawGear("wands", "epic", 2)), "wand:epic wand:epic");
    // An empty reward prints as nothing, while "none" below means that there is no reward at all.
    EXPECT_EQ(PrintGearReward(DrawGear("wands", "epic", 0)), "");
    EXPECT_EQ(PrintGearReward(DrawGear("wands", "fine", 1)), "none");
    EXPECT_EQ(PrintGearReward(DrawGear("mixed", "mythic", 1)), "none");
    game.TakeErrors();
}

TEST(EquipmentRarityRewardPreset, ItsItemsReachTheInventoryWhenTheyAreClaimed) {
    TestGear game;
    const auto reward = DrawGear("equipment", "rare", 3);
    // The one item is the gatekeeper that the test game starts with. Drawing alone adds nothing to
    // the inventory.
    EXPECT_EQ(game.Gear()->ItemCount(), 1);
    EXPECT_TRUE(AGame::Service<IGlobalRewardClaimer>()->TryClaim(reward, nullptr));
    EXPECT_EQ(PrintItems(game.Gear()->GetAllItems()), "gatekeeper:legendary " + PrintGearReward(reward));
}

} // namespace
} // namespace Qorv
