/*
 * Tests the path from modifiers to changed variables, at each layer: single variables, the
 * manager, a resolver, arithmetic steps, sets of modifiers and templates loaded from JSON. An
 * Archer is the receiver and a Bow the provider whose modifiers depend on its level. Changing a
 * Bow's level does nothing until its signal is dispatched, so the tests do both. Expected values
 * are written as exact numbers or as text that joins several variables, so one comparison covers
 * them together.
 */
#include "framework/modifiers/ModifierManager.h"

#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/modifiers/ModifierTemplates.h"
#include "framework/modifiers/SimpleModifierProvider.h"
#include "framework/modifiers/SimpleModifiers.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

#include <unordered_set>

namespace Qorv {
namespace {

using enum FloatModifierType;

// Starts with reach 100, one arrow and not hidden, the base of the expected values below. The list
// holds pointers to the archer's own fields, so it is valid just as long as the archer.
struct Archer : Object, virtual IModifierReceiver {
    ModifiableVariableList GetAllModifiableVariables() override { return {&reach, &arrows, &isHidden}; }

    FloatModifiableVariable reach = 100;
    IntModifiableVariable arrows = 1;
    BoolModifiableVariable isHidden;
};

// Differs from Archer in type alone, which is what ElitesOnly looks at.
struct EliteArcher : Archer {};

// The modifier kinds here add just the choice of variable; value, ID, constraint and provider are
// handled by their bases.
class ReachBonus : public AFloatModifier<Archer, ReachBonus> {
    FloatModifiableVariable& GetVariable(Archer& archer) const override { return archer.reach; }
};

class ArrowBonus : public AIntModifier<Archer, ArrowBonus> {
    IntModifiableVariable& GetVariable(Archer& archer) const override { return archer.arrows; }
};

class Camouflage : public ABoolModifier<Archer, Camouflage> {
    BoolModifiableVariable& GetVariable(Archer& archer) const override { return archer.isHidden; }
};

// The cast gives null for a plain Archer, which becomes false, so the modifier is skipped for it.
struct ElitesOnly : NoneModifierApplyConstraint {
    bool CanApplyTo(IModifierReceiver& receiver) const override { return dynamic_cast<EliteArcher*>(&receiver); }
};

// Builds its modifiers anew from the present level at each call. Level 3 gives 30 reach to any
// archer and 3 arrows to elites. It names itself as provider, so that the modifiers can be traced
// back to it.
struct Bow : SimpleModifierProvider {
    ModifierList GetCurrentModifiers() override {
        return {ReachBonus().GetCopy("bow", 10.f * level, nullptr, this),
                ArrowBonus().GetCopy("bow", level, New<ElitesOnly>(), this)};
    }

    int level = 1;
};

// The fields are interfaces, so the asset picks the concrete template through "$type".
struct Quiver : DataAsset {
    static void Describe(TypeBuilder<Quiver>& type) {
        type.Base<DataAsset>();
        type.Field("Reach", &Quiver::reach);
        type.Field("Arrows", &Quiver::arrows);
    }

