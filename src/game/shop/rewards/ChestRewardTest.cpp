/*
 * Checks chests in a booted game, from the claim to the windows and the gem counter. The fixture
 * defines chests from JSON and notes the gems held at the start, against which the tests compare.
 * One test opens chests inside a chest, one has contents that can't be granted, and one draws
 * repeatedly from the chests that the game itself ships.
 */
#include "game/shop/rewards/ChestReward.h"

#include "engine/reflection/Describe.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/rewards/claiming/RewardPayment.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/rewards/model/RewardUtils.h"
#include "game/shop/claiming/GlobalRewardClaimer.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"
#include "testing/TestRewards.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

struct Chests : testing::Test {
    // Wraps the records in a bundle and loads the result as a chest. All chests made here share
    // one name, which is why a chest inside another is captioned "Iron chest".
    static Ref<ChestDefinition> Define(const std::string& id, const std::string& records) {
        Assets::Define(id, R"({"$type": "ChestDefinition", "NameLocalized": "claim/iron-chest",
            "RewardGenerator": {"$type": "BundleDefinition", "Records": [)" +
                               records + "]}}");
        return Assets::Load<ChestDefinition>(id);
    }

    // Members are initialised in the order of their declaration, so the game must stay first: the
    // service lookup and the gem count below need it running.
    BootedGame game;
    const Ref<GlobalRewardClaimer> claimer = AGame::Service<GlobalRewardClaimer>();
    const int gemsAtFirst = Gems();
};

TEST_F(Chests, GrantAtOnceAndOpenOneAfterTheOther) {
    Define("test/small",
           R"({"Preset": {"$type": "CurrencyRewardPreset", "Currency": "currencies/gems", "Amount": 7}})");
    // The large chest refers to the small one by its ID, so the small one is defined before it.
    const auto chest = New<ChestRewardInstance>(Define(
        "test/large", R"({"Preset": {"$type": "ChestRewardPreset", "ChestDefinition": "test/small", "Amount": 2}})"));

    EXPECT_TRUE(claimer->TryClaim(chest));
    EXPECT_FALSE(claimer->TryClaim(chest));
    EXPECT_FALSE(chest->GetCopy(CopyDepth::Shallow)->IsClaimed());
    // The large chest gives 2 small ones of 7 gems each, so 14 are held already, before a window
    // has been closed.
    EXPECT_EQ(Gems(), gemsAtFirst + 14);

    // One caption for each chest opened: the large one shows the small chests, and then each small
    // one shows its gems.
    for (const char* prize : {"Iron chest", "Gems", "Gems"}) {
        EXPECT_EQ(GemPocket().DisplayValue(), gemsAtFirst) << "The gems fly only when their window closes.";
        EXPECT_EQ(game.TextOf("Reward/Words/Caption"), prize);
        PressBackKey(game);
        game.RunSeconds(0.3);
    }
    // The counter on display catches up with the gems held only after the last window has closed.
    EXPECT_TRUE(game.RunUntil([&] { return GemPocket().DisplayValue() == Gems(); }));
    EXPECT_FALSE(game.Find("ClaimWindow"));
}

// Generating succeeds here, as long as the text parses, so that the failure comes from the
// claimer's check and not from an empty draw.
struct UnclaimablePreset : ARewardPreset {
    bool TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) const override {
        return bool(reward = ParseReward("[5g item]"));
    }
};
REGISTER_TYPE(UnclaimablePreset);

TEST_F(Chests, StayClosedIfAPartOfTheContentsCannotBeGranted) {
    const auto chest = New<ChestRewardInstance>(Define("test/odd", R"({"Preset": {"$type": "UnclaimablePreset"}})"));
    EXPECT_FALSE(claimer->TryClaim(chest));
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"[ChestClaimer] Unable to claim all rewards"});
    EXPECT_FALSE(chest->IsClaimed());
    EXPECT_EQ(Gems(), gemsAtFirst);
    game.RunSeconds(0.3);
    EXPECT_FALSE(game.Find("ClaimWindow"));

    // The empty reward stands beside the chest to show that one part that can't be granted makes
    // the whole payment fail. The single error below comes from the chest.
    EXPECT_FALSE(TryPay(New<MultiRewardInstance>(RewardList{New<EmptyRewardInstance>(), chest}), nullptr));
    EXPECT_EQ(game.TakeErrors().size(), 1u);
}

TEST_F(Chests, EachOfTheGameSurvivesASaveAndAlwaysGivesEquipment) {
    JsonSerializer& serializer = JsonNetDataStorageUtils::GetJsonSerializer();
    // Each kind is paired with the fewest item rewards that a draw from it must hold.
    for (const auto& [id, pieces] : {std::pair{"wooden", 1}, {"iron", 2}, {"royal", 3}}) {
        const Ref<IRewardInstance> made =
            New<ChestRewardInstance>(Assets::Load<ChestDefinition>(Format("chests/kinds/{0}", id)));
        // The draws below use the chest that was read back, so a definition lost in the save would
        // show up here.
        const auto chest = serializer.Deserialize<Ref<IRewardInstance>>(serializer.Serialize(made));
        // Draws can differ, so one good result proves little. Claiming the contents directly never
        // marks the chest itself, and 30 draws can come from the same one.
        for (int draw = 0; draw < 30; ++draw) {
            const auto contents = chest.As<ChestRewardInstance>()->ChestDefinition()->GenerateReward();
            EXPECT_GE(std::ssize(RewardUtils::ExtractRewardInstanceType<ItemRewardInstance>(contents)), pieces) << id;
            Ref<ClaimResultContext> context;
            EXPECT_TRUE(claimer->TryClaimSilently(contents, ClaimRule::AllOrNothing, context)) << id;
        }
    }
}

} // namespace
} // namespace Entities
