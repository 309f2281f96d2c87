/*
 * Tests that the two equipment providers turn worn items into attribute totals and modifiers, and
 * follow them as they change. Each test dresses a TestEquipment with Relic items, whose numbers
 * are easy to add up, and asks a provider built from JSON for the outcome. A provider finds its
 * controller only once frames have run, so RunFrames has to come before any check of a sum. The
 * modifier tests read the outcome at the far end, as the might of a Wearer that a ModifierResolver
 * keeps up to date.
 */
#include "framework/inventory/slots/InventoryEquipmentAttributesProvider.h"
#include "framework/inventory/slots/InventoryEquipmentModifiersProvider.h"
#include "framework/modifiers/AModifier.h"
#include "framework/modifiers/ModifierResolver.h"
#include "testing/TestEquipment.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// An attribute that carries nothing but its base value. The formatters can be null because these
// tests compare numbers and never print an attribute.
template <class T> struct PlainAttribute : SavedDefinition, virtual IAttributeDefinitionOf<T> {
    explicit PlainAttribute(T baseValue) : baseValue(baseValue) {}

    T BaseValue() const override { return baseValue; }
    int SortIndex() const override { return 0; }
    Ref<INumberFormatter> ValueFormatter() const override { return nullptr; }
    Ref<INumberFormatter> TotalValueFormatter() const override { return nullptr; }
    Ref<INumberFormatter> IncrementFormatter() const override { return nullptr; }

    T baseValue;
};

struct Wearer : Object, virtual IModifierReceiver {
    // The list points into this object, so it is good only for as long as the wearer lives.
    ModifiableVariableList GetAllModifiableVariables() override { return {&might}; }

    FloatModifiableVariable might = 100;
};

// Ties a bonus to the might of the wearer, the one variable these tests watch.
class MightBonus : public AFloatModifier<Wearer, MightBonus> {
    FloatModifiableVariable& GetVariable(Wearer& wearer) const override { return wearer.might; }
};

// Adds its power to every float attribute and its level to every int one. Once it is golden, its power is a modifier
// too.
struct Relic : TestItem, virtual IItemWithAttribute, virtual IModifierProvider {
    Relic(float power, std::string_view rarity)
        : TestItem(TestDefinition("axe"), TestRarity(rarity), 1), power(power) {}

    bool TryGetAttributeValue(const Ref<IAttributeDefinitionOf<float>>&, float& value) override {
        value = power;
        return true;
    }
    bool TryGetAttributeValue(const Ref<IAttributeDefinitionOf<int>>&, int& value) override {
        value = Level();
        return true;
    }
    // Power and rarity are read at each call, so a new power counts only after somebody asks
    // again. The unique ID in the name keeps the bonuses of two golden relics apart, which lets
    // them add up.
    ModifierList GetCurrentModifiers() override {
        if (Rarity() != TestRarity("gold")) return {};
        return {MightBonus().GetCopy(Format("relic{0}", UniqueID()), power, nullptr, this)};
    }
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal; }

    float power;
    Signal<IModifierProvider&> modifiersUpdatedSignal;
};

// The doubled braces come out of Format as single ones, and only {0} is replaced, by the type
// name. The component that is returned has not linked to its set yet; that takes a call of
// RunFrames.
template <class T> Ref<T> AddProvider(TestEquipment& game) {
    const auto json = R"({{"components": [{{"$type": "{0}", "TargetEquipmentSet": "test/sets/body"}}]}})";
    return game.Build(Format(json, TypeOf<T>().Name()))->template GetComponent<T>();
}

TEST(InventoryEquipmentAttributesProvider, AddsWhatIsWornToTheBaseValue) {
    TestEquipment game;
    const auto provider = AddProvider<InventoryEquipmentAttributesProvider>(game);
    // The type of the argument picks the kind of attribute: 10.f asks for a float one and 3 for an
    // int one.
    const auto total = [&]<class T>(T baseValue) {
        T value{};
        const bool isFound = provider->TryGetTotalAttributeValue(New<PlainAttribute<T>>(baseValue), value);
        return std::pair(isFound, value);
    };
    // Before the link there is only the base value to give back, and the false result comes with a
    // warning.
    EXPECT_EQ(total(10.f), std::pair(false, 10.f));
    EXPECT_THAT(game.TakeWarnings(), testing::ElementsAre(testing::EndsWith("for target equipment set: body")));

    game.RunFrames();
    // The result tells whether the total differs from zero, not whether an item added to it: with
    // nothing worn, 0 gives false and 10 gives true.
    EXPECT_EQ(total(0.f), std::pair(false, 0.f));
    EXPECT_EQ(total(10.f), std::pair(true, 10.f));

    const auto first = New<Relic>(2.5f, "tin"), second = New<Relic>(1.5f, "tin");
    game.Equip("left", first);
    game.Equip("top", game.Give("cap"));
    game.Equip("right", second);
    // 2.5 + 1.5 = 4, and the cap adds nothing. With a base of -4 the sum is 0, which counts as not
    // found although two relics contribute. The int total is 3 plus one level from each relic, so
    // 5.
    EXPECT_EQ(total(0.f), std::pair(true, 4.f));
    EXPECT_EQ(total(-4.f), std::pair(false, 0.f));
    EXPECT_EQ(total(3), std::pair(true, 5));
}