    Ref<ILevelableModifierTemplate> reach;
    Ref<ISimpleModifierTemplate> arrows;
};

// The JSON below names these types by the text registered here, template argument included.
REGISTER_TYPE(Quiver);
REGISTER_TYPE(ReachBonus);
REGISTER_TYPE(FloatLevelableModifierTemplate<ReachBonus>);
REGISTER_TYPE(IntSimpleModifierTemplate<ArrowBonus>);

// Flat values join the base first, the two additive kinds are then summed, and multipliers come
// last: (100 + 10) * (1 + 0.25 + 0.25) * 2 = 330. The second "a" replaces the 3 with 2 instead of
// multiplying by both.
TEST(ModifiableVariables, RecordsCombineByTheirTypesAndReplaceByID) {
    FloatModifiableVariable damage = 100;
    int refreshes = 0;
    damage.ValueChanged().AddListener([&] { ++refreshes; });
    damage.SetModifier("a", 3, Multiplier);
    damage.SetModifier("b", 25, AdditivePercentage);
    damage.SetModifier("c", 0.25f, AdditiveFraction);
    damage.SetModifier("d", 10, Flat);
    damage.SetModifier("a", 2, Multiplier);
    damage.RemoveModifier("nobody's");
    // The five SetModifier calls each refresh once; removing an unknown ID doesn't refresh.
    EXPECT_EQ(refreshes, 5);
    EXPECT_EQ(damage.CurrentValue(), 330);
    EXPECT_EQ(damage.GetAddedPercentage(), 50);
    EXPECT_EQ(damage.GetFlatValue(), 110);
    // A preview adds to the stored records even when the ID matches: the flat part becomes 10 +
    // 10, and 120 * 1.5 * 2 = 360. The ArrowBonus contributes nothing, and the next line shows
    // that the variable itself hasn't changed.
    EXPECT_EQ(damage.GetValueWith({ReachBonus().GetCopy("d", 10.f, nullptr, nullptr), New<ArrowBonus>()}), 360);
    EXPECT_EQ(damage.CurrentValue(), 330);
}

TEST(ModifiableVariables, AFailedRefreshKeepsTheOldValueUntilTheRecordIsRemoved) {
    IntModifiableVariable count;
    count.SetModifier("a", INT32_MAX);
    EXPECT_EQ(count.CurrentValue(), INT32_MAX);
    // The sum is one more than an int can hold. The record "b" stays in spite of the exception,
    // which is why removing "a" leaves 1 and not 0.
    EXPECT_THROW(count.SetModifier("b", 1), OverflowException);
    EXPECT_EQ(count.CurrentValue(), INT32_MAX);
    count.RemoveModifier("a");
    EXPECT_EQ(count.CurrentValue(), 1);
}

TEST(ModifierManager, KeepsReceiversInStepWithProvidersWhicheverCameFirst) {
    TestGame game;
    Instantiate(Assets::Load<SceneObject>("services/modifier-manager"));
    const Ref<ModifierManager> manager = AGame::Service<ModifierManager>();
    const auto plain = New<Archer>();
    const auto elite = New<EliteArcher>();
    const auto bow = New<Bow>();
    const auto stats = [&] {
        return Format("{0}/{1} {2}/{3}", plain->reach.CurrentValue(), plain->arrows.CurrentValue(),
                      elite->reach.CurrentValue(), elite->arrows.CurrentValue());
    };

    manager->AddReceiver(plain);
    manager->AddReceiver(New<Archer>()); // Gone at once, without taking its leave.
    manager->AddProvider(bow);
    manager->AddReceiver(elite);
    // Both get 10 reach, one added before the bow and one after it. The bow's arrow reaches just
    // the elite, 1 + 1 = 2.
    EXPECT_EQ(stats(), "110/1 110/2");

    bow->level = 3;
    // The new level counts from this dispatch on. The old records are replaced and not added to,
    // so reach is 100 + 30 and not 100 + 10 + 30.
    bow->ModifiersUpdatedSignal().Dispatch(*bow);
    EXPECT_EQ(stats(), "130/1 130/4");

    manager->RemoveReceiver(plain);
    EXPECT_EQ(stats(), "100/1 130/4");

    // A record that came from no provider has to survive the removal of the bow, hence 105 at the
    // end. The dispatch after the removal checks that the manager has stopped listening, and the
    // late AddReceiver that the bow's modifiers are forgotten.
    elite->reach.SetModifier("own", 5, Flat);
    manager->RemoveProvider(bow);
    bow->ModifiersUpdatedSignal().Dispatch(*bow);
    manager->AddReceiver(plain);
    EXPECT_EQ(stats(), "100/1 105/1");
}

TEST(ModifierResolver, LeavesNothingBehindOnItsReceiver) {
    Archer archer;
    archer.isHidden.SetModifier("noisy", false);
    Bow bow;
    SimpleModifierProvider cloak;
    // The modifier names the cloak as its provider, so the cloak must exist before its list can be
    // built; hence the assignment after an empty construction.
    cloak = SimpleModifierProvider({Camouflage().GetCopy("cloak", true, nullptr, &cloak)});
    ModifierResolver resolver;
    resolver.AddProvider(&bow);
    resolver.AddProvider(&cloak);
    resolver.AddReceiver(&archer);
    // The cloak's true prevails over the "noisy" record's false while it is applied.
    EXPECT_EQ(archer.reach.ValueToString() + archer.isHidden.ValueToString(), "110.0True");

    resolver.Dispose();
    // A resolver that still listened would put the bow's reach back here.
    bow.ModifiersUpdatedSignal().Dispatch(bow);
    EXPECT_EQ(archer.reach.ValueToString() + archer.isHidden.ValueToString(), "100.0False");
}

// Added out of order, the steps run by priority 0, 1, 3, 4: 5 * 4 = 20, 20 + 4 = 24, 24 / 4 = 6, 6
// - 4 = 2. A step whose modification was never set throws.
TEST(SimpleModifiers, ApplyFromTheLowestPriorityUp) {
    using enum ModificationType;
    PriorityList<Ref<IFixed64SimpleModifier>> steps;
    for (const auto& [priority, modification] :
         {std::pair{3, Division}, {1, Addition}, {4, Subtraction}, {0, Multiplication}}) {
        const auto step = New<Fixed64SimpleModifier>();
        step->ItemPriority(priority);
        step->Modification = modification;
        step->Value = Fixed64(4);
        steps.Add(step);
    }
    Fixed64 value(5);
    for (const auto& step : steps)
        value = step->ApplyModification(value);
    EXPECT_EQ(value.ToString(), "2");
    EXPECT_THROW(FloatSimpleModifier().ApplyModification(1), ArgumentOutOfRangeException);
}

// The first two differ in value and in constraint instance but count as one, since neither is
// compared. The others differ in constraint, ID or kind, which leaves four.
TEST(Modifiers, ASetKeepsOneOfEachKindIDAndConstraint) {
    const std::unordered_set<Ref<IModifier<>>, IModifier<>::TypeComparer, IModifier<>::TypeComparer> distinct{
        ReachBonus().GetCopy("a", New<ElitesOnly>(), nullptr),
        ReachBonus().GetCopy("a", 2.f, New<ElitesOnly>(), nullptr), ReachBonus().GetCopy("a", nullptr, nullptr),
        ReachBonus().GetCopy("b", nullptr, nullptr), ArrowBonus().GetCopy("a", nullptr, nullptr)};
    EXPECT_EQ(distinct.size(), 4u);
}

// The rows are out of order on purpose, so the totals also check the sorting. Levels 1 to 4 add 10
// each and later ones 20: level 5 gives 40 + 20 and level 7 gives 40 + 60.
TEST(ModifierTemplates, BuildModifiersAndFillTextsByLevel) {
    TestWorld world;
    Assets::Define("quiver", R"({"$type": "Quiver",
        "Arrows": {"$type": "IntSimpleModifierTemplate<ArrowBonus>", "Value": 2, "Constraint": {"$type": "NoneModifierApplyConstraint"}},
        "Reach": {"$type": "FloatLevelableModifierTemplate<ReachBonus>", "Type": "Multiplier",
            "LevelData": [{"Level": 5, "Increment": 20}, {"Level": 2, "Increment": 10}],
            "Localizers": [{"ParamName": "NOW", "Localizer": {"$type": "TotalLevelableModifierLocalizer"}},
                           {"ParamName": "OPEN"},
                           {"ParamName": "STEP", "Localizer": {"$type": "IncrementLevelableModifierLocalizer"}},
                           {"ParamName": "MAX", "Localizer": {"$type": "ExplicitLevelLevelableModifierLocalizer", "Level": 7}}]}})");
    const auto quiver = Assets::Load<Quiver>("quiver");
    for (const auto& [level, total] : {std::pair{-1, 0}, {0, 0}, {1, 10}, {4, 40}, {5, 60}, {7, 100}})
        EXPECT_EQ(quiver->reach->GetLevelValue<int>(level), total) << level;

