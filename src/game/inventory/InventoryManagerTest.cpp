/*
 * Checks the inventory's gates, the equipment badge, the analytics lines and the taps on rewards
 * in a booted game. The gate tests move the campaign's age index and read the answer back through
 * requirements, the service or a button's toggle. The badge and analytics tests change gear and
 * balances through TestGear, then compare a count or the logged lines. The tap tests send events
 * or taps into views and look at what was opened or passed on.
 */
#include "game/inventory/InventoryManager.h"

#include "engine/text/Text.h"
#include "framework/inventory/displays/ItemButtonDisplay.h"
#include "framework/inventory/displays/lists/InventoryWindowContext.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/hero/EquippedHero.h"
#include "game/battle/hero/HeroEquipButton.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/inventory/InventoryAnalyticsModule.h"
#include "game/inventory/InventoryRequirements.h"
#include "game/inventory/RewardClickHandler.h"
#include "testing/BootedGame.h"
#include "testing/ShopVisit.h"
#include "testing/TestAnalytics.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// The real game, with these fields in the inventory's config.
struct GameWithGates : BootedGame {
    // The config has to be defined before Start(), so the base is told to stop ahead of the boot
    // scene. The fields are pasted in right behind the $type entry, so a text that isn't empty
    // must begin with a comma.
    explicit GameWithGates(const std::string& fields) : BootedGame(Until::BeforeTheBootScene) {
        Assets::Define("inventory/config", R"({"$type": "InventoryConfig")" + fields + "}");
        Start();
        FinishLoading();
    }
};

// Notes which items it was opened with. The text is static because the window system makes the
// instance, out of the test's reach. It therefore outlives a test and has to be cleared before
// use.
class ItemWindowProbe : public WindowController<InventoryWindowContext<>> {
public:
    static inline std::string opened;

protected:
    void PrepareToOpenWindow(const Ref<InventoryWindowContext<>>& context) override {
        // Appending instead of assigning makes a second opening visible as extra text.
        opened += PrintItem(context->ItemInstance()) + (context->ShowButtons() ? " with buttons" : "");
    }
};

REGISTER_TYPE(ItemWindowProbe);

TEST(InventoryGates, TheirRequirementsWaitForTheManagerAndFollowTheAges) {
    // The game stops at the first frame here, so the requirements are watched before loading has
    // finished, and they must still hear of the gates afterwards.
    BootedGame game(BootedGame::Until::FirstFrame);
    const auto inventory = New<InventoryUnlockedRequirement>();
    const auto hero = New<HeroEquipUnlockedRequirement>();
    bool isInventoryOpen = inventory->Evaluate(), isHeroOpen = hero->Evaluate();
    const Action<> readInventory = [&] { isInventoryOpen = inventory->Evaluate(); };
    const Action<> readHero = [&] { isHeroOpen = hero->Evaluate(); };
    Watch(inventory, readInventory);
    Watch(hero, readHero);
    game.FinishLoading();
    // From here only the callbacks write the two flags. Age 0 leaves both closed, age 1 opens the
    // inventory, and age 2 opens the hero's equipment as well.
    for (const int age : {0, 1, 2}) {
        CurrentCampaign().CurrentPlayerAgeIndex(age);
        EXPECT_EQ(isInventoryOpen, age >= 1);
        EXPECT_EQ(isHeroOpen, age >= 2);
    }

    // Age 0 closes both gates again, but after unregistering no callback may run, so the flags
    // must keep their last value, true.
    inventory->UnregisterListeners();
    hero->UnregisterListeners();
    CurrentCampaign().CurrentPlayerAgeIndex(0);
    EXPECT_TRUE(isInventoryOpen && isHeroOpen);
}

TEST(InventoryGates, WithoutRequirementsAllIsOpenFromTheStart) {
    GameWithGates game("");
    EXPECT_TRUE(AGame::Service<InventoryManager>()->InventoryUnlocked());
    EXPECT_TRUE(EquippedHero());
}

