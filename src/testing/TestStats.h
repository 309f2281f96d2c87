#pragma once
// Attributes, modifiers and an item that gives modifiers, for tests that run in a TestInventory.
//
//   const auto charm = MakeCharm({TestBonus("TestPowerBonus", "AdditivePercentage", 10, 2)});
//   charm->TryLevelUp();    // It gives 12 % more power now.

#include "framework/inventory/stats/AModifiedValueDefinitions.h"
#include "framework/inventory/stats/BaseAttributeDefinition.h"
#include "framework/inventory/stats/ILeveledModifierProvider.h"
#include "framework/inventory/stats/ItemModifierSource.h"
#include "testing/TestItems.h"

namespace Qorv {

// It is named by its ID, and writes a total as "=12".
template <class T> class TestAttribute : public BaseAttributeDefinition<T>, public virtual INameTextSource {
public:
    std::string NameText() const override { return this->UniqueID(); }
    std::string GetFormattedValue(T value) const override { return ToText(value); }
    std::string GetFormattedTotalValue(T value) const override { return "=" + ToText(value); }
};

// Defines the asset "test/attributes/ID", with these further fields. T is float or int.
template <class T> Ref<BaseAttributeDefinition<T>> DefineAttribute(std::string_view id, std::string_view fields = "");

// Whatever has these stats takes the three kinds of modifier below.
class TestStatsOwner {
public:
    virtual ~TestStatsOwner() = default;

    FloatModifiableVariable Power, Speed;
    IntModifiableVariable Lives;
};

class TestPowerBonus : public AFloatModifier<TestStatsOwner, TestPowerBonus> {
    FloatModifiableVariable& GetVariable(TestStatsOwner& owner) const override { return owner.Power; }
};
class TestSpeedBonus : public AFloatModifier<TestStatsOwner, TestSpeedBonus> {
    FloatModifiableVariable& GetVariable(TestStatsOwner& owner) const override { return owner.Speed; }
};
class TestLivesBonus : public AIntModifier<TestStatsOwner, TestLivesBonus> {
    IntModifiableVariable& GetVariable(TestStatsOwner& owner) const override { return owner.Lives; }
};

// It is described by its ID.
class TestModifierDefinition : public BaseModifierDefinition,
                               public virtual IDescriptionTextSource,
                               public virtual IHasNumberFormatter {
public:
    std::string Description() const override { return UniqueID(); }
    Ref<INumberFormatter> NumberFormatter() const override { return Formatter; }

    Ref<INumberFormatter> Formatter;
};

// Its pairs are "power", "lives" and "speed".
class TestScratchStats : public AModifiedValueDefinitions, public TestStatsOwner {
public:
    std::vector<ValueDefinition> GetModifiedValueDefinitionCouple() override;
};

// An item that gives the modifiers of its presets, and announces them whenever its level changes.
class TestCharm : public TestItem, public virtual ILeveledModifierProvider {
public:
    using TestItem::TestItem;

    bool TrySetLevel(int level) override;
    ModifierList GetCurrentModifiers() override;
    ModifierList GetModifiersForLevel(int level, const Ref<IModifierProvider>& overrideProvider) override;
    ModifierList GetModifiersForNextLevel(const Ref<IModifierProvider>& overrideProvider) override;
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }

    std::vector<Ref<ILevelUpItemModifierPreset>> Presets;

private:
    Signal<IModifierProvider&> modifiersUpdatedSignal_;
};

// The preset of a float modifier of that class and FloatModifierType, which grows evenly from level 1.
Ref<ILevelUpItemModifierPreset> TestBonus(std::string_view modifier, std::string_view type, float base,
                                          float increment);
Ref<TestCharm> MakeCharm(std::vector<Ref<ILevelUpItemModifierPreset>> presets, int level = 1);
// Defines the asset "test/scratch-stats".
Ref<TestScratchStats> DefineScratchStats();

} // namespace Qorv
