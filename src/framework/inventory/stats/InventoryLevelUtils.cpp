/*
 * Reads an item's bonuses by letting a set of stat definitions compute them. TryOut() attaches one
 * modifier provider to the definitions' resolver, reads each float variable and clears the
 * resolver again. GetModifierValuesForItem() does this once for the item as it is and once for a
 * provider that previews its next level, then joins both lists by index. The definitions are
 * shared working space, so two runs on the same object must not overlap.
 */
#include "framework/inventory/stats/InventoryLevelUtils.h"

#include "engine/base/Finally.h"
#include "framework/inventory/items/BaseItemDefinition.h"
#include "framework/inventory/stats/AModifiedValueDefinitions.h"
#include "framework/inventory/stats/NextLevelUpModifierProvider.h"
#include "framework/modifiers/ModifiableVariables.h"
#include "framework/modifiers/ModifierResolver.h"
#include "framework/utils/numbers/INumberFormatter.h"

namespace Qorv::InventoryLevelUtils {
namespace {

// The entries have only their current values.
std::vector<ModifierValueEntry> TryOut(AModifiedValueDefinitions& definitions, const Ref<IModifierProvider>& provider) {
    ModifierResolver& resolver = definitions.Resolver();
    // Runs once the values are read, and on an exception too, so that the next run starts without
    // bonuses. It clears the whole resolver, not just this provider.
    const Finally clear([&] { resolver.ClearProviders(); });
    resolver.AddProvider(provider);

    std::vector<ModifierValueEntry> entries;
    // Variables that aren't floats are skipped in both runs alike, so the same index means the
    // same stat in both lists.
    for (const ValueDefinition& pair : definitions.GetModifiedValueDefinitionCouple())
        if (const auto variable = pair.ModifiableVariable().As<FloatModifiableVariable>())
            entries.emplace_back(pair.ModifierDefinition(), variable->GetAddedPercentage(), variable->GetFlatValue());
    return entries;
}

} // namespace

std::vector<ModifierValueEntry> GetModifierValuesForItem(const Ref<AModifiedValueDefinitions>& definitions,
                                                         const Ref<IItemInstance>& item) {
    const auto provider = item.As<ILeveledModifierProvider>();
    if (!definitions || !provider) return {};

    std::vector<ModifierValueEntry> entries = TryOut(*definitions, provider);
    const std::vector<ModifierValueEntry> next = TryOut(*definitions, New<NextLevelUpModifierProvider>(provider));
    for (std::size_t index = 0; index < entries.size(); ++index) {
        // This is the full value at the next level, not the step: 10% now and 12% next are stored
        // as 10 and 12.
        entries[index].LevelUpPercentageValue = next[index].CurrentPercentageValue;
        entries[index].LevelUpFlatValue = next[index].CurrentFlatValue;
    }
    return entries;
}

void WriteStrengthIntoDescription(const Ref<AModifiedValueDefinitions>& definitions, const Ref<IItemInstance>& item) {
    const auto entries = GetModifierValuesForItem(definitions, item);
    const auto strength = std::ranges::find_if(entries, [](const auto& entry) { return entry.CurrentFlatValue > 0; });
    if (strength == entries.end()) return;

    // There is an entry, so neither the item nor the definitions can be null from here on.
    const auto definition = item->BaseDefinition().As<BaseItemDefinition>();
    const auto stat = strength->ModifierDefinition().As<IHasNumberFormatter>();
    if (!definition || !stat || !stat->NumberFormatter()) return;
    const std::string number = stat->NumberFormatter()->FormatValue(strength->CurrentFlatValue);
    definition->DescriptionLocalized().Variables().Set("STAT", number);
}

} // namespace Qorv::InventoryLevelUtils
