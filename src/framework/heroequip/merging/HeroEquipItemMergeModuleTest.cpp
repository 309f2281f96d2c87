/*
 * Tests merging, merging all and downgrading against a running game. The fixture writes the events
 * it hears as short texts, and the tests compare these, the owned gear, the worn slots and the
 * badges with expected texts. Merge availability is worked out at the end of a frame, so tests
 * that depend on it run frames first. Some tests reboot the game to see that the outcome lasts,
 * and two replace services with ones set up for the case. The last test uses the booted game in
 * place of the fixture.
 */
#include "framework/heroequip/merging/HeroEquipItemMergeModule.h"

#include "framework/data/logic/ISafeCommand.h"
#include "framework/heroequip/gear/HeroEquipEvents.h"
#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "framework/heroequip/merging/ItemInstanceMergeableSorter.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "framework/inventory/rarities/IRarityOrderInventoryModule.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "testing/BootedGame.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// Gives "", "any", "all" or "any all", in this fixed order, from the badges that have
// notifications of their own.
std::string MergeBadges() {
    std::string lit;
    for (const std::string badge : {"any", "all"})
        if (Assets::Load<GlobalNotificationHolder>("badges/merging/" + badge)->OwnNotificationsCount() > 0)
            lit += (lit.empty() ? "" : " ") + badge;
    return lit;
}

// The pieces but the hero, and then the materials.
std::string OwnedGear() {
    // A new game already has the hero as its first piece, so the copy starts at the second. The
    // two iterators come from separate calls, which needs GetAllItems to return the same list both
    // times.
    ItemList items(TestGear::Gear()->GetAllItems().begin() + 1, TestGear::Gear()->GetAllItems().end());
    std::ranges::copy(TestGear::Materials()->GetAllItems(), std::back_inserter(items));
    return PrintItems(items);
}

// The listeners below turn events into texts, in the order in which they arrive. The out
// parameters of the module's calls are members, so a test can also see whether a later refusal
// clears them.
class EquipmentMerging : public testing::Test {
protected:
    EquipmentMerging() {
        const auto bus = AGame::GlobalEventAggregator();
        bus->Register<EquipmentMergedEvent>([this](const EquipmentMergedEvent& event) {
            // ItemId is the analytics id, written star_lance where the item's own id is
            // star-lance.
            events.push_back(Format("{0} {1}>{2} {3}", event.ItemId, event.ItemRarityFrom, event.ItemRarityTo,
                                    event.MergeComponents));
        });
        bus->Register<EquipmentMergeAllEvent>([this](const EquipmentMergeAllEvent& event) {
            events.push_back(Format("all {0}>{1} {2}", event.ConsumedItems.size(), event.ResultRewardsCount,
                                    event.BestRarity->UniqueID()));
        });
        bus->Register<EquipmentRarityDowngradedEvent>([this](const EquipmentRarityDowngradedEvent& event) {
            events.push_back(Format("{0} {1}>{2} {3}>{4} {5}", event.ItemId, event.ItemRarityFrom->UniqueID(),
                                    event.ItemRarityTo->UniqueID(), event.ItemLevelFrom, event.ItemLevelTo,
                                    PrintGearReward(event.RefundMultiReward)));
        });
    }

    void GiveSeveral(int count, const char* id, const char* rarity = "common") {
        for (int given = 0; given < count; ++given)
            game.GiveGear(id, rarity);
    }

    bool MergeAll() {
        // Availability is refreshed at the end of a frame in which gear has changed, so gear given
        // just before would not be counted yet.
        game.RunFrames(2);
        return game.Merging()->TryMergeAll(result);
    }

    // Takes a service out of the game, and runs a frame, so that a test can load another in its
    // place.
    template <class Service> void Stop() {
        Destroy(AGame::Service<Service>().template As<Component>());
        game.RunFrames();
    }

    std::string Worn() const { return PrintEquipped(game.Gear()->EquipController()); }

    // Declared first, so it is built before the other members and destroyed after them. The
    // references below are released while the game still stands.
    TestGear game;
    std::vector<std::string> events;
    RewardList refunds;
    Ref<MergeAllContext> result;
    Ref<IRewardInstance> preview;
    Ref<ISafeCommand> command;
};