TEST(InventoryGates, TheEquipmentsButtonReadsItsGateWhenItIsShown) {
    GameWithGates game(R"(, "HeroEquipUnlockRequirement": {"$type": "ProgressRequirement", "AgeIndex": 3})");
    const auto object = game.Build(R"({"rect": {}, "components": [{"$type": "Text"}, {"$type": "ToggleState"},
        {"$type": "TimelineRequirementView", "AgeNumberText": "#"},
        {"$type": "HeroEquipButton", "UnlockedToggle": "#", "TimelineRequirementView": "#"}]})");
    const auto button = object->GetComponent<HeroEquipButton>();
    const auto unlocked = object->GetComponent<AToggleableBehaviour>();
    button->OnShowView(nullptr);
    EXPECT_FALSE(unlocked->State());
    // The age index counts from zero and the label from one, so the required index 3 is shown as
    // 4.
    EXPECT_EQ(object->GetComponent<Text>()->Content(), "4");

    CurrentCampaign().CurrentPlayerAgeIndex(3);
    // Hiding and showing makes the button read its gate anew. The test doesn't claim that the
    // toggle follows the age while the button stays visible.
    button->ForceHide(true);
    button->ForceHide(false);
    EXPECT_TRUE(unlocked->State());
}

TEST(EquipmentLevelDot, CountsWornPiecesThatCanRiseAlsoAfterAReboot) {
    BootedGame game;
    const auto dot = Assets::Load<GlobalNotificationHolder>("badges/equipment/level-up");
    // The sword is worn and can be paid for. The lance uses weapon blueprints too but isn't worn,
    // and the vest is worn but gets its blueprint only at the end, so the count is 1.
    TestGear::SetBalance("weapon-blueprints", 25);
    const auto sword = TestGear::GiveGear("gatekeepers-sword");
    TestGear::Wear(sword);
    TestGear::Wear(TestGear::GiveGear("fur-vest"));
    TestGear::GiveGear("star-lance");
    game.RunFrames(2);
    EXPECT_EQ(dot->OwnNotificationsCount(), 1);

    // A wrong count is planted before the reboot, so that a 1 afterwards shows it was worked out
    // again and not carried over.
    dot->OwnNotificationsCount(5);
    game.Reboot();
    EXPECT_EQ(dot->OwnNotificationsCount(), 1);
    // The item is looked up again, since the earlier reference dates from before the reboot. Index
    // 1 must be the sword, or the count wouldn't fall to 0.
    TestGear::Levels()->LevelUpToMax(TestGear::Gear()->GetAllItems().at(1));
    game.RunFrames(2);
    EXPECT_EQ(dot->OwnNotificationsCount(), 0);

    // The count is read here without running frames in between, unlike after the changes of gear
    // above.
    TestGear::SetBalance("armour-blueprints", 1);
    EXPECT_EQ(dot->OwnNotificationsCount(), 1);
}

