/*
 * Follows item rewards from preset to reward to inventory, and on to saves, analytics and display.
 * Most tests build their own TestInventory and wrap a made item by RewardOf, which copies it. The
 * claims go straight to an ItemRewardClaimer, while one test boots the game to see that its global
 * claimer handles items too.
 */
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/data/logic/Requirements.h"
#include "framework/inventory/items/ItemRewardClaimer.h"
#include "framework/inventory/items/ItemRewardPresets.h"
#include "framework/inventory/items/ItemRewardsExtensionMethods.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/generators/BundleDefinition.h"
#include "framework/rewards/model/RewardsAnalytics.h"
#include "testing/BootedGame.h"
#include "testing/TestGear.h"
#include "testing/TestItems.h"
#include "testing/TestRewards.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

Ref<IRewardInstance> RewardOf(const Ref<IItemInstance>& item) {
    return New<ItemRewardInstance>(item);
}

// No module takes it.
class HomelessItem : public AItemInstance<TestItemDefinition> {
public:
    explicit HomelessItem(const Ref<TestItemDefinition>& definition) : AItemInstance(definition) {}
    // Keeps the class through the two copies that a claim makes, one in the reward and one for the
    // inventory, so that the error can name HomelessItem.
    Ref<IItemInstance> GetCopy() const override { return New<HomelessItem>(*this); }
};

// A requirement that a test switches by hand. Its listener methods are empty because the test asks
// for availability anew after each change, and it is registered so that the chest's text can name
// it.
class FixedRequirement : public ABoolRequirement {
public:
    bool GetValue() const override { return isMet; }
    void RegisterListeners() override {}
    void UnregisterListeners() override {}

    bool isMet = false;
};
REGISTER_TYPE(FixedRequirement);

TEST(ItemRewardClaimer, GrantsANewItemOnceForEachReward) {
    TestInventory game;
    ItemRewardClaimer claimer;
    const auto reward = RewardOf(MakeItem("axe", "gold", 2));
    EXPECT_TRUE(claimer.TryClaim(reward));
    EXPECT_FALSE(claimer.TryClaim(reward));
    // The copy starts unclaimed although its source has been claimed, so it grants a second axe.
    EXPECT_TRUE(claimer.TryClaim(reward->GetCopy(CopyDepth::Shallow)));
    // A currency reward isn't an item reward, so this claimer turns it down.
    EXPECT_FALSE(claimer.TryClaim(ParseReward("5c")));

    const auto& items = game.Items()->GetAllItems();
    ASSERT_EQ(PrintItems(items), "axe:gold:2 axe:gold:2");
    // Both axes stem from one reward item, yet each must have an ID of its own in the inventory.
    EXPECT_NE(items[0]->UniqueID(), items[1]->UniqueID());
}

TEST(ItemRewardClaimer, GrantsAndSavesAnItemThoughItsListenersFail) {
    TestInventory game;
    const auto ore = MakeStack("ore");
    game.Stacks()->AddItem(ore);
    // Accepts whatever arguments an event passes, so the same listener fits all four events below.
    const auto fail = [](auto&&...) { throw InvalidOperationException("A faulty view."); };
    const auto counts = game.Stacks()->SaveData()->ItemsData().As<IItemStackInventorySupport<TestStack>>();
    counts->OnItemStackChangeEvent().AddListener(fail);
    ore->OnItemChangeSignal().AddListener(fail);
    game.Manager()->ItemAddedEvent().AddListener(fail);
    game.Items()->InventoryChangedSignal().AddListener(fail);

    for (const Ref<IItemInstance>& item : ItemList{MakeItem("axe"), MakeStack("wood"), MakeStack("ore")})
        EXPECT_TRUE(ItemRewardClaimer().TryClaim(RewardOf(item)));
    // The failures are reported as errors, and none of them reaches the claimer or undoes a grant.
    EXPECT_EQ(game.TakeErrors().size(), 6u);
    game.Reboot();
    // After the reboot the items come from the save. The ore that was there and the claimed one
    // make 2.
    EXPECT_EQ(PrintItems(game.Manager()->GetAllItems()), "axe 2ore 1wood");
}

TEST(ItemRewardClaimer, LeavesUnclaimedWhatItCannotGrant) {
    TestInventory game;
    ItemRewardClaimer claimer;
    // Expects one error and no more for each case, and a reward that is still unclaimed
    // afterwards.
    const auto expectRefusal = [&](const Ref<IItemInstance>& item, const std::string& error) {
        const auto reward = RewardOf(item);
        EXPECT_FALSE(claimer.TryClaim(reward) || reward->IsClaimed());
        EXPECT_THAT(game.TakeErrors(), ElementsAre("[ItemRewardClaimer]" + error));
    };
    const auto cap = TestDefinition("cap");
    expectRefusal(nullptr, ".TryClaim() Item instance is null!");
    expectRefusal(New<HomelessItem>(cap), " IInventoryManager is unable to add 'cap' (HomelessItem)");
    // This class is one that the inventory takes, as the axes in the other tests show, so here it
    // is the item's validity that leads to the refusal.
    expectRefusal(New<TestItem>(cap, nullptr, 1), " IInventoryManager is unable to add 'cap' (TestItem)");

    const auto axe = MakeItem("axe");
    // This case comes last, since the ones before must get past the lookup of the inventory to
    // reach their own errors.
    AGame::UnregisterService<IInventoryManager>();
    expectRefusal(axe, " Unable to get IInventoryManager");
}