TEST_F(EquipmentMerging, TheTargetClimbsAndTakesOverTheSlotOfWhatItConsumes) {
    const auto target = game.GiveGear("star-lance", "common", 2);
    const ItemList offer{game.GiveGear("star-lance", "common", 4), game.GiveGear("star-lance")};
    // The piece of level 4 is worn and will be consumed, while the target is not worn. The target
    // then has to move into the weapon slot.
    game.Wear(offer[0].As<HeroEquipItemInstance>());
    int merges = 0;
    game.Merging().As<HeroEquipItemMergeModule>()->ItemsMerged().AddListener([&](int count) { merges += count; });

    EXPECT_TRUE(game.Merging()->TryMergeItems(target, offer, refunds));
    // The consumed piece of level 4 gives back 1 + 1 + 3 and the one of level 1 nothing. The
    // target keeps its level 2, so nothing is refunded for that.
    EXPECT_EQ(PrintGearReward(New<MultiRewardInstance>(refunds)),
              "1weapon-blueprints 1weapon-blueprints 3weapon-blueprints");
    EXPECT_EQ(game.Balance("weapon-blueprints"), 0) << "the refunds are the caller's to grant";
    // The component list has three entries for an offer of two, as the target is counted too.
    EXPECT_THAT(events, ElementsAre("star_lance common>fine [star_lance,star_lance,star_lance]"));
    EXPECT_EQ(merges, 1);

    game.RunFrames(2);
    // The new rarity and the changed slot must also be there after a restart.
    game.Reboot();
    EXPECT_EQ(OwnedGear(), "star-lance:fine:2");
    EXPECT_EQ(Worn(), "hero=gatekeeper:legendary weapon=star-lance:fine:2");
}

TEST_F(EquipmentMerging, AWornTargetStaysInItsOwnSlot) {
    // A second slot for weapons lets the target and the piece it consumes be worn at the same
    // time.
    Assets::Define("test/off-hand", R"({"$type": "HeroEquipSlotDefinition", "UniqueID": "off-hand",
                                        "ItemType": "inventory/types/weapon"})");
    const auto target = game.GiveGear("star-lance", "epic");
    const auto club = game.GiveGear("mammoth-club", "epic");
    game.Wear(target);
    ASSERT_TRUE(game.Gear()->EquipController()->TrySetEquippedItem(
        Assets::Load<HeroEquipSlotDefinition>("test/off-hand"), club, DirtyFlag::OnEndOfFrame));

    EXPECT_TRUE(game.Merging()->TryMergeItems(target, {club}, refunds));
    // The club's slot is now empty, and the lance has not moved there from its own.
    EXPECT_EQ(Worn(), "hero=gatekeeper:legendary weapon=star-lance:epic-plus");
}

TEST_F(EquipmentMerging, SpendsOneUnitOfAMaterialAndSkipsWhatIsNoEquipment) {
    const auto target = game.GiveGear("wolf-pelt", "epic");
    game.Materials()->AddItem(MakeMaterial("cloak-ingot", 3));
    // The axe is no equipment: it is reported and stays in the inventory. The single ingot is a
    // separate object from the owned stack of 3, which must drop to 2.
    EXPECT_TRUE(game.Merging()->TryMergeItems(target, {game.Give("axe"), MakeMaterial("cloak-ingot")}, refunds));
    EXPECT_THAT(game.TakeErrors(), ElementsAre("item type support not implemented for TestItem!"));
    EXPECT_EQ(OwnedGear(), "wolf-pelt:epic-plus 2cloak-ingot:epic");
    EXPECT_EQ(game.Items()->ItemCount(), 1);
}

