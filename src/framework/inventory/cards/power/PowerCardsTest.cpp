/*
 * Runs the items module and the auto-equip module together on small JSON assets, and checks which
 * cards end up in which slots. PowerGame defines the cards, slots and saved variables once, and
 * its Reboot starts only the modules again. The expected texts put the count before the card's ID,
 * so first=2wind means two copies of wind in the slot first.
 */
#include "framework/data/logic/ARequirement.h"
#include "framework/inventory/cards/CardEvents.h"
#include "framework/inventory/cards/power/PowerCardItemsModule.h"
#include "framework/inventory/items/ItemDefinitionsTranslator.h"
#include "framework/inventory/slots/EquipmentSlotDefinitionsTranslator.h"
#include "testing/TestEquipment.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

class TestPowerDefinition : public APowerCardDefinition {
    // The count is left at its default of 0, so a generated stack starts empty.
    Ref<PowerCardItemInstance> GenerateItemInstance() override { return New<PowerCardItemInstance>(this); }
    Ref<VisualPresetBundle> GetVisualPresetBundle() const override { return nullptr; }
};
REGISTER_TYPE(TestPowerDefinition);

// All requirements of this class open together.
class PowerGate : public ABoolRequirement {
public:
    void RegisterListeners() override { ++Watchers; }
    void UnregisterListeners() override { --Watchers; }

    static inline bool IsOpen = false;
    // Counted per object, while IsOpen is shared by the class.
    int Watchers = 0;

private:
    bool GetValue() const override { return IsOpen; }
};
REGISTER_TYPE(PowerGate);

// The cards fire, ice and wind are for hands, and halo for heads. The slots are filled in the order gated, first and
// second, which take the former, and crest, which takes the latter.
class PowerGame : public TestEquipment {
public:
    PowerGame() {
        // The flag is static and would otherwise stay open from an earlier test.
        PowerGate::IsOpen = false;
        for (const char* id : {"fire", "ice", "wind"})
            DefineCard(id, R"("Type": "test/types/hand")");
        DefineCard("halo", R"("Type": "test/types/head", "UnlockRequirement": {"$type": "PowerGate"})");
        // DefineSlot loads its asset at once, so the gate that the slot gated names is defined
        // before.
        Assets::Define("test/gate",
                       R"({"$type": "SharedRequirementDefinition", "Requirement": {"$type": "PowerGate"}})");
        DefineSlot("gated",
                   R"("ItemType": "test/types/hand", "UnlockRequirement": {"RequirementDefinition": "test/gate"})");
        DefineSlot("first", R"("ItemType": "test/types/hand")");
        DefineSlot("second", R"("ItemType": "test/types/hand")");
        DefineSlot("crest", R"("ItemType": "test/types/head")");
        Assets::Define("test/power-set", R"({"$type": "BaseEquipmentSetDefinition", "UniqueID": "powers"})");
        Assets::Define("test/power-module", R"({"$type": "InventoryModuleID", "UniqueID": "powers"})");
        CreatePersistent<PowerCardItemInventorySaveVariable>("powers");
        CreatePersistent<PowerCardsEquipDataVariable>("powerSlots");
        CreatePersistent<PersistentIntVariable>("powerCount");
        StartPowers();
    }

    void Reboot() override {
        TestEquipment::Reboot();
        StartPowers();
    }

    static auto Powers() { return AGame::Service<PowerCardItemsModule>(); }
    static auto Definition(const std::string& id) { return Assets::Load<APowerCardDefinition>("test/" + id); }
    // A card that is new to the inventory is kept as this very object, so a test can change it
    // later. Copies of an owned card raise the count of the owned stack.
    static auto GivePower(const std::string& id, int copies = 1) {
        const auto card = New<PowerCardItemInstance>(Definition(id), copies);
        Powers()->AddItem(card);
        return card;
    }
    static std::string Slots() { return PrintEquipped(Powers()->EquipController()); }

private:
    static void DefineCard(const std::string& id, std::string_view fields) {
        Assets::Define("test/" + id,
                       Format(R"({{"$type": "TestPowerDefinition", "UniqueID": "{0}", {1}}})", id, fields));
        ItemDefinitionsTranslator::Instance()->AddDefinition(Assets::Load<BaseItemDefinition>("test/" + id));
    }
    static void DefineSlot(const std::string& id, std::string_view fields) {
        Assets::Define("test/" + id,
                       Format(R"({{"$type": "PowerCardSlotDefinition", "UniqueID": "{0}", {1}}})", id, fields));
        EquipmentSlotDefinitionsTranslator::Instance()->AddDefinition(
            Assets::Load<PowerCardSlotDefinition>("test/" + id));
    }

