/*
 * Declares the data of a card definition and gathers the modifiers that its presets yield for a
 * card. The three getters differ in the preset interface they ask for and the call they make on
 * it, while CollectModifiers does the walking, filtering and removal of duplicates for them.
 * Nothing is cached, so each call asks the presets anew.
 */
#include "framework/inventory/cards/ACardDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/inventory/cards/ICardItemInstance.h"
#include "framework/inventory/growth/LevelUpStackDefinition.h"

namespace Qorv {

void ACardDefinition::Describe(TypeBuilder<ACardDefinition>& type) {
    type.Base<BaseItemDefinition>();
    type.Field("ModifierPresets", &ACardDefinition::ModifierPresets_).Saved("Mods").Replace();
    type.Field("ItemRarity", &ACardDefinition::ItemRarity_).Required().Saved("iRar");
    type.Field("LevelUpStackDefinition", &ACardDefinition::LevelUpStackDefinition_).Required().Saved("LvlUpStk");
    type.Field("UnlockRequirement", &ACardDefinition::UnlockRequirement_).Saved("UnlockReq");
    type.Field("DeleteOnZeroStack", &ACardDefinition::DeleteOnZeroStack_).Saved("Del0Stk");
}

// A preset that implements only IItemModifierPreset counts here but is left out of both level
// queries, which ask for ILevelUpItemModifierPreset.
ModifierList ACardDefinition::GetCurrentModifiersFor(const Ref<ICardItemInstance>& card) const {
    return CollectModifiers<IItemModifierPreset>(
        [&](const auto& preset, auto& modifier) { return preset.TryGetModifierForItem(card, modifier); });
}

ModifierList ACardDefinition::GetModifiersForNextLevel(const Ref<ICardItemInstance>& card,
                                                       const Ref<IModifierProvider>& provider) const {
    return CollectModifiers<ILevelUpItemModifierPreset>([&](const auto& preset, auto& modifier) {
        return preset.TryGetModifierForNextLevelItem(card, provider, modifier);
    });
}

ModifierList ACardDefinition::GetModifiersForLevel(const Ref<ICardItemInstance>& card,
                                                   const Ref<IModifierProvider>& provider, int level) const {
    return CollectModifiers<ILevelUpItemModifierPreset>([&](const auto& preset, auto& modifier) {
        return preset.TryGetModifierForItemAtLevel(card, provider, level, modifier);
    });
}

// Being private and used only by the getters above, the template can be defined here instead of in
// the header.
template <class TPreset, class TryGetModifier>
ModifierList ACardDefinition::CollectModifiers(TryGetModifier tryGetModifier) const {
    ModifierList modifiers;
    // Going backwards puts later presets in the list first, so an earlier equal one finds its
    // place taken: power 10, speed 20, power 30 give 30, then 20.
    for (auto source = ModifierPresets_.rbegin(); source != ModifierPresets_.rend(); ++source) {
        const auto preset = source->Preset().template As<TPreset>();
        Ref<IModifier<>> modifier;
        if (!preset || !tryGetModifier(*preset, modifier)) continue;
        // The value plays no part: bonuses of 10 and 30 of the same modifier type are equal.
        const auto isEqual = [&](const auto& other) { return IModifier<>::TypeComparer()(modifier, other); };
        if (std::ranges::none_of(modifiers, isEqual)) modifiers.push_back(modifier);
    }
    return modifiers;
}

} // namespace Qorv
