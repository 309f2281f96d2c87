/*
 * Tests buying, refunding and displaying levels against a wallet with known balances. MakePriced
 * gives an item its own price table, so the expected sums follow from the numbers in this file and
 * not from the game's default prices. The fixture turns the events on the bus into lines of text,
 * and the tests compare these with what was paid or refunded.
 */
#include "framework/heroequip/gear/HeroEquipItemLevelModule.h"

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/data/logic/ISafeCommand.h"
#include "framework/heroequip/gear/HeroEquipDisplays.h"
#include "framework/heroequip/gear/HeroEquipEvents.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// A level L costs 10 gems and L blueprints.
constexpr const char* UsualLevelPrices = R"({"Currency": "currencies/gems", "Presets": [{"BaseValue": 10}]},
    {"Currency": "currencies/blueprints", "Presets": [{"BaseValue": 1, "ValueIncrement": 1}]})";

class EquipmentLevels : public testing::Test {
protected:
    // Runs after the members are built, so the game and its event bus exist by now. 100 gems pay
    // for ten of the usual levels, which leaves the blueprints as the limit in most tests.
    EquipmentLevels() {
        game.SetBalance("gems", 100);
        const auto bus = AGame::GlobalEventAggregator();
        bus->Register<EquipmentLevelUpgradedEvent>([this](const EquipmentLevelUpgradedEvent& event) {
            events.push_back(
                Format("{0} {1}>{2} {3}", event.ItemId, event.ItemLevelFrom, event.ItemLevelTo, Print(event.Prices)));
        });
        bus->Register<EquipmentLevelDowngradedEvent>([this](const EquipmentLevelDowngradedEvent& event) {
            events.push_back(Format("{0} {1}>{2} {3}", event.ItemId, event.ItemLevelFrom, event.ItemLevelTo,
                                    PrintGearReward(event.RefundMultiReward)));
        });
    }

    // The asset IDs contain the type, so items of different types can have different tables at the
    // same time. A second call with the same type defines its assets again. The unique ID is "hat"
    // for every type.
    static Ref<HeroEquipItemInstance> MakePriced(int level, const char* type = "helmet",
                                                 const char* prices = UsualLevelPrices) {
        const std::string id = Format("test/priced-{0}", type);
        Assets::Define(id + "-prices",
                       Format(R"({{"$type": "LevelUpCurrencyDefinition", "PricingPerCurrency": [{0}]}})", prices));
        Assets::Define(id, Format(R"({{"$type": "HeroEquipItemDefinition", "UniqueID": "hat", "AnalyticsID": "a_hat",
            "Type": "inventory/types/{0}", "CustomLevelUpCurrencyDefinition": "{1}-prices"}})",
                                  type, id));
        return New<HeroEquipItemInstance>(Assets::Load<HeroEquipItemDefinition>(id), GearRarity("common"), level);
    }

    // Writes the amounts in the order of the price, each as its value and currency ID: "10gems
    // 3helmet-blueprints".
    static std::string Print(const IHeroEquipItemLevelModule::Pricing& pricing) {
        std::string text;
        for (const auto& amount : pricing)
            text += Format("{0}{1}{2}", text.empty() ? "" : " ", amount->GetValue<int>(), amount->GetID());
        return text;
    }

    // Declared before the game and therefore destroyed after it, since the listeners on the bus
    // write into this list. The preview and the command come after the game and are released
    // before it.
    std::vector<std::string> events;
    TestGear game;
    Ref<IRewardInstance> preview;
    Ref<ISafeCommand> command;
};

TEST_F(EquipmentLevels, AnItemPaysWithTheBlueprintOfItsTypeIfThereIsOne) {
    EXPECT_EQ(Print(game.Levels()->GetLevelUpPricing(MakePriced(3))), "10gems 3helmet-blueprints");
    // Skills have no blueprint of their own, so the price stays in the generic one.
    EXPECT_EQ(Print(game.Levels()->GetLevelUpPricing(MakePriced(3, "skill"))), "10gems 3blueprints");
    const auto cloak =
        MakePriced(3, "cloak", R"({"Currency": "currencies/weapon-blueprints", "Presets": [{"BaseValue": 2}]})");
    // The table names weapon blueprints itself, and that choice holds although the item is a
    // cloak.
    EXPECT_EQ(Print(game.Levels()->GetLevelUpPricing(cloak)), "2weapon-blueprints");
}

