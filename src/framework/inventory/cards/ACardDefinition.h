#pragma once
// The base of the definitions of passive and equipped cards: what a card gives, what its levels cost, and from when on
// rewards offer it.

#include "framework/inventory/items/BaseItemDefinition.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"
#include "framework/inventory/stats/ItemModifierSource.h"

namespace Qorv {

class ICardItemInstance;
class LevelUpStackDefinition;

class ACardDefinition : public BaseItemDefinition, public virtual IItemDefinitionWithUnlock {
public:
    static void Describe(TypeBuilder<ACardDefinition>& type);

    // A card has a rarity of its own, which whoever makes it usually takes from here.
    const Ref<BaseRarityDefinition>& ItemRarity() const { return ItemRarity_; }
    const Ref<Qorv::LevelUpStackDefinition>& LevelUpStackDefinition() const { return LevelUpStackDefinition_; }
    Ref<ARequirement> UnlockRequirement() const override { return UnlockRequirement_; }
    bool DeleteOnZeroStack() const { return DeleteOnZeroStack_; }
    void DeleteOnZeroStack(bool isDeleted) { DeleteOnZeroStack_ = isDeleted; }

    // These lists begin with the modifier of the last preset. Of two equal modifiers, the later preset's counts.
    ModifierList GetCurrentModifiersFor(const Ref<ICardItemInstance>& card) const;
    ModifierList GetModifiersForNextLevel(const Ref<ICardItemInstance>& card,
                                          const Ref<IModifierProvider>& provider) const;
    ModifierList GetModifiersForLevel(const Ref<ICardItemInstance>& card, const Ref<IModifierProvider>& provider,
                                      int level) const;

private:
    template <class TPreset, class TryGetModifier> ModifierList CollectModifiers(TryGetModifier tryGetModifier) const;

    std::vector<ItemModifierSource> ModifierPresets_;
    Ref<BaseRarityDefinition> ItemRarity_;
    Ref<Qorv::LevelUpStackDefinition> LevelUpStackDefinition_;
    Ref<ARequirement> UnlockRequirement_;
    bool DeleteOnZeroStack_ = false;
};

} // namespace Qorv
