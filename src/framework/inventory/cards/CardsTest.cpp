/*
 * Tests passive and equipped cards from the gift of a copy to the bonus on a stat, through real
 * modules, saves and the ModifierManager. CardGame defines the assets, creates the persistent
 * variables and then starts the modules, which read both. A test gives cards and checks the
 * outcome in three places: the text log of bus events, the received-card counters, and the power
 * of an Army that the manager supplies. An army raised early shows whether changes are passed on,
 * and one raised late shows what the manager hands out at that moment.
 */
#include "framework/inventory/cards/equipped/EquippedCardTypeCachedInfo.h"
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/inventory/items/ItemDefinitionsTranslator.h"
#include "framework/inventory/slots/EquipmentSlotDefinitionsTranslator.h"
#include "testing/TestEquipment.h"
#include "testing/TestSaves.h"
#include "testing/TestStats.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// The card bases leave the making of an item to their subclasses, so the tests bring a minimal one
// for each kind. Registration lets the JSON of DefineCard name them as its "$type". The override
// is private, but the Give methods reach it through the base class.
class TestRelicDefinition : public APassiveCardDefinition {
    Ref<PassiveCardItemInstance> GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity, int level) override {
        return New<PassiveCardItemInstance>(this, rarity, level);
    }
};
REGISTER_TYPE(TestRelicDefinition);

class TestSpellDefinition : public AEquippedCardDefinition {
    Ref<EquippedCardItemInstance> GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity, int level) override {
        return New<EquippedCardItemInstance>(this, rarity, level);
    }
};
REGISTER_TYPE(TestSpellDefinition);

// Its power and speed are 100 without modifiers.
class Army : public Object, public TestStatsOwner, public virtual IModifierReceiver {
public:
    static Ref<Army> Raise() {
        const auto army = New<Army>();
        army->Power.BaseValue(100);
        army->Speed.BaseValue(100);
        // A receiver that joins late gets the bonuses already in force, so tests can raise a
        // second army just to see the current total.
        AGame::Service<ModifierManager>()->AddReceiver(army);
        return army;
    }
    ModifiableVariableList GetAllModifiableVariables() override { return {&Power, &Speed}; }
};

// A flat bonus that grows by 1 with every level.
std::string Bonus(std::string_view modifier, int base) {
    // Level 1 gives the base itself: a base of 10 yields 10 at level 1, 11 at level 2 and 14 at
    // level 5. Braces that belong to the JSON are doubled, because Format reads single ones as
    // placeholders.
    return Format(R"({{"Source": "RefPreset", "Reference": {{"$type": "LevelUpItemFloatModifierPreset",
        "Modifier": {{"$type": "{0}"}}, "GrowthPreset": {{"$type": "LinearValueFloatGrowthPreset",
        "DefaultLevelGrowthPreset": {{"BaseValue": {1}, "LevelIncrement": 1}}}}}}}})",
                  modifier, base);
}

