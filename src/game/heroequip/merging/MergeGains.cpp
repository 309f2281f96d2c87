/*
 * Compares a piece before and after a merge and writes the difference into displays handed in by
 * the caller. It keeps no state, so each call sets the rows or the ability anew.
 */
#include "game/heroequip/merging/MergeGains.h"

#include "engine/text/TextBinder.h"
#include "framework/heroequip/gear/ABaseHeroEquipItemDefinition.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"
#include "framework/inventory/stats/ABaseAttributePreset.h"
#include "framework/inventory/stats/AttributeUpgradeDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities::MergeGains {
namespace {

Ref<RarityUnlockPreset> AbilityUnlockedBy(const IBaseHeroEquipItemInstance& piece) {
    // The rarity must be equal, not just reached, so a bonus unlocked at a lower rarity is not
    // shown as new. The first match ends the search.
    for (const Ref<ARarityUnlockPreset>& preset : piece.HeroEquipItemDefinition()->GetAllModifierPresets())
        if (preset && preset->UnlockRarity() == piece.Rarity()) return preset.As<RarityUnlockPreset>();
    return nullptr;
}

} // namespace

void ShowAttributes(const std::vector<Ref<AttributeUpgradeDisplay>>& rows, const HeroEquipItemRef& before,
                    const HeroEquipItemRef& after) {
    const auto& presets = before->HeroEquipItemDefinition()->GetAttributes();
    for (std::size_t index = 0; index < rows.size(); ++index) {
        if (!rows[index]) continue;
        // Rows beyond the attributes get no preset and are hidden: with 4 rows and 2 attributes,
        // rows 2 and 3 go.
        const Ref<IAttributePreset> preset = index < presets.size() ? presets[index] : nullptr;
        const bool changes = preset && preset->IsNonZeroDifference(before, after);
        rows[index]->GetObject().SetActive(changes);
        if (changes)
            rows[index]->SetAttribute(preset, before, after);
        else
            rows[index]->SetAttribute(preset, after);
    }
}

void ShowNewAbility(const Ref<AToggleableBehaviour>& toggle, const Ref<TextBinder>& text,
                    const IBaseHeroEquipItemInstance& after) {
    const Ref<RarityUnlockPreset> ability = AbilityUnlockedBy(after);
    if (toggle) toggle->State(ability != nullptr);
    // Without an ability the old text stays, so it is the toggle that has to hide it.
    if (ability && text) text->StringReference(ability->GetDescriptionLocalized());
}

} // namespace Entities::MergeGains
