// The marks on new items and the dots of the armoury, in the real game.

#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/inventory/ItemTagsInventoryModule.h"
#include "game/shop/claiming/ClaimMetaData.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"
#include "testing/TestGear.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// Takes the total rather than the holder's own count, so a parent badge includes those below it:
// "armoury" reads 3 when artefacts, skills and hero have one each.
int BadgeCount(const std::string& name) {
    return Assets::Load<GlobalNotificationHolder>("badges/" + name)->TotalNotificationsCount();
}

// Adds one copy at the card's own rarity. Repeated calls for the same card pile up the copies that
// levelling it needs.
template <class TDefinition> void GiveCard(const std::string& asset) {
    const auto definition = Assets::Load<TDefinition>("inventory/items/" + asset);
    AGame::Service<IInventoryManager>()->TryAddItem(definition->GenerateItemInstance(definition->ItemRarity(), 1));
}

TEST(ArmouryDots, AnItemIsNewUntilItIsTappedAlsoAfterARestart) {
    BootedGame game;
    EXPECT_EQ(BadgeCount("armoury"), 0) << "The hero herself is not new, since no list offers her to a tap.";
    constexpr int CastleAge = 2;
    CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    GiveCard<PassiveCardDefinition>("artefacts/amphora");
    GiveCard<EquippedCardDefinition>("skills/mend");
    TestGear::GiveGear("fur-vest");
    // This is the fourth thing given, but the badge below counts 3: materials are not marked as
    // new.
    TestGear::Materials()->AddItem(MakeMaterial("weapon-ingot"));
    EXPECT_THAT(game.TakeWarnings(), testing::Not(testing::Contains(testing::HasSubstr("tagging"))));
    // After the reboot the marks can come only from the save.
    game.Reboot();
    game.RunSeconds(0.6);
    EXPECT_EQ(BadgeCount("armoury"), 3);
    EXPECT_TRUE(game.Find("ArmouryTab/Dot"));
    game.TapAndWait("ArmouryTab", 1);

    // Each row holds the way to a list, the tile of its one new item and the list's badge. One tap
    // therefore takes that badge from 1 to 0, whatever the other lists still hold.
    for (const auto& [way, tile, badge] : {std::tuple{"ArtefactsTab", "ListedArtefact", "armoury/artefacts"},
                                           {"SkillsTab", "ListedSkill", "armoury/skills"},
                                           {"HeroBanner", "Item1", "armoury/hero"}}) {
        SCOPED_TRACE(way);
        game.TapAndWait(way, 0.6);
        EXPECT_EQ(BadgeCount(badge), 1);
        game.TapAndWait(tile + std::string("/NewMark"), 0.6);
        // Closes the window that the tap on the tile has opened, so that the tile can be looked up
        // and the next way tapped.
        PressBackKey(game);
        game.RunSeconds(0.6);
        EXPECT_FALSE(game.Find(tile + std::string("/NewMark")));
        EXPECT_EQ(BadgeCount(badge), 0);
    }
}

TEST(ArmouryDots, EquipmentCallsThePlayerOnlyOnceTheHeroHasJoined) {
    BootedGame game;
    CurrentCampaign().CurrentPlayerAgeIndex(1);
    // The vest is given one age too early, so it is already waiting when the hero joins.
    TestGear::GiveGear("fur-vest");
    game.RunSeconds(0.6);
    EXPECT_FALSE(game.Find("ArmouryTab/Dot"));
    // No frame runs between the change of age and the check, so the dot must follow at once.
    CurrentCampaign().CurrentPlayerAgeIndex(2);
    EXPECT_TRUE(game.Find("ArmouryTab/Dot"));
}

// Merging can put a new piece into a slot, past the shelf.
TEST(ArmouryDots, ANewPieceThatIsWornIsMarkedUntilItIsTapped) {
    BootedGame game;
    CurrentCampaign().CurrentPlayerAgeIndex(2);
    // The lance goes straight into its slot, so the mark has to appear there and not on a tile of
    // the shelf.
    TestGear::Wear(TestGear::GiveGear("star-lance"));
    game.RunSeconds(0.6);
    game.TapAndWait("ArmouryTab", 1);
    game.TapAndWait("HeroBanner", 0.6);
    // The tap on the mark opens the piece's window and clears the mark. The reboot then shows that
    // the clearing was saved as well.
    game.TapAndWait("WeaponSlot/NewMark", 0.6);
    EXPECT_TRUE(game.Find("GearWindow"));
    EXPECT_FALSE(game.Find("WeaponSlot/NewMark"));
    game.Reboot();
    EXPECT_EQ(BadgeCount("armoury"), 0);
}

TEST(ArmouryDots, ANewCardIsMarkedAmongItsRewardsToo) {
    BootedGame game;
    RewardList rewards;
    for (const char* id : {"amphora", "crown"}) {
        const auto artefact = Assets::Load<PassiveCardDefinition>(Format("inventory/items/artefacts/{0}", id));
        rewards.push_back(New<ItemRewardInstance>(artefact->GenerateItemInstance(artefact->ItemRarity(), 1)));
    }
    // Both rewards are claimed together and only the summary is shown. Both cards are artefacts,
    // so the window must mark new artefacts and no new skills.
    AGame::Service<IGlobalRewardClaimer>()->TryClaim(
        New<MultiRewardInstance>(rewards), New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary));
    game.RunSeconds(1.5);
    EXPECT_TRUE(game.Find("ClaimWindow/NewArtefact"));
    EXPECT_FALSE(game.Find("ClaimWindow/NewSkill"));
}