// The passive cards idol (power 10) and urn (power 20), and the equipped card bolt (power 5) with the slot "belt".
// Levels cost 2, 3, 4 … copies.
class CardGame : public TestEquipment {
public:
    // The order matters. DefineCard loads its card at once, so the shared level costs come first;
    // the belt names the bolt, so it follows the cards; and the modules start last, because they
    // need the variables and look up saved cards by definition.
    explicit CardGame(const std::map<std::string, std::string>& savedEntries = {}) : TestEquipment(savedEntries) {
        Assets::Define("test/copies", R"({"$type": "LevelUpStackDefinition", "BaseValue": 2, "IncrementValue": 1})");
        DefineCard("TestRelicDefinition", "idol", Bonus("TestPowerBonus", 10));
        DefineCard("TestRelicDefinition", "urn", Bonus("TestPowerBonus", 20));
        DefineCard("TestSpellDefinition", "bolt", Bonus("TestPowerBonus", 5), R"(, "Type": "test/types/hand")");
        Assets::Define("test/belt", R"({"$type": "EquippedCardSlotDefinition", "UniqueID": "belt",
            "ItemType": "test/types/hand", "DefaultItem": {"$type": "EquippedCardItemInstance",
            "Definition": "test/bolt", "Rarity": "test/rarities/gold"}})");
        EquipmentSlotDefinitionsTranslator::Instance()->AddDefinition(Belt());
        Assets::Define("test/spell-set", R"({"$type": "BaseEquipmentSetDefinition", "UniqueID": "spells"})");
        // These names are also the keys of the saved entries, as in the savedEntries argument and
        // in ReadEntry.
        CreatePersistent<PassiveCardsInventorySaveVariable>("relics");
        CreatePersistent<EquippedCardsInventorySaveVariable>("spells");
        CreatePersistent<EquippedCardsEquipDataVariable>("spellSlots");
        CreatePersistent<PersistentIntVariable>("relicCount");
        CreatePersistent<PersistentIntVariable>("spellCount");
        StartCards();
    }

    // The modules, the manager and the event listeners are set up again after the restart, while
    // the assets from the constructor are not redefined.
    void Reboot() override {
        TestEquipment::Reboot();
        StartCards();
    }

    // The extra fields are pasted in right behind the preset list, so a text that isn't empty has
    // to begin with a comma.
    static void DefineCard(std::string_view type, std::string id, std::string_view bonuses,
                           std::string_view fields = "") {
        Assets::Define("test/" + id, Format(R"({{"$type": "{0}", "UniqueID": "{1}", "DeleteOnZeroStack": true,
            "LevelUpStackDefinition": "test/copies", "ModifierPresets": [{2}]{3}}})",
                                            type, id, bonuses, fields));
        // Saves name a card by its UniqueID, and the translator has to know the definition to turn
        // that back into a card.
        ItemDefinitionsTranslator::Instance()->AddDefinition(Assets::Load<BaseItemDefinition>("test/" + id));
    }

    static auto Relics() { return AGame::Service<PassiveCardsInventoryItemsModule>(); }
    static auto Spells() { return AGame::Service<EquippedCardsInventoryItemsModule>(); }
    static Ref<EquippedCardSlotDefinition> Belt() { return Assets::Load<EquippedCardSlotDefinition>("test/belt"); }

    // Returns the card that was passed in. That is the listed one only for the first gift of a
    // definition: later copies go onto the existing stack, and the returned card stays outside the
    // inventory.
    static auto GiveRelic(const std::string& id, int copies = 1) {
        const auto card =
            Assets::Load<APassiveCardDefinition>("test/" + id)->GenerateItemInstance(TestRarity("tin"), 1);
        // Setting the count before the card joins makes the module hear of all copies in one
        // change.
        card->StackCount(copies);
        Relics()->AddItem(card);
        return card;
    }
    static auto GiveBolt(int copies = 1) {
        const auto card =
            Assets::Load<AEquippedCardDefinition>("test/bolt")->GenerateItemInstance(TestRarity("tin"), 1);
        card->StackCount(copies);
        Spells()->AddItem(card);
        return card;
    }

    // The events on the bus since the last call: a card as it was when its event came, or "up".
    std::string TakeEvents() { return std::exchange(*events_, ""); }

private:
    void StartCards() {
        // The manager comes first, since the card modules depend on it and register with it as
        // they initialize.
        Add<ModifierManager>();
        LoadService(R"({"$type": "PassiveCardsInventoryItemsModule", "InventorySaveDataVariable": "test/relics",
                        "ReceivedCardCounterVariable": "test/relicCount"})");
        LoadService(R"({"$type": "EquippedCardsInventoryItemsModule", "InventorySaveDataVariable": "test/spells",
                        "ReceivedCardCounterVariable": "test/spellCount", "EquipSaveDataVariable": "test/spellSlots",
                        "DefaultEquipmentSet": "test/spell-set"})");

        // The lambda holds its own share of the log, so the text lives as long as any listener on
        // the bus.
        const auto note = [events = events_](const std::string& text) {
            *events += (events->empty() ? "" : " ") + text;
        };
        const auto& bus = AGame::GlobalEventAggregator();
        bus->Register<PassiveCardAddedEvent>([=](auto event) { note(PrintItem(event.PassiveCard)); });
        bus->Register<EventEquippedCardAcquired>([=](auto event) { note(PrintItem(event.EquippedCard)); });
        bus->Register<EquippedCardLevelUpEvent>([=](auto) { note("up"); });
    }

    std::shared_ptr<std::string> events_ = std::make_shared<std::string>();
};

// Expects float modifiers only, because the result of the cast is used unchecked.
std::vector<float> ValuesOf(const ModifierList& modifiers) {
    std::vector<float> values;
    for (const auto& modifier : modifiers)
        values.push_back(modifier.As<IFloatModifier>()->Value());
    return values;
}

