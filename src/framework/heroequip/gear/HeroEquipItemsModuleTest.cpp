/*
 * Runs the equipment and material modules on prepared saves or freshly built services, then checks
 * what is worn, what is owned, what was logged and what was saved. WornGear reads the slots
 * through the module's controller, independently of the flag on the items. Saved entries are read
 * only after a reboot or after some frames have run.
 */
#include "framework/heroequip/gear/HeroEquipItemsModule.h"

#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "testing/TestGear.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::HasSubstr;

std::string WornGear() {
    return PrintEquipped(TestGear::Gear()->EquipController());
}

TEST(HeroEquipItemsModule, GrantsTheHeroOnceAndRemembersWhatIsWorn) {
    TestGear game;
    game.Wear(game.GiveGear("star-lance", "rare", 3));
    // This sets only the item's own flag, which is saved as Eqpd. The vest enters no slot, so
    // WornGear doesn't list it.
    game.GiveGear("fur-vest")->IsEquipped(true);
    game.Reboot();

    EXPECT_EQ(WornGear(), "hero=gatekeeper:legendary weapon=star-lance:rare:3");
    // The granted gatekeeper, the lance and the vest. After the reboot the hero slot is already
    // filled, so no second gatekeeper is granted.
    EXPECT_EQ(game.Gear()->ItemCount(), 3);
    EXPECT_THAT(*ReadEntry("heroEquipment"), testing::StartsWith(R"({"ItmsDat":{"$type":"HeroEqpItD","Items":[)"));
    EXPECT_THAT(*ReadEntry("heroEquipment"),
                HasSubstr(R"({"Id":2,"ItmDef":"star-lance","Rrt":"rare","Lvl":3},)"
                          R"({"Id":3,"ItmDef":"fur-vest","Rrt":"common","Lvl":1,"Eqpd":true})"));

    Ref<HeroEquipItemInstance> original;
    Assets::Load<HeroEquipSlotDefinition>("inventory/slots/hero/hero")->TryGetDefaultItem(original);
    // The inventory must hold a copy, not the item that belongs to the slot's asset.
    EXPECT_FALSE(game.Gear()->HasItem(original));
}

TEST(HeroEquipItemsModule, ARetiredItemOrRarityCostsOnlyThatItem) {
    // One entry names an unknown definition, the other a known definition with an unknown rarity.
    // The text has no spaces, like the saved form, so that it can be searched for unchanged at the
    // end.
    const std::string retired =
        R"({"Id":11,"ItmDef":"retired","Rrt":"rare","Lvl":2},{"Id":12,"ItmDef":"fur-vest","Rrt":"mythic","Lvl":7})";
    TestGear game({{"heroEquipment", R"({"ItmsDat": {"$type": "HeroEqpItD", "Items": [)" + retired +
                                         R"(, {"Id": 13, "ItmDef": "wolf-pelt", "Rrt": "fine", "Lvl": 2}]}})"}});
    // Only the pelt loads. No slot is saved, so the forced hero slot gets its default.
    EXPECT_EQ(PrintItems(game.Gear()->GetAllItems()), "wolf-pelt:fine:2 gatekeeper:legendary");
    EXPECT_EQ(game.TakeErrors().size() + game.TakeWarnings().size(), 2u);
    game.RunFrames(2);
    // Entries that could not be loaded are still written back when the inventory is saved.
    EXPECT_THAT(*ReadEntry("heroEquipment"), HasSubstr(retired));
}

TEST(HeroEquipItemsModule, RefillsAForcedSlotWhoseItemIsGoneFromWhatIsOwned) {
    TestGear game({{"heroEquipment", R"({"ItmsDat": {"Items": [{"Id": 7, "ItmDef": "fur-vest", "Rrt": "fine"},
                                                               {"Id": 8, "ItmDef": "gatekeeper", "Rrt": "rare"}]}})"},
                   {"heroSlots", R"({"ESSD": {"EqpEnt": [{"SD": "hero", "IID": 99}]}})"}});
    // Item 99 isn't owned and the vest has the wrong type, so the owned rare gatekeeper is put on.
    // A granted default would have raised the count to 3.
    EXPECT_EQ(WornGear(), "hero=gatekeeper:rare");
    EXPECT_EQ(game.Gear()->ItemCount(), 2);
}