TEST(InventoryEquipmentAttributesProvider, HearsOfAnItemForAsLongAsItIsWorn) {
    TestEquipment game;
    const auto axe = game.Give("axe"), stick = game.Give("stick");
    game.Equip("left", axe);
    const auto provider = AddProvider<InventoryEquipmentAttributesProvider>(game);
    // The listener shares ownership of the counter. Locals go in reverse order, so this one goes
    // before the game, and a late announcement must still find a number to raise.
    const auto changes = std::make_shared<int>();
    provider->OnAttributesChangedEvent().AddListener([changes] { ++*changes; });

    // Every step builds on the state the one before it left, so their order matters. Replacing
    // counts twice, once for the axe that leaves and once for the stick that comes.
    const std::tuple<const char*, std::function<void()>, int> steps[] = {
        {"linking", [&] { game.RunFrames(); }, 1},
        {"a change of what was worn before", [&] { axe->TryLevelUp(); }, 1},
        {"replacing", [&] { game.Equip("left", stick); }, 2},
        {"a change of what has left", [&] { axe->TryLevelUp(); }, 0},
        {"a change of what has come", [&] { stick->TryLevelUp(); }, 1},
        {"unlinking", [&] { game.Sets()->UnRegisterSetController(TestSet()); }, 1},
        {"a change after unlinking", [&] { stick->TryLevelUp(); }, 0},
    };
    for (const auto& [name, step, expected] : steps) {
        step();
        // The exchange sets the counter back to zero, so each step is judged by its own
        // announcements alone.
        EXPECT_EQ(std::exchange(*changes, 0), expected) << name;
    }
}

struct InventoryEquipmentModifiersProviderTest : testing::Test {
    InventoryEquipmentModifiersProviderTest() {
        resolver->AddReceiver(wearer);
        resolver->AddProvider(provider);
        game.RunFrames();
    }
    float Might() const { return wearer->might.CurrentValue(); }

    // Must stay the first member, since the initializer of provider already uses it.
    TestEquipment game;
    Ref<InventoryEquipmentModifiersProvider> provider = AddProvider<InventoryEquipmentModifiersProvider>(game);
    Ref<ModifierResolver> resolver = New<ModifierResolver>();
    Ref<Wearer> wearer = New<Wearer>();
};

// Starts from a might of 100. Only gold counts: 100 + 10 = 110, then 115 when the second relic
// turns gold, 105 when the first turns silver, and 100 when the last golden one is taken off.
TEST_F(InventoryEquipmentModifiersProviderTest, ABonusComesAndGoesWithTheRarityOfAWornItem) {
    const auto golden = New<Relic>(10.f, "gold"), plain = New<Relic>(5.f, "tin");
    game.Equip("top", game.Give("cap"));
    game.Equip("left", golden);
    game.Equip("right", plain);
    EXPECT_EQ(Might(), 110);
    plain->TrySetRarity(TestRarity("gold"));
    EXPECT_EQ(Might(), 115);
    golden->TrySetRarity(TestRarity("silver"));
    EXPECT_EQ(Might(), 105);
    game.Clear("right");
    EXPECT_EQ(Might(), 100);
}

TEST_F(InventoryEquipmentModifiersProviderTest, ABonusThatTheItemUpdatedItselfLeavesWithIt) {
    const auto relic = New<Relic>(10.f, "gold");
    game.Equip("left", relic);
    Ref<IModifierProvider> announced;
    provider->ModifiersUpdatedSignal().AddOnce([&](IModifierProvider& source) { announced = &source; });
    // Writing the field tells nobody, so the relic has to dispatch its signal by hand.
    relic->power = 20;
    relic->ModifiersUpdatedSignal().Dispatch(*relic);
    // The provider passes on the relic as the source, not itself. The new bonus takes the place of
    // the old one, so might is 100 + 20 and not 100 + 10 + 20.
    EXPECT_EQ(announced, relic);
    EXPECT_EQ(Might(), 120);

    game.Clear("left");
    EXPECT_EQ(Might(), 100);
    // An item that has been taken off can go on announcing, but its bonus must not come back.
    relic->ModifiersUpdatedSignal().Dispatch(*relic);
    EXPECT_EQ(Might(), 100);
}

} // namespace
} // namespace Qorv