TEST(ArmouryDots, TheyFollowMergedPiecesSpareCopiesAndThePriceOfAPack) {
    BootedGame game;
    TestGear::GiveGear("fur-vest");
    // The second vest is removed while still new. Its mark must go with it, as for a piece used up
    // in a merge, and the count falls back from 2 to 1.
    TestGear::Gear()->RemoveItem(TestGear::GiveGear("fur-vest"));
    EXPECT_EQ(BadgeCount("equipment/new"), 1);

    const auto skills = AGame::Service<EquippedCardsInventoryItemsModule>();
    // Gives copies until the first card can level up, so the test doesn't depend on how many that
    // takes. The loop gives before it checks, because the list needs a card at index 0.
    do
        GiveCard<EquippedCardDefinition>("skills/mend");
    while (!skills->GetAllItems()[0]->CanLevelUp());
    game.RunFrames(2);
    EXPECT_EQ(BadgeCount("skills/level-up"), 1);
    // Levelling up uses the spare copies, so the badge must go out again.
    skills->GetAllItems()[0]->TryLevelUp();
    game.RunFrames(2);
    EXPECT_EQ(BadgeCount("skills/level-up"), 0);

    // The first two rows lie on either side of the pack's price: 99 gems are too few and 100 are
    // enough. The last two check the way down, from 9 runes, which light the badge, to none, which
    // put it out.
    for (const auto& [currency, balance, badge, count] : {std::tuple{"gems", 99, "artefacts/pack", 0},
                                                          {"gems", 100, "artefacts/pack", 1},
                                                          {"runes", 9, "skills/pack", 1},
                                                          {"runes", 0, "skills/pack", 0}}) {
        TestGear::SetBalance(currency, balance);
        game.RunFrames(2);
        EXPECT_EQ(BadgeCount(badge), count) << balance << ' ' << currency;
    }
}

TEST(ArmouryDots, AnOfferThatCostsNoCurrencyCountsOnlyIfItsKindIsAllowed) {
    BootedGame game;
    int row = 0;
    // Each row allows a single kind. An offer counts if that is its own kind, so "Free" fails with
    // AllowAdvert, and "Variable" fails because no flag stands for it.
    for (const auto& [pricing, allowed, isAffordable] : {std::tuple{"Free", "AllowFree", true},
                                                         {"Free", "AllowAdvert", false},
                                                         {"Advert", "AllowAdvert", true},
                                                         {"RealCurrency", "AllowRealCurrency", true},
                                                         {"RealCurrency", "AllowFree", false},
                                                         {"Variable", "AllowFree", false}}) {
        // Every row defines its offer under a new name, "test/offer-1" and so on, so none can pick
        // up an offer loaded for an earlier row.
        const std::string offer = Format("test/offer-{0}", ++row);
        Assets::Define(offer, Format(R"({{"$type": "OfferDefinitionProvider", "UniqueID": "{0}",
                                          "PricingData": {{"PricingType": "{1}"}}}})",
                                     offer, pricing));
        // All rows share one badge. The new updater sets it to 0 as it starts and then to its own
        // answer, so the result of the row before doesn't carry over.
        game.Build(Format(R"({{"components": [{{"$type": "CanAffordNewItemsNotificationUpdater",
            "NotificationHolder": "badges/skills/pack", "TargetCurrencyDefinition": "currencies/gems",
            "AffordabilityStrategy": {{"$type": "OfferAffordabilityStrategy", "Offer": "{0}", "{1}": true}}}}]}})",
                          offer, allowed));
        game.RunFrames();
        EXPECT_EQ(BadgeCount("skills/pack"), int{isAffordable}) << pricing << ' ' << allowed;
    }
}

TEST(ArmouryDots, ALateTagsModuleIsCountedAndItsOwnBadgeWaitsForTheEndOfTheFrame) {
    // The save puts tag 0 on items 1 and 77. The axe given below becomes item 1, while no item 77
    // is ever added, so one tagged item counts.
    TestInventory game({{"tags", std::string(R"({"L":[{"IID":1,"T":[0]},{"IID":77,"T":[0]}]})")}});
    CreatePersistent<ItemTagsPersistentVariable>("tags");
    Destroy(Ref(&game.Items()->GetObject()));
    game.RunFrames();
    // The items module is replaced by one that comes with the updater. No tags module exists yet;
    // it is built further down, so the updater has to take it up late.
    game.LoadService(R"({"$type": "TestItemsModule", "ModuleID": "test/modules/items",
                         "InventorySaveDataVariable": "test/testItems"},
                        {"$type": "NewItemsNotificationUpdater", "NotificationHolder": "badges/equipment/new"})");
    game.Give("axe");
    game.RunFrames();
    const auto tags = game.Build(R"({"components": [{"$type": "ItemTagsInventoryModule",
        "ModuleID": "test/modules/items", "SaveDataVariable": "test/tags",
        "Notifications": {"New": "badges/skills/new"}}]})")
                          ->GetComponent<ItemTagsInventoryModule>();
    game.RunFrames();
    EXPECT_EQ(BadgeCount("equipment/new"), 1) << "The item 77 is not in the module.";

    // The updater's badge follows the removed tags at once, while the module's own badge waits for
    // the end of the frame. Until frames run, "equipment/new" is already 0 and "skills/new" still
    // 1.
    tags->RemoveAllTags(DirtyFlag::OnEndOfFrame);
    EXPECT_EQ(BadgeCount("equipment/new"), 0);
    EXPECT_EQ(BadgeCount("skills/new"), 1);
    game.RunFrames(2);
    EXPECT_EQ(BadgeCount("skills/new"), 0);
}

} // namespace
} // namespace Entities