TEST(Cards, EquippedCardsCountCopiesBothWaysAndAnnounceTheirLevels) {
    CardGame game;
    const auto bolt = game.GiveBolt(3);
    // Printed items read as count, id, then rarity unless it is tin, then level unless it is 1.
    // The two entries are the joining, with a change of 0, and the stack's change of 3.
    EXPECT_EQ(game.TakeEvents(), "3bolt 3bolt");
    game.GiveBolt(2);
    EXPECT_EQ(game.TakeEvents(), "5bolt");
    EXPECT_EQ(game.Spells()->ReceivedCards(), 5);

    // Level 2 costs 2 of the 5 copies. The count drops before the level rises, so the event still
    // shows the card at level 1, and "up" follows.
    EXPECT_TRUE(bolt->TryLevelUp());
    EXPECT_EQ(game.TakeEvents(), "3bolt up");
    EXPECT_TRUE(bolt->TryLevelUp());
    EXPECT_EQ(game.TakeEvents(), "0bolt:2 up");
    // Level 3 took the last 3 copies, and level 4 would cost 4. A refused level-up must trigger
    // nothing.
    EXPECT_FALSE(bolt->TryLevelUp());
    EXPECT_EQ(game.TakeEvents(), "");
    // The card stays at 0 copies although DefineCard sets DeleteOnZeroStack. The counter follows
    // spending too: 5 - 2 - 3 = 0.
    EXPECT_EQ(PrintItems(game.Spells()->GetAllItems()), "0bolt:3");
    EXPECT_EQ(game.Spells()->ReceivedCards(), 0);
}

TEST(Cards, PassiveCardsCountOnlyWhatArrivesAlsoAfterAReset) {
    CardGame game;
    EXPECT_TRUE(game.GiveRelic("idol", 3)->TryLevelUp());
    EXPECT_EQ(game.TakeEvents(), "3idol 3idol 1idol");
    // The 2 copies spent on level 2 are announced but not subtracted, unlike with equipped cards.
    EXPECT_EQ(game.Relics()->ReceivedCards(), 3);

    // A reset replaces the list whose signal the module listens to. The urn's two events show that
    // the module listens to the new list, exactly once, and the counter goes on from 3 to 5.
    game.Relics()->ResetInventory(DirtyFlag::OnEndOfFrame);
    game.GiveRelic("urn", 2);
    EXPECT_EQ(game.TakeEvents(), "2urn 2urn");
    EXPECT_EQ(game.Relics()->ReceivedCards(), 5);
}

TEST(Cards, EveryOwnedCardGivesItsBonusAndAChangeAnnouncesOnlyThatCard) {
    CardGame game;
    const auto army = Army::Raise();
    const auto idol = game.GiveRelic("idol", 2);
    game.GiveRelic("urn");
    game.GiveBolt();
    // 100 + 10 + 20 + 5. The idol's second copy adds nothing, as a bonus depends on the level and
    // not on the count.
    EXPECT_EQ(army->Power.CurrentValue(), 135);

    std::vector<IModifierProvider*> announced;
    game.Relics()->ModifiersUpdatedSignal().AddListener([&](auto& provider) { announced.push_back(&provider); });
    // Both copies are spent and the idol's bonus goes from 10 to 11. Only the level change
    // announces modifiers, so the signal comes once.
    idol->TryLevelUp();
    EXPECT_THAT(announced, testing::ElementsAre(idol.Get()));
    EXPECT_EQ(army->Power.CurrentValue(), 136);
    // The early army got the change passed on, the new one collects everything afresh, and both
    // must agree.
    EXPECT_EQ(Army::Raise()->Power.CurrentValue(), 136);

    game.Relics()->RemoveItem(idol->UniqueID());
    // A removal withdraws the modifiers directly at the manager instead of through this signal, so
    // the count of announcements stays at 1 while power falls by 11.
    EXPECT_THAT(announced, testing::SizeIs(1));
    EXPECT_EQ(army->Power.CurrentValue(), 125);
}

TEST(Cards, ACardThatLeavesTakesItsBonusAlong) {
    // The lambdas capture nothing, which lets them be plain function pointers; they can do so
    // because Relics() is static. Removing a copy takes one card off a stack of one, which
    // DeleteOnZeroStack then deletes. Destroying the module has to come last, since the other ways
    // need it.
    const std::pair<const char*, void (*)()> ways[] = {
        {"used up", [] { CardGame::Relics()->RemoveItem(CardGame::Relics()->GetAllItems()[0]->GetCopy()); }},
        {"all removed", [] { CardGame::Relics()->RemoveAllItems(); }},
        {"reset", [] { CardGame::Relics()->ResetInventory(DirtyFlag::OnEndOfFrame); }},
        {"module gone", [] { Destroy(CardGame::Relics()); }}};
    CardGame game;
    const auto army = Army::Raise();
    for (const auto& [name, leave] : ways) {
        SCOPED_TRACE(name);
        const auto idol = game.GiveRelic("idol");
        leave();
        game.RunFrames();
        EXPECT_EQ(Army::Raise()->Power.CurrentValue(), 100);
        // The card lives on outside the inventory. If the module still listened to it, its bonus
        // of 16 at level 7 would bring the early army to 116.
        idol->TrySetLevel(7);
        EXPECT_EQ(army->Power.CurrentValue(), 100);
    }
}