TEST(HeroEquipItemsModule, AForcedSlotThatCannotBeFilledDoesNotStopTheOthers) {
    TestInventory game;
    const auto defineSlot = [](const char* id, const char* type, const char* fields) {
        // Doubled braces come out as single ones. The extra fields bring their own leading comma,
        // so that a slot without a default still gives valid JSON.
        Assets::Define(Format("test/forced/{0}", id), Format(R"({{"$type": "HeroEquipSlotDefinition", "UniqueID": "{0}",
            "ItemType": "inventory/types/{1}", "CannotBeEmpty": true{2}}})",
                                                             id, type, fields));
    };
    defineSlot("head", "helmet", "");
    // This default has no definition, so a copy of it is made but the inventory refuses it.
    defineSlot("back", "cloak", R"(, "PossibleDefaultItems": [{"$type": "HeroEquipItemInstance"}])");
    defineSlot("left", "weapon", R"(, "DefaultItem": {"$type": "HeroEquipItemInstance", "Level": 2,
        "Definition": "inventory/items/gear/weapon/star-lance", "Rarity": "inventory/rarities/fine"})");
    // It has no default of its own and must find the lance granted for the left slot.
    defineSlot("right", "weapon", "");

    // The sets service comes first, because the equipment module registers its controller with it
    // on start-up.
    game.Build(R"({"template": "services/equipment-sets"})");
    const auto object = game.Build(R"({"template": "services/hero-equipment", "set": {"#:HeroEquipItemsModule": {
        "EquipmentSlotDefinitions": ["test/forced/head", "test/forced/back",
                                     "test/forced/left", "test/forced/right"]}}})");
    game.Finish(object->GetComponent<ILoadable>()->Load({}));

    const std::string missing = "Missing default item for slow with forced equip";
    // The head gives the first message; the back gives the other two, first from the refused copy
    // and then from KeepFilled.
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(missing, "[Inventory] Cannot add invalid item!", missing));
    EXPECT_EQ(WornGear(), "left=star-lance:fine:2 right=star-lance:fine:2");
    // Both weapon slots wear the same lance, so only one item was granted.
    EXPECT_EQ(TestGear::Gear()->ItemCount(), 1);
}

TEST(HeroEquipMaterialModule, ReadsTheCountOfAnOlderSaveAndWritesItAnew) {
    TestGear game(
        {{"materials",
          R"({"ItmsDat": {"$type": "HEqpMatStkItD", "Items": [{"Id": 4, "ItmDef": "cloak-ingot", "cnt": 5}]}})"}});
    // A count below 1 is raised to 1, so the five saved units become 5 + 1 = 6.
    game.Materials()->AddItem(MakeMaterial("cloak-ingot", -3));
    game.RunFrames(2);
    // The unit joined the old stack, which keeps its ID 4. The count is now under StCnt, and the
    // old key is no longer written.
    EXPECT_EQ(ReadEntry("materials"),
              R"({"ItmsDat":{"$type":"HEqpMatStkItD","Items":[{"Id":4,"ItmDef":"cloak-ingot","StCnt":6}]}})");

    const auto stack = game.Materials()->GetAllItems().at(0);
    EXPECT_FALSE(stack->TrySetRarity(GearRarity("legendary")));
    EXPECT_EQ(PrintItem(stack->GetCopy()), "6cloak-ingot:epic");
    // A copy of the stack is enough to remove it, and no empty stack stays behind.
    EXPECT_TRUE(game.Materials()->RemoveItem(stack->GetCopy()));
    EXPECT_EQ(game.Materials()->ItemCount(), 0);
}

TEST(HeroEquipMaterialModule, GeneratesExactlySoManyUnits) {
    TestGear game;
    game.Materials()->GenerateRandomMaterials(200);
    int units = 0;
    for (const auto& stack : game.Materials()->GetAllItems())
        units += stack->StackCount();
    EXPECT_EQ(units, 200);
    // Repeated draws join one stack, so this holds once each material has been drawn. The 200 must
    // therefore stay large compared with the number of definitions.
    EXPECT_EQ(game.Materials()->GetAllItems().size(), game.Materials()->MaterialDefinitions().size());
}

} // namespace
} // namespace Qorv
