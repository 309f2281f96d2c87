/*
 * Supplies what inventory tests need for stats: attributes, three kinds of bonus, a charm that
 * hands them out and a plain object that receives them. Most helpers write a small JSON asset
 * under a "test/" ID and load it back, so the types have to be registered under the names that the
 * JSON uses. A charm asks its presets for modifiers at a level, and signals its listeners after a
 * successful level change. The scratch stats pair their own variables with definitions that
 * DefineScratchStats creates first.
 */
#include "testing/TestStats.h"

namespace Qorv {
namespace {

class TestFloatAttribute : public TestAttribute<float> {};
class TestIntAttribute : public TestAttribute<int> {};

} // namespace

REGISTER_TYPE(TestFloatAttribute);
REGISTER_TYPE(TestIntAttribute);
REGISTER_TYPE(TestPowerBonus);
REGISTER_TYPE(TestSpeedBonus);
REGISTER_TYPE(TestLivesBonus);
REGISTER_TYPE(TestModifierDefinition);
REGISTER_TYPE(TestScratchStats);
REGISTER_TYPE_AS("TestCharm", TestCharm);

template <class T> Ref<BaseAttributeDefinition<T>> DefineAttribute(std::string_view id, std::string_view fields) {
    const std::string assetID = Format("test/attributes/{0}", id);
    // With T as int, the ID "armor" and no fields, this writes {"$type": "TestIntAttribute",
    // "UniqueID": "armor"}. The comma goes in only when there are fields, so callers pass them
    // without one in front.
    Assets::Define(assetID, Format(R"({{"$type": "Test{0}Attribute", "UniqueID": "{1}"{2}{3}}})",
                                   std::same_as<T, int> ? "Int" : "Float", id, fields.empty() ? "" : ", ", fields));
    return Assets::Load<BaseAttributeDefinition<T>>(assetID);
}

// The template's body is in this source file, so other files can link only against these two
// instantiations.
template Ref<BaseAttributeDefinition<float>> DefineAttribute(std::string_view, std::string_view);
template Ref<BaseAttributeDefinition<int>> DefineAttribute(std::string_view, std::string_view);

std::vector<ValueDefinition> TestScratchStats::GetModifiedValueDefinitionCouple() {
    const auto stat = [](const char* id) { return Assets::Load<BaseModifierDefinition>(Format("test/stats/{0}", id)); };
    // The pairs point at this object's own variables, so they must not outlive it. The definitions
    // are looked up by ID at the call.
    return {{&Power, stat("power")}, {&Lives, stat("lives")}, {&Speed, stat("speed")}};
}

bool TestCharm::TrySetLevel(int level) {
    // A refused level returns before the signal, so listeners don't hear of a change that didn't
    // happen.
    if (!TestItem::TrySetLevel(level)) return false;
    modifiersUpdatedSignal_.Dispatch(*this);
    return true;
}

ModifierList TestCharm::GetCurrentModifiers() {
    return GetModifiersForLevel(Level(), this);
}

ModifierList TestCharm::GetModifiersForLevel(int level, const Ref<IModifierProvider>& overrideProvider) {
    ModifierList modifiers;
    // A preset that has nothing for this level is left out, so the list can be shorter than
    // Presets but keeps their order.
    for (const auto& preset : Presets)
        if (Ref<IModifier<>> modifier; preset->TryGetModifierForItemAtLevel(this, overrideProvider, level, modifier))
            modifiers.push_back(modifier);
    return modifiers;
}

ModifierList TestCharm::GetModifiersForNextLevel(const Ref<IModifierProvider>& overrideProvider) {
    return GetModifiersForLevel(Level() + 1, overrideProvider);
}

Ref<ILevelUpItemModifierPreset> TestBonus(std::string_view modifier, std::string_view type, float base,
                                          float increment) {
    // The counter gives each call an asset ID of its own. Otherwise a second bonus would be
    // defined under the ID of the first.
    static int count = 0;
    const std::string assetID = Format("test/bonuses/{0}", ++count);
    Assets::Define(assetID, Format(R"({{"$type": "LevelUpItemFloatModifierSOPreset", "Preset": {{
        "Modifier": {{"$type": "{0}", "Type": "{1}"}}, "GrowthPreset": {{"$type": "LinearValueFloatGrowthPreset",
        "DefaultLevelGrowthPreset": {{"BaseValue": {2}, "LevelIncrement": {3}}}}}}}}})",
                                   modifier, type, base, increment));
    return Assets::Load<ItemModifierSOPreset<>>(assetID)->Preset().As<ILevelUpItemModifierPreset>();
}

Ref<TestCharm> MakeCharm(std::vector<Ref<ILevelUpItemModifierPreset>> presets, int level) {
    const auto charm = New<TestCharm>(TestDefinition("stick"), TestRarity("tin"), level);
    // The presets are put in after construction and without a signal, so a listener added later
    // has to ask for the current modifiers itself.
    charm->Presets = std::move(presets);
    return charm;
}

Ref<TestScratchStats> DefineScratchStats() {
    for (const char* id : {"power", "lives", "speed"})
        Assets::Define(Format("test/stats/{0}", id),
                       Format(R"({{"$type": "TestModifierDefinition", "UniqueID": "{0}"}})", id));
    Assets::Define("test/scratch-stats", R"({"$type": "TestScratchStats"})");
    return Assets::Load<TestScratchStats>("test/scratch-stats");
}

} // namespace Qorv