TEST(Cards, ModifiersBeginWithTheLastPresetWhichAlsoWinsOverAnEqualOne) {
    CardGame game;
    // The empty source in the middle has no preset and must be passed over. Of the two power
    // bonuses only the last one, 30, remains.
    game.DefineCard("TestRelicDefinition", "totem",
                    Bonus("TestPowerBonus", 10) + ", {}, " + Bonus("TestSpeedBonus", 20) + ", " +
                        Bonus("TestPowerBonus", 30));
    const auto totem = game.GiveRelic("totem");
    EXPECT_THAT(ValuesOf(totem->GetCurrentModifiers()), testing::ElementsAre(30, 20));
    EXPECT_THAT(ValuesOf(totem->GetModifiersForNextLevel(nullptr)), testing::ElementsAre(31, 21));
    // Level 5 is four steps above level 1, so 30 and 20 become 34 and 24. The card itself stays at
    // level 1.
    EXPECT_THAT(ValuesOf(totem->GetModifiersForLevel(5, nullptr)), testing::ElementsAre(34, 24));
    // With null as the override the card is the provider; otherwise it is the object passed in.
    EXPECT_EQ(totem->GetModifiersForLevel(5, nullptr)[0]->Provider(), totem);
    EXPECT_EQ(totem->GetModifiersForNextLevel(game.Spells())[0]->Provider(), game.Spells());
}

TEST(Cards, ACopyIsOneNewCardOfTheSameRarityAndLevel) {
    CardGame game;
    const auto army = Army::Raise();
    const auto bolt = game.GiveBolt(5);
    bolt->TrySetLevel(3);
    EXPECT_TRUE(bolt->TrySetRarity(TestRarity("gold")));
    // Null is no BaseRarityDefinition, so the call is refused and the card keeps its gold rarity,
    // as the copy shows.
    EXPECT_FALSE(bolt->TrySetRarity(nullptr));

    const auto copy = bolt->GetCopyAs<EquippedCardItemInstance>();
    EXPECT_EQ(PrintItem(copy), "1bolt:gold:3");
    EXPECT_NE(copy->UniqueID(), bolt->UniqueID());
    copy->TrySetLevel(9);
    // Only the owned bolt counts, with 5 + 2 at level 3. The copy has a signal of its own with no
    // listeners, so its level 9 reaches nobody.
    EXPECT_EQ(army->Power.CurrentValue(), 107);
}

TEST(Cards, ACardHearsOfItsSlotAndLeavesItWithTheInventory) {
    CardGame game;
    const auto bolt = game.GiveBolt();
    std::string heard;
    bolt->OnItemEquippedEvent().AddListener([&](auto&&...) { heard += "in "; });
    bolt->OnItemUnEquippedEvent().AddListener([&](auto&&...) { heard += "out"; });
    const auto set = Assets::Load<BaseEquipmentSetDefinition>("test/spell-set");
    // The rest makes sense only with the bolt in the slot, so the test stops here if equipping
    // fails.
    ASSERT_TRUE(game.Sets()->TrySetEquippedItem(set, game.Belt(), bolt, DirtyFlag::OnEndOfFrame));

    // The test never unequips the bolt itself: the removal alone has to free the slot and tell the
    // card.
    game.Spells()->RemoveItem(bolt->UniqueID());
    EXPECT_TRUE(game.Spells()->EquipController()->IsSlotFree(game.Belt()));
    EXPECT_EQ(heard, "in out");
}

TEST(Cards, ASlotGivesItsDefaultItemOnlyAsItsOwnClass) {
    CardGame game;
    Ref<EquippedCardItemInstance> spell;
    EXPECT_TRUE(game.Belt()->TryGetDefaultItem(spell));
    // The asset names just definition and rarity, so the count of 1 and the level of 1 are
    // defaults.
    EXPECT_EQ(PrintItem(spell), "1bolt:gold");
    Ref<PassiveCardItemInstance> relic;
    // The default item is a bolt, so the cast to the passive class gives null and the method
    // returns false.
    EXPECT_FALSE(game.Belt()->TryGetDefaultItem(relic));
}