TEST_F(EquipmentMerging, RefusesAnOfferThatDoesNotFitAndChangesNothing) {
    const auto lance = [&](const char* rarity) { return game.GiveGear("star-lance", rarity); };
    const auto self = lance("rare");
    // In turn: one partner where two are needed; a partner of another rarity; the target offered
    // as its own partner, which would make up the number; a Legendary, with no grade above it; and
    // three equal heroes.
    const std::pair<HeroEquipItemRef, ItemList> cases[] = {
        {lance("common"), {lance("common")}},
        {lance("common"), {lance("common"), lance("fine")}},
        {self, {self, lance("rare")}},
        {lance("legendary"), {lance("legendary"), lance("legendary")}},
        {game.GiveGear("gatekeeper"), {game.GiveGear("gatekeeper"), game.GiveGear("gatekeeper")}}};
    // Taken after the table is built, since building it hands out the pieces.
    const std::string before = OwnedGear();
    for (const auto& [target, offer] : cases) {
        EXPECT_FALSE(game.Merging()->TryMergeItems(target, offer, refunds)) << PrintItem(target);
        // Each refusal logs exactly one error. TakeErrors is called inside the loop, so every case
        // answers for its own.
        EXPECT_THAT(game.TakeErrors(), ElementsAre("[HeroEquipItemMergeModule] Unable to Complete merge"));
    }
    EXPECT_EQ(OwnedGear(), before);
    EXPECT_TRUE(events.empty());
}

TEST_F(EquipmentMerging, KnowsWhatIsReadyAfterEveryChangeAndEveryStart) {
    const auto inMergeOrder = [&] {
        game.RunFrames(2);
        return PrintItems(ItemInstanceMergeableSorters::Sorter().Reorder(game.Manager()->GetAllItems()));
    };
    // Two vests are one short of a merge, and the Epic lance has no partner. With nothing ready,
    // the order simply falls from Legendary to Common.
    GiveSeveral(2, "fur-vest");
    game.GiveGear("star-lance", "epic");
    EXPECT_EQ(inMergeOrder(), "gatekeeper:legendary star-lance:epic fur-vest:common fur-vest:common");
    EXPECT_EQ(MergeBadges(), "");

    // The ingot stands in for the second Epic weapon, so the lance becomes ready.
    game.Materials()->AddItem(MakeMaterial("weapon-ingot"));
    game.RunFrames(2);
    EXPECT_EQ(MergeBadges(), "any") << "an Epic is above the limit of merging all";
    EXPECT_FALSE(MergeAll());

    // The third Common vest completes a merge within the limit, which lights the second badge. The
    // Fine vest has no partners and stays unready.
    game.GiveGear("fur-vest", "common", 5);
    game.GiveGear("fur-vest", "fine");
    // Pieces that are ready come first, by rarity and then by level, so the vest of level 5 leads
    // the Common ones. The rest follow, again from the highest rarity down.
    const char* expected = "star-lance:epic fur-vest:common:5 fur-vest:common fur-vest:common "
                           "gatekeeper:legendary 1weapon-ingot:epic fur-vest:fine";
    EXPECT_EQ(inMergeOrder(), expected);
    game.Reboot();
    // Both flags must be up before this test runs another frame, so the state has been worked out
    // during the start.
    EXPECT_TRUE(game.Merging()->IsMergeAllAvailable() && game.Merging()->IsMergeAnyAvailable());
    EXPECT_EQ(inMergeOrder(), expected);
    EXPECT_EQ(MergeBadges(), "any all");
}

// The best levelled lance is the target and keeps level 4. Of the two consumed, level 3 gives back
// 1 + 1 = 2 blueprints and level 1 none.
TEST_F(EquipmentMerging, MergingAllKeepsTheBestLevelledAndRefundsTheOthers) {
    for (const int level : {1, 4, 3})
        game.GiveGear("star-lance", "common", level);
    game.GiveGear("fur-vest");
    ASSERT_TRUE(MergeAll());
    EXPECT_EQ(OwnedGear(), "star-lance:fine:4 fur-vest:common");
    EXPECT_EQ(game.Balance("weapon-blueprints"), 2);
    // The target is listed last, with the rarity it had before the merge.
    EXPECT_EQ(PrintItems(result->ConsumedItems()), "star-lance:common:3 star-lance:common star-lance:common:4");
    EXPECT_EQ(PrintGearReward(result->ResultRewards()), "star-lance:fine:4 2weapon-blueprints");
    // The second 3 counts the results: one lance and two blueprints.
    EXPECT_EQ(events.back(), "all 3>3 fine");

    events.clear();
    // No frame has run since the merge, so availability has not been worked out again. The call
    // must still refuse, clear the old result and send no event.
    EXPECT_FALSE(game.Merging()->TryMergeAll(result)) << "the flag is still up, but nothing is left to merge";
    EXPECT_FALSE(result);
    EXPECT_TRUE(events.empty());
}