TEST_F(EquipmentLevels, BuysLevelsAsFarAsTheWalletReachesAndThenSaysWhatIsMissing) {
    const auto hat = MakePriced(1);
    game.SetBalance("helmet-blueprints", 4);
    std::vector<int> balancesHeard;
    // Notes the balance at the moment of the signal, which shows whether the price has been paid
    // by then.
    game.Levels()->OnItemLeveledUpEvent().AddListener(
        [&](const Ref<IItemInstance>&) { balancesHeard.push_back(game.Balance("helmet-blueprints")); });

    game.Levels()->LevelUpToMax(hat);
    // The 4 blueprints pay for 1 + 2 and leave 1, while the step from level 3 asks for 3. Hence
    // two purchases, balances of 3 and 1, and 2 blueprints missing. Gems are not on the list, as
    // 80 are left and 10 would do.
    EXPECT_THAT(events, ElementsAre("a_hat 1>2 10gems 1helmet-blueprints", "a_hat 2>3 10gems 2helmet-blueprints"));
    EXPECT_THAT(balancesHeard, ElementsAre(3, 1));

    IHeroEquipItemLevelModule::Pricing missing;
    EXPECT_TRUE(game.Levels()->TryGetMissingCurrenciesForUpgrade(hat, missing));
    EXPECT_EQ(Print(missing), "2helmet-blueprints");
    EXPECT_FALSE(hat->CanLevelUp());
    EXPECT_FALSE(hat->TryLevelUp());
    EXPECT_EQ(hat->Level(), 3);
    EXPECT_EQ(game.Balance("gems"), 80);
}

TEST_F(EquipmentLevels, StopsAtTheHighestLevelOfTheRarity) {
    // One level below the cap of "common", with enough of both currencies for more than one step,
    // so it is the cap that ends the loop.
    const auto hat = MakePriced(9);
    game.SetBalance("helmet-blueprints", 100);
    game.Levels()->LevelUpToMax(hat);
    EXPECT_EQ(hat->Level(), 10);

    game.SetBalance("gems", 0);
    IHeroEquipItemLevelModule::Pricing missing;
    // The wallet has no gems now, but an item at its cap has no next price that could lack them.
    EXPECT_FALSE(game.Levels()->TryGetMissingCurrenciesForUpgrade(hat, missing));
    EXPECT_FALSE(hat->TryLevelUp());
    EXPECT_THAT(game.TakeWarnings(),
                testing::Contains(Format("[HeroEquipItemLevelModule] Item {0} (hat) cannot levelUp", hat->UniqueID())));
}

TEST_F(EquipmentLevels, NeverOverdrawsForAPriceThatNamesACurrencyTwice) {
    // Either amount fits into the 100 gems, but together they come to 120. So the item looks
    // affordable, the purchase is refused, and LevelUpToMax has to give up instead of trying
    // again.
    const auto hat = MakePriced(1, "helmet", R"({"Currency": "currencies/gems", "Presets": [{"BaseValue": 60}]},
                                                {"Currency": "currencies/gems", "Presets": [{"BaseValue": 60}]})");
    EXPECT_TRUE(hat->CanLevelUp());
    game.Levels()->LevelUpToMax(hat);
    EXPECT_EQ(hat->Level(), 1);
    EXPECT_EQ(game.Balance("gems"), 100);
}

TEST_F(EquipmentLevels, AResetRefundsAllLevelsAndOnlyOnce) {
    const auto hat = MakePriced(4);
    Ref<ISafeCommand> second;
    // Two commands are prepared while the hat is still at level 4, as might happen with two open
    // dialogs. Once one has run, the other must fail, or the refund would be paid twice.
    ASSERT_TRUE(game.Levels()->TryPrepareLevelDown(hat, nullptr, preview, second));
    ASSERT_TRUE(game.Levels()->TryPrepareLevelDown(hat, nullptr, preview, command));
    // Three steps were bought: 3 * 10 gems and 1 + 2 + 3 blueprints. The hat in the preview is the
    // lowered copy, while the real one is still at level 4.
    EXPECT_EQ(PrintGearReward(preview), "hat:common 30gems 6helmet-blueprints");
    EXPECT_EQ(hat->Level(), 4);
    EXPECT_TRUE(command->IsValid());

    EXPECT_TRUE(command->TryExecute());
    EXPECT_FALSE(command->IsValid());
    EXPECT_FALSE(second->TryExecute());
    EXPECT_EQ(hat->Level(), 1);
    // The 100 gems from the start and the 30 refunded.
    EXPECT_EQ(game.Balance("gems"), 130);
    EXPECT_EQ(game.Balance("helmet-blueprints"), 6);
    EXPECT_EQ(game.Gear()->ItemCount(), 1) << "the item in the preview is not granted";
    EXPECT_THAT(events, ElementsAre("a_hat 4>1 30gems 6helmet-blueprints"));

    // At level 1 there is nothing to reset. Both outputs still hold the objects from before, so
    // this also shows that a refusal clears them.
    EXPECT_FALSE(game.Levels()->TryPrepareLevelDown(hat, nullptr, preview, command));
    EXPECT_FALSE(preview || command);
}