    void StartPowers() {
        // Both modules name test/power-module, which is how the second finds the first. The slot
        // list puts gated ahead, so it is filled first once it is open.
        LoadService(R"({"$type": "PowerCardItemsModule", "ModuleID": "test/power-module",
            "InventorySaveDataVariable": "test/powers", "ReceivedCardCounterVariable": "test/powerCount",
            "EquipSaveDataVariable": "test/powerSlots", "DefaultEquipmentSet": "test/power-set"},
            {"$type": "PowerCardAutoEquipModule", "InventoryModuleID": "test/power-module",
            "PowerCardSlotDefinitions": ["test/gated", "test/first", "test/second", "test/crest"]})");
        RunFrames();
    }
};

TEST(PowerCards, CopiesAreCountedAndAnnouncedAndAnEmptyStackStays) {
    PowerGame game;
    std::string events;
    AGame::GlobalEventAggregator()->Register<EventPowerCardAcquired>(
        [&](auto event) { events += PrintItem(event.PowerCard) + " "; });
    const auto fire = game.GivePower("fire", 3);
    EXPECT_EQ(game.Powers()->ReceivedCards(), 3);

    // The copy has the count 3 too, so the stack and the counter both fall from 3 to 0.
    game.Powers()->RemoveItem(fire->GetCopy());
    EXPECT_EQ(events, "3fire 3fire 0fire ");
    EXPECT_EQ(game.Powers()->ReceivedCards(), 0);
    EXPECT_EQ(PrintItems(game.Powers()->GetAllItems()), "0fire");
}

TEST(PowerCards, CardsWithCopiesFillTheOpenSlotsAndMakeRoomWhenUsedUp) {
    PowerGame game;
    // An empty stack is owned, but a pass skips it.
    game.Powers()->AddItem(game.Definition("wind")->GenerateItemInstance());
    EXPECT_EQ(game.Slots(), "");
    const auto fire = game.GivePower("fire");
    const auto ice = game.GivePower("ice");
    // Gated is locked, and first and second are taken. That leaves crest, which is for heads, so
    // wind stays out.
    game.GivePower("wind", 2);
    EXPECT_EQ(game.Slots(), "first=1fire second=1ice");

    // The pass takes fire out and gives its slot to wind. First is then printed after second, as
    // it was filled later.
    fire->StackCount(0);
    EXPECT_EQ(game.Slots(), "second=1ice first=2wind");
    // Removing by ID drops the stack itself, where using up the copies leaves 0fire behind.
    game.Powers()->RemoveItem(ice->UniqueID());
    game.RunFrames(2);
    game.Reboot();
    EXPECT_EQ(game.Slots(), "first=2wind");
    EXPECT_EQ(PrintItems(game.Powers()->GetAllItems()), "2wind 0fire");
}

TEST(PowerCards, ASlotThatOpensIsFilledAtTheNextChange) {
    PowerGame game;
    for (const char* id : {"fire", "ice", "wind"})
        game.GivePower(id);
    PowerGate::IsOpen = true;
    // Opening the gate is no change of the inventory, so no pass runs.
    game.RunFrames();
    EXPECT_EQ(game.Slots(), "first=1fire second=1ice");
    // The gift brings fire to 1 + 1 = 2 and starts the pass that puts wind into gated.
    game.GivePower("fire");
    EXPECT_EQ(game.Slots(), "first=2fire second=1ice gated=1wind");
}

TEST(PowerCards, ACardIsOfferedOnlyToTheFirstOpenSlot) {
    PowerGame game;
    // The first open slot is first, which is for hands. Crest would match the type, but isn't
    // tried.
    game.GivePower("halo");
    EXPECT_EQ(game.Slots(), "");
    EXPECT_THAT(game.TakeWarnings(), testing::Contains(testing::HasSubstr("not equippable")));
}

TEST(PowerCards, AChangeDuringAPassStartsNoOtherInsideIt) {
    PowerGame game;
    const auto fire = New<PowerCardItemInstance>(game.Definition("fire"), 1);
    // Ice arrives while the pass walks its copy of the items, so it is not in that copy, and it
    // starts no pass either. The next gift does.
    fire->OnItemEquippedEvent().AddListener([](auto&&...) { PowerGame::GivePower("ice"); });
    game.Powers()->AddItem(fire);
    EXPECT_EQ(game.Slots(), "first=1fire");
    game.GivePower("fire");
    EXPECT_EQ(game.Slots(), "first=2fire second=1ice");
}

TEST(PowerCards, ADefinitionWatchesItsRequirementWhileTheGameRuns) {
    PowerGame game;
    const auto halo = game.Definition("halo");
    const auto gate = halo->UnlockRequirement().As<PowerGate>();
    halo->InitializeRuntime();
    EXPECT_EQ(gate->Watchers, 1);
    EXPECT_TRUE(game.Definition("fire")->IsCardUnlocked());
    EXPECT_FALSE(halo->IsCardUnlocked());
    PowerGate::IsOpen = true;
    // No frame runs in between, so the condition is evaluated when asked.
    EXPECT_TRUE(halo->IsCardUnlocked());
    halo->TerminateRuntime();
    EXPECT_EQ(gate->Watchers, 0);
}

} // namespace
} // namespace Qorv