// Six Common lances make two Fine ones, which merge with the Fine lance of level 7 into a Rare
// that keeps this level.
TEST_F(EquipmentMerging, MergingAllClimbsOnAndListsEachPieceOnceAsItWas) {
    game.GiveGear("star-lance", "fine", 7);
    GiveSeveral(6, "star-lance");
    GiveSeveral(3, "wolf-pelt");
    ASSERT_TRUE(MergeAll());
    EXPECT_EQ(PrintGearReward(result->ResultRewards()), "wolf-pelt:fine star-lance:rare:7");
    EXPECT_EQ(result->BestRarity(), GearRarity("rare"));
    // These are the ten pieces the player had at the start. The two Fine lances made on the way
    // are not listed, though they were consumed as well.
    EXPECT_EQ(PrintItems(result->ConsumedItems()),
              "star-lance:common star-lance:common star-lance:common star-lance:common star-lance:common "
              "star-lance:common wolf-pelt:common wolf-pelt:common wolf-pelt:common star-lance:fine:7");
}

// The first lance has 150 vests between it and its two partners. All 153 pieces are Rare and make
// 153 / 3 = 51 Epics, which are above the limit and are not merged further.
TEST_F(EquipmentMerging, MergingAllFindsPartnersFarDownTheQueueAndStopsOneAboveItsLimit) {
    game.GiveGear("star-lance", "rare");
    GiveSeveral(150, "fur-vest", "rare");
    GiveSeveral(2, "star-lance", "rare");
    ASSERT_TRUE(MergeAll());
    EXPECT_EQ(events.back(), "all 153>51 epic");
    // The extra one is the hero.
    EXPECT_EQ(game.Gear()->ItemCount(), 1 + 51);
}

TEST_F(EquipmentMerging, ADowngradeRefundsTheGradeAndTheLevelsOnlyOnce) {
    const auto lance = game.GiveGear("star-lance", "epic-plus", 4);
    game.Wear(lance);
    Ref<ISafeCommand> second;
    // Prepared before the first command runs, so both remember Epic Plus and level 4.
    ASSERT_TRUE(game.Merging()->TryPrepareRarityDowngrade(lance, nullptr, preview, second));
    ASSERT_TRUE(game.Merging()->TryPrepareRarityDowngrade(lance, nullptr, preview, command));
    // The preview begins with the lance as it will be. The ingot returns the partner of the Epic
    // merge, and level 4 gives back 1 + 1 + 3 = 5 blueprints.
    EXPECT_EQ(PrintGearReward(preview), "star-lance:epic 1weapon-ingot:epic 5weapon-blueprints");
    // Preparing a downgrade changes nothing yet.
    EXPECT_EQ(OwnedGear(), "star-lance:epic-plus:4");
    EXPECT_TRUE(command->IsValid());

    EXPECT_TRUE(command->TryExecute());
    EXPECT_FALSE(second->TryExecute());
    // IsValid asks for levels to take back, and at level 1 there are none.
    EXPECT_FALSE(command->IsValid());
    EXPECT_EQ(OwnedGear(), "star-lance:epic 1weapon-ingot:epic");
    EXPECT_EQ(Worn(), "hero=gatekeeper:legendary weapon=star-lance:epic");
    EXPECT_EQ(game.Balance("weapon-blueprints"), 5);
    EXPECT_THAT(events, ElementsAre("star_lance epic-plus>epic 4>1 1weapon-ingot:epic 5weapon-blueprints"));

    // The lance is at its base grade now, so there is nothing to prepare, and the earlier preview
    // and command must be cleared.
    EXPECT_FALSE(game.Merging()->TryPrepareRarityDowngrade(lance, nullptr, preview, command));
    EXPECT_FALSE(preview || command);
}