    const LocalizedString text;
    quiver->reach->PopulateParams(text, 4);
    // OPEN has no localizer, so its placeholder stays. MAX is fixed at level 7 and ignores the 4
    // passed in.
    EXPECT_EQ(text.Variables().Fill("{NOW} {OPEN} {STEP} {MAX}"), "40 {OPEN} 10 100");

    Archer archer;
    // The extra GetCopy checks that a copy keeps value and type: level 1 gives 10 as a Multiplier,
    // so 100 becomes 1000.
    ModifierExtensions::ApplyModifiers({&archer}, {quiver->reach->GetModifier("q", 1, nullptr, nullptr)->GetCopy(),
                                                   quiver->arrows->GetModifier("q", nullptr, nullptr)});
    EXPECT_EQ(archer.reach.CurrentValue(), 1000);
    EXPECT_EQ(archer.arrows.CurrentValue(), 3);
    EXPECT_EQ(quiver->arrows->ID(), "ArrowBonus_None");

    // The saved names differ from the asset's. One row of 0.5 replaces both old rows, so level 7
    // gives 7 * 0.5.
    JsonSerializer().Populate(R"({"levelData": [{"level": 1, "increment": 0.5}]})", quiver->reach);
    EXPECT_EQ(quiver->reach->GetLevelValue<float>(7), 3.5f);
}

} // namespace
} // namespace Qorv
