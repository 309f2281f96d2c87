/*
 * Describes an equipment definition to reflection and works out which modifiers an item has at its
 * rarity. It walks the rarity presets backwards, passes over those above the item's rarity, and
 * collects copies of the modifiers in the others. Where two modifiers are twins under
 * TypeComparer, the first one met stays, so later presets win over earlier ones.
 */
#include "framework/heroequip/gear/ABaseHeroEquipItemDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/gear/RarityUnlockPreset.h"
#include "framework/heroequip/merging/MergePatternSetDefinition.h"
#include "framework/inventory/growth/LevelUpCurrencyDefinition.h"

namespace Qorv {

REGISTER_TYPE(ABaseHeroEquipItemDefinition);

void ABaseHeroEquipItemDefinition::Describe(TypeBuilder<ABaseHeroEquipItemDefinition>& type) {
    using Self = ABaseHeroEquipItemDefinition;
    type.Base<BaseItemDefinition>();
    type.Field("Type", &Self::Type_).Saved();
    type.Field("StartingRarity", &Self::StartingRarity_).Saved("RarityMin");
    type.Field("DefaultModifierConstraint", &Self::DefaultModifierConstraint_);
    type.Field("Attributes", &Self::Attributes_).Saved("Attrs").Replace();
    type.Field("Attachments", &Self::Attachments_);
    type.Field("CustomMergePatternSet", &Self::CustomMergePatternSet_);
    type.Field("CustomLevelUpCurrencyDefinition", &Self::CustomLevelUpCurrencyDefinition_);
}

// The item must not be null, since its rarity is read for the comparison.
ModifierList ABaseHeroEquipItemDefinition::GetCurrentModifiersFor(const HeroEquipItemRef& item) const {
    ModifierList granted;
    const auto& presets = RarityUnlockPresets();
    for (auto position = presets.rbegin(); position != presets.rend(); ++position) {
        const Ref<ARarityUnlockPreset>& preset = *position;
        // Remote data may bring a preset without a rarity.
        const auto rarity = preset ? preset->UnlockRarity() : nullptr;
        // The null test has to come first, because the id below needs a rarity.
        if (!rarity || rarity > item->Rarity()) continue;

        // With the ids "Axe" and "Rare" this gives "It_Axe_Rare", shared by all modifiers of the
        // preset.
        const std::string id = Format("It_{0}_{1}", UniqueID(), rarity->UniqueID());
        for (const Ref<AModifier<>>& modifier : preset->Modifiers()) {
            if (!modifier) continue;
            const auto copy = modifier->GetCopy(id, DefaultModifierConstraint_, item);
            const auto isTwin = [&](const Ref<IModifier<>>& other) { return IModifier<>::TypeComparer()(copy, other); };
            // If the first and the third preset hold twins and both are unlocked, the third's copy
            // is already in the list and the first's is dropped.
            if (std::ranges::none_of(granted, isTwin)) granted.push_back(copy);
        }
    }
    return granted;
}

} // namespace Qorv