TEST_F(EquipmentMerging, ADowngradeRefundsCopiesAsEachMergeHasConsumedThem) {
    Assets::Define("test/epic-2", R"({"$type": "BaseHeroEquipRarityDefinition", "UniqueID": "epic-2", "SortIndex": 6,
                                      "Grade": 2, "MaxItemLevel": 60})");
    // A chain with two grades above Epic. Each of its merges takes one partner of the same type
    // and one copy of the same item.
    Assets::Define("test/chain", R"({"$type": "RarityOrderedGroupDefinition",
        "Rarities": ["inventory/rarities/epic", "inventory/rarities/epic-plus", "test/epic-2"]})");
    Assets::Define("test/patterns", R"({"$type": "MergePatternSetDefinition", "Patterns": [
        {"CurrentRarity": "inventory/rarities/epic",
         "Components": [{"$type": "SameTypeMergeComponent"}, {"$type": "SameItemMergeComponent"}]},
        {"CurrentRarity": "inventory/rarities/epic-plus",
         "Components": [{"$type": "SameTypeMergeComponent"}, {"$type": "SameItemMergeComponent"}]}]})");
    // The merge module works with the rarity order, so it is stopped first and loaded again last.
    Stop<IHeroEquipMergeModule>();
    Stop<IRarityOrderInventoryModule>();
    game.Build(
        R"({"components": [{"$type": "RarityOrderInventoryModule", "RarityOrderedGroupDefinitions": ["test/chain"]}]})");
    game.LoadService(R"({"$type": "HeroEquipItemMergeModule", "DefaultMergePatternSet": "test/patterns"})");

    const auto lance = game.GiveGear("star-lance", "epic", 3);
    // Sets the rarity directly, without merging. The refund is worked out from the patterns, not
    // from a record of past merges.
    lance->TrySetRarity(Assets::Load<BaseRarityDefinition>("test/epic-2"));
    ASSERT_TRUE(game.Merging()->TryPrepareRarityDowngrade(lance, nullptr, preview, command));
    // After the lance itself comes the last merge, with a copy at Epic Plus, and then the first,
    // with a copy at Epic. The two ingots are the same-type partners, one from each merge, and
    // level 3 gives back 2 blueprints.
    EXPECT_EQ(PrintGearReward(preview),
              "star-lance:epic star-lance:epic-plus 2weapon-ingot:epic star-lance:epic 2weapon-blueprints");
}

TEST_F(EquipmentMerging, TheItemStaysIfTheRefundCannotBeClaimed) {
    Stop<IGlobalRewardClaimer>();
    // This claimer handles items but not blueprints, so the refund can be claimed only in part.
    game.LoadService(R"({"$type": "GlobalRewardClaimer", "Claimers": [{"$type": "ItemRewardClaimer"}]})");
    const auto lance = game.GiveGear("star-lance", "epic-plus", 4);
    ASSERT_TRUE(game.Merging()->TryPrepareRarityDowngrade(lance, nullptr, preview, command));
    EXPECT_FALSE(command->TryExecute());
    // The ingot could have been claimed alone, but it is not granted either, and the lance keeps
    // its grade and levels.
    EXPECT_EQ(OwnedGear(), "star-lance:epic-plus:4");
}

TEST(EquipmentMergingInTheGame, MergesAllAndPutsOutItsBadges) {
    BootedGame game;
    // Each cap takes the helmet slot from the one before, so the cap of level 1 is worn in the
    // end. A cap of level 3 is the target and has to take over that slot.
    for (const int level : {3, 3, 1})
        TestGear::Wear(TestGear::GiveGear("horned-cap", "common", level));
    game.RunFrames(2);
    EXPECT_EQ(MergeBadges(), "any all");

    Ref<MergeAllContext> result;
    EXPECT_TRUE(TestGear::Merging()->TryMergeAll(result));
    game.RunFrames(2);
    EXPECT_EQ(MergeBadges(), "");
    EXPECT_EQ(PrintEquipped(TestGear::Gear()->EquipController()), "hero=gatekeeper:legendary helmet=horned-cap:fine:3");
    // The other cap of level 3 gives back 1 + 1 blueprints, the worn one of level 1 nothing.
    EXPECT_EQ(TestGear::Balance("helmet-blueprints"), 2);
}

} // namespace
} // namespace Qorv