TEST(Cards, CardsSlotsAndBonusesOutlastARestart) {
    CardGame game;
    game.GiveRelic("idol", 3)->TryLevelUp();
    game.Spells()->EquipController()->TrySetEquippedItem(game.Belt(), game.GiveBolt(2), DirtyFlag::OnEndOfFrame);
    // Changes are marked to be saved at the end of a frame, so frames have to pass before the
    // entries are read.
    game.RunFrames(2);
    // The exact text pins down the short keys and type names; renaming one would make existing
    // saves unreadable. The slot stores only the item's id, here 2, which has to match the bolt's
    // entry.
    EXPECT_EQ(ReadEntry("relics"), R"({"ItmsDat":{"$type":"PassiveCardStkItD","Items":[)"
                                   R"({"Id":1,"ItmDef":"idol","StCnt":1,"Rrt":"tin","Lvl":2}]}})");
    EXPECT_EQ(ReadEntry("spells"), R"({"ItmsDat":{"$type":"EqpCardsStkItD","Items":[)"
                                   R"({"Id":2,"ItmDef":"bolt","StCnt":2,"Rrt":"tin","Lvl":1}]}})");
    EXPECT_EQ(ReadEntry("spellSlots"), R"({"Sls":{"EqpEnt":[{"SD":"belt","IID":2}]}})");

    game.Reboot();
    EXPECT_EQ(PrintEquipped(game.Spells()->EquipController()), "belt=2bolt");
    EXPECT_EQ(game.Relics()->ReceivedCards(), 3);
    const auto army = Army::Raise();
    // The idol came back at level 2 with 11, the bolt at level 1 with 5.
    EXPECT_EQ(army->Power.CurrentValue(), 116);
    game.Spells()->GetAllItems()[0]->TryLevelUp();
    // The level-up shows that the module also listens to cards that come from a save, not just to
    // those added later.
    EXPECT_EQ(army->Power.CurrentValue(), 117);
}

TEST(Cards, AnAgedSaveCostsOnlyTheCardsThatHaveLeftTheGame) {
    // The list carries a long type name here instead of the short one that is written today, and
    // must still load. The retired card has no definition and the urn's rarity is unknown, so each
    // is dropped with an error of its own.
    CardGame game({{"relics", R"({"ItmsDat": {"$type": "Entities.Inventory.Core.InventoryStackItemsData`1[[)"
                              R"(Entities.Inventory.Core.PassiveCards.PassiveCardItemInstance, )"
                              R"(Entities.Inventory.Core]]", "Items": [
        {"Id": 1, "ItmDef": "retired", "StCnt": 1, "Rrt": "tin", "Lvl": 1},
        {"Id": 2, "ItmDef": "urn", "StCnt": 1, "Rrt": "lead", "Lvl": 1},
        {"Id": 3, "ItmDef": "idol", "StCnt": 4, "Rrt": "tin", "Lvl": 2}]}})"}});
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("retired"), testing::HasSubstr("lead")));
    EXPECT_EQ(PrintItems(game.Relics()->GetAllItems()), "4idol:2");
    // The idol at level 2 gives 11, and neither dropped card leaves a bonus behind.
    EXPECT_EQ(Army::Raise()->Power.CurrentValue(), 111);
}

TEST(Cards, ARarerCardOrAnEmptySlotIsARecommendation) {
    TestInventory game;
    const Ref<IRarityDefinition> tin = TestRarity("tin"), gold = TestRarity("gold");
    // Gold against tin is a recommendation, and so is tin against nothing. Tin against gold is one
    // only when the third value is true, and with two nulls even that isn't enough.
    const std::pair<EquippedCardTypeCachedInfo, bool> cases[] = {
        {{nullptr, nullptr, true}, false}, {{tin, gold, true}, true}, {{tin, tin, false}, false},
        {{gold, tin, false}, true},        {{tin, gold, {}}, false},  {{tin, nullptr, {}}, true}};
    // Each case is copied, because the calls below change it. Clear leaves the last answer
    // standing but drops what it was based on, so the next refresh gives false.
    for (auto [info, isRecommended] : cases) {
        info.RefreshRecommendationAvailability();
        info.Clear();
        EXPECT_EQ(info.IsRecommendationAvailable, isRecommended);
        info.RefreshRecommendationAvailability();
        EXPECT_FALSE(info.IsRecommendationAvailable);
    }
}

} // namespace
} // namespace Qorv