TEST_F(EquipmentLevels, TheLevelStaysIfTheRefundCannotBeClaimed) {
    // Replaces the reward claimer with one that can claim items but no currencies, so the refund
    // of gems and blueprints has no taker. The frame between lets the old service go before the
    // new one is loaded.
    Destroy(AGame::Service<IGlobalRewardClaimer>().As<Component>());
    game.RunFrames();
    game.LoadService(R"({"$type": "GlobalRewardClaimer", "Claimers": [{"$type": "ItemRewardClaimer"}]})");
    const auto hat = MakePriced(4);
    ASSERT_TRUE(game.Levels()->TryPrepareLevelDown(hat, nullptr, preview, command));
    EXPECT_FALSE(command->TryExecute());
    // Neither half may happen alone: without the refund the level must not drop.
    EXPECT_EQ(hat->Level(), 4);
    EXPECT_EQ(game.Balance("gems"), 100);
}

TEST_F(EquipmentLevels, TheDisplaysShowWhatIsReady) {
    // The master display passes its item on to the two others, and each of these switches a child
    // named after what it shows.
    const auto view = game.Build(R"({"components": [
        {"$type": "HeroEquipLevelUpStateDisplay", "LevelUpReadyToggle": "#Ready", "AvailableToggle": "#Available"},
        {"$type": "HeroEquipIsReadyForMergeDisplay", "IsReadyForMergeToggle": "#Merge"},
        {"$type": "HeroEquipItemMasterDisplay",
         "ChildDisplays": ["#:HeroEquipLevelUpStateDisplay", "#:HeroEquipIsReadyForMergeDisplay"]}],
      "children": [{"name": "Available", "components": [{"$type": "ToggleStagel", "OnStagel": "#."}]},
                   {"name": "Ready", "components": [{"$type": "ToggleStagel", "OnStagel": "#."}]},
                   {"name": "Merge", "components": [{"$type": "ToggleStagel", "OnStagel": "#."}]}]})");
    // Joins the names of the toggles that are on, in the order of the children: Available, Ready,
    // Merge.
    const auto shown = [&] {
        std::string names;
        for (const auto& toggle : view->GetComponentsInChildren<AToggleableBehaviour>(Search::IncludeInactive))
            if (toggle->State()) names += toggle->GetObject().Name();
        return names;
    };
    const auto shownFor = [&](const Ref<IItemInstance>& item) {
        view->GetComponent<HeroEquipItemMasterDisplay>()->DisplayItemInstance(item);
        return shown();
    };
    const auto hat = MakePriced(1);
    // The step from level 1 costs 10 gems and 1 helmet blueprint, and the blueprint is still
    // lacking.
    EXPECT_EQ(shownFor(hat), "Available");
    // Showing the view is what subscribes the level display to the wallet. Without it the new
    // balance below would go unnoticed.
    view->GetComponent<HeroEquipLevelUpStateDisplay>()->OnShowView(nullptr);
    game.SetBalance("helmet-blueprints", 1);
    EXPECT_EQ(shown(), "AvailableReady") << "The item is the same, but the wallet has changed.";
    hat->ReadyForMergeState(ReadyForMergeStates::Ready);
    // Setting the merge state tells the display nothing, so the same hat is displayed once more.
    EXPECT_EQ(shownFor(hat), "AvailableReadyMerge");
    // An ingot is no hero equipment, so both the level and the merge toggle go off, while levels
    // as such are still on sale.
    EXPECT_EQ(shownFor(MakeMaterial("helmet-ingot")), "Available");

    // Without the level module "Available" goes off too, and the hat answers no to both questions
    // instead of failing.
    AGame::UnregisterService<IHeroEquipItemLevelModule>(game.Levels());
    EXPECT_EQ(shownFor(nullptr), "");
    EXPECT_FALSE(hat->CanLevelUp() || hat->TryLevelUp());
}

} // namespace
} // namespace Qorv