TEST(ItemRewardClaimer, IsAmongTheGamesClaimers) {
    BootedGame game;
    // The global claimer has to find a claimer for item rewards by itself, as the test hands it
    // none.
    EXPECT_TRUE(AGame::Service<IGlobalRewardClaimer>()->CanBeFullyClaimed(RewardOf(MakeGear("fur-vest"))));
    EXPECT_GT(AGame::Service<IInventoryManager>()->TakeNextItemID(), 0);
}

TEST(ItemRewardInstance, SurvivesASaveAndCountsItsUnitsForAnalytics) {
    TestInventory game;
    const std::string text = JsonNetDataStorageUtils::Serialize(RewardOf(MakeStack("ore", 25)));
    // Pins the short names under which rewards and stacks are saved. Changing one would leave
    // existing saves unread.
    EXPECT_THAT(text, HasSubstr(R"("itm":{"$type":"TestStack","Id":0,"ItmDef":"ore","StCnt":25})"));
    const auto read = JsonNetDataStorageUtils::Deserialize<Ref<ItemRewardInstance>>(text);
    const auto both = New<MultiRewardInstance>(RewardList{read, RewardOf(MakeItem("axe"))});
    // The ore is counted from the reward that was read back, so its 25 units have survived the
    // save. The axe has no stack and counts as 1.
    EXPECT_EQ(RewardsAnalytics::GetRewardString(both), R"("ore:25,axe:1")");
}

TEST(ItemRewardPresets, GiveACopyOfTheirItemWhileItAndTheyAreUnlocked) {
    TestInventory game;
    Assets::Define("test/chest", R"({"$type": "BundleDefinition", "Records": [{"Preset": {
        "$type": "ConditionalItemInstanceRewardPreset", "Requirement": {"$type": "FixedRequirement"},
        "Item": {"$type": "TestStack", "Definition": "test/items/ore", "StackCount": 4}}}]})");
    const auto chest = Assets::Load<BundleDefinition>("test/chest");
    const auto preset = chest->Records().at(0)->RewardPreset().As<ConditionalItemInstanceRewardPreset>();
    const auto own = preset->Requirement().As<FixedRequirement>(), ofItem = New<FixedRequirement>();
    // Unavailable at first, because isMet starts as false.
    EXPECT_FALSE(preset->IsAvailable({}));
    own->isMet = true;
    EXPECT_TRUE(preset->IsAvailable({}));
    // Locks the item through its definition while the preset's own requirement stays met, which
    // shows that both are needed.
    TestDefinition("ore")->Requirement = ofItem;
    EXPECT_FALSE(preset->IsAvailable({}));
    ofItem->isMet = true;
    EXPECT_TRUE(preset->IsAvailable({}));

    for (int claim = 0; claim < 3; ++claim)
        EXPECT_TRUE(ItemRewardClaimer().TryClaim(chest->GenerateReward(Simplify::Yes)));
    // Three claims of 4 units make 12. The count would be off if a claim changed the preset's own
    // stack.
    EXPECT_EQ(PrintItems(game.Stacks()->GetAllItems()), "12ore");
}

TEST(ItemRewardsExtensionMethods, FoldedStacksShowAllTheirUnits) {
    using namespace ItemRewardsExtensionMethods;
    TestInventory game;
    const auto ore = [](int count) { return RewardOf(MakeStack("ore", count)); };
    const auto axe = RewardOf(MakeItem("axe"));
    // The stacks of ore are kept apart by other rewards, so folding has to reach across them. The
    // axe is listed twice to show that items without a stack aren't folded.
    const auto bundle = New<MultiRewardInstance>(
        RewardList{ore(5), ParseReward("[100c 50c]"), axe, ore(5), RewardOf(MakeStack("wood", 2)), axe, ore(1)});
    RewardList shown = FlattenAndSimplifyItemsToList(bundle);
    SumUpStackItemRewardInstances(shown);

    std::vector<std::string> texts;
    for (const auto& reward : shown) {
        const auto item = reward.As<ItemRewardInstance>();
        texts.push_back(item ? PrintItem(item->Item()) : PrintReward(reward));
    }
    // The ore is 5 + 5 + 1 at the place of the first stack, and the currency is 100 + 50. Both
    // axes remain.
    EXPECT_THAT(texts, ElementsAre("11ore", "150c", "axe", "2wood", "axe"));
    // The bundle still has its 5, as the folding worked on the copies from the flattening.
    EXPECT_EQ(PrintItem(bundle->Rewards().front().As<ItemRewardInstance>()->Item()), "5ore");
}

} // namespace
} // namespace Qorv