TEST(InventoryAnalytics, ReportsLevelsAndMerges) {
    TestGear game;
    TestAnalytics analytics(game);
    game.Add<InventoryAnalyticsModule>();
    // Drops what was logged during the setup, so that the comparison below sees the events of this
    // test alone.
    analytics.Take();

    const auto lance = game.GiveGear("star-lance");
    game.SetBalance("weapon-blueprints", 1);
    lance->TryLevelUp();
    const auto refund = New<ItemRewardInstance>(MakeMaterial("weapon-ingot", 2));
    const auto& bus = AGame::GlobalEventAggregator();
    // The level-up above comes from a real item. The events from here on are triggered by hand, so
    // no downgrade or merge has to be played out.
    bus->Trigger(EquipmentLevelDowngradedEvent{.ItemId = "club", .ItemLevelFrom = 7, .RefundMultiReward = refund});
    bus->Trigger(EquipmentMergedEvent{
        .ItemId = "club", .ItemRarityFrom = "fine", .ItemRarityTo = "rare", .MergeComponents = "[club,club]"});
    bus->Trigger(EquipmentMergeAllEvent{.ResultRewardsCount = 3, .BestRarity = GearRarity("epic")});
    // An event with default values must still be logged, with a count of 0 and an empty rarity.
    bus->Trigger(EquipmentMergeAllEvent{});
    bus->Trigger(EquipmentRarityDowngradedEvent{.ItemId = "club",
                                                .ItemLevelFrom = 4,
                                                .ItemRarityFrom = GearRarity("epic-plus"),
                                                .ItemRarityTo = GearRarity("epic"),
                                                .RefundMultiReward = refund});
    // ElementsAre fixes the order as well as the texts. Item IDs are logged with underscores, so
    // star-lance becomes star_lance, while the rarity epic-plus keeps its dash. The downgrade
    // events carry no new level, and the log gives it as 1.
    EXPECT_THAT(
        analytics.Take(),
        testing::ElementsAre(
            "equipment_level_upgraded item_id=star_lance item_level_from=1 item_level_to=2",
            "equipment_level_downgraded item_id=club item_level_from=7 item_level_to=1 "
            "refund_reward=\"weapon_ingot:2\"",
            "equipment_merged item_id=club item_rarity_from=fine item_rarity_to=rare merge_components=[club,club]",
            "equipment_merge_all rewards_count=3 best_rarity=epic", "equipment_merge_all rewards_count=0 best_rarity=",
            "equipment_rarity_downgraded item_id=club item_level_from=4 item_level_to=1 "
            "item_rarity_from=epic-plus item_rarity_to=epic refund_reward=\"weapon_ingot:2\""));
}

TEST(RewardClicks, AnItemOpensItsWindowWithoutButtonsAndGoesNoFurther) {
    BootedGame game;
    Assets::Define("test/item-view", R"({"base": "ui/kit/window", "components": [{"$type": "ItemWindowProbe"}]})");
    Assets::Define("test/item-window",
                   R"({"$type": "WindowDefinition", "ID": "item", "TembrelReference": "test/item-view"})");
    ItemWindowProbe::opened.clear();
    // The first pass has no window definition and the second has one. The tap is used up in both,
    // but a window opens only in the second.
    for (const std::string fields : {"", R"(, "WindowDefinition": "test/item-window")"}) {
        const auto handler = game.Build(R"({"components": [{"$type": "RewardClickHandler")" + fields + "}]}")
                                 ->GetComponent<RewardClickHandler>();
        std::string passedOn;
        handler->OnGameEvent().Add([&](std::string_view eventID, const Any&) { passedOn += eventID; });
        const Ref<IItemInstance> lance = MakeGear("star-lance", "rare");
        handler->SendGameEvent(ItemButtonDisplay::ITEM_CLICKED_EVENT, lance);
        EXPECT_EQ(passedOn, "");
        // The number 7 is no item and "Other" is not the tap's event, so both must reach the
        // listener, in this order.
        handler->SendGameEvent(ItemButtonDisplay::ITEM_CLICKED_EVENT, 7);
        handler->SendGameEvent("Other", lance);
        EXPECT_EQ(passedOn, "InvItemClickedOther");
        // The listener holds a reference to passedOn, which ends with this pass.
        handler->OnGameEvent().Clear();
    }
    game.RunSeconds(0.5);
    // One entry without " with buttons" shows that the two passes opened a single window, and that
    // it only informs.
    EXPECT_EQ(ItemWindowProbe::opened, "star-lance:rare");
}

TEST(RewardClicks, ADealTellsWhatItsArtefactIsBeforeItIsBought) {
    ShopVisit game(ShopVisit::BronzeAge);
    ShopVisit::Balance("gems", 1000);
    game.Enter();
    game.TapCard("Deal5/Item");
    EXPECT_TRUE(game.Find("ItemInfoWindow/FirstBonus"));
    // The gems are untouched, so the tap on the item didn't buy the deal.
    EXPECT_EQ(ShopVisit::Balance("gems"), 1000);
}

} // namespace
} // namespace Entities
