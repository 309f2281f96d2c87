#pragma once
// The asset of one kind of hero equipment: the slot that it fits, what it gives, and how it looks when it is worn.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/inventory/items/BaseItemDefinition.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"
#include "framework/inventory/stats/ABaseAttributePreset.h"

namespace Qorv {

class ARarityUnlockPreset;
class BaseHeroEquipRarityDefinition;
class BaseRarityDefinition;
class LevelUpCurrencyDefinition;
class MergePatternSetDefinition;

class ABaseHeroEquipItemDefinition : public BaseItemDefinition {
public:
    static void Describe(TypeBuilder<ABaseHeroEquipItemDefinition>& type);

    const Ref<BaseItemTypeDefinition>& Type() const { return Type_; }
    // Rewards don't draw the item at a lower rarity. None stands for the lowest.
    const Ref<BaseRarityDefinition>& StartingRarity() const { return StartingRarity_; }
    // None leaves each modifier its own constraint.
    const Ref<AModifierApplyConstraint>& DefaultModifierConstraint() const { return DefaultModifierConstraint_; }
    const std::vector<Ref<ABaseAttributePreset<>>>& GetAttributes() const { return Attributes_; }
    const AttachmentList& GetAttachments() const { return Attachments_; }

    virtual const std::vector<Ref<ARarityUnlockPreset>>& RarityUnlockPresets() const = 0;
    const std::vector<Ref<ARarityUnlockPreset>>& GetAllModifierPresets() const { return RarityUnlockPresets(); }
    // Copies of the modifiers that the item's rarity has unlocked, those of the last preset first.
    ModifierList GetCurrentModifiersFor(const HeroEquipItemRef& item) const;

    // For none, the merge module and the level module use their own.
    virtual const Ref<MergePatternSetDefinition>& CustomMergePatternSet() const { return CustomMergePatternSet_; }
    virtual const Ref<LevelUpCurrencyDefinition>& CustomLevelUpCurrencyDefinition() const {
        return CustomLevelUpCurrencyDefinition_;
    }

    virtual HeroEquipItemRef GenerateItemInstance(const Ref<BaseHeroEquipRarityDefinition>& rarity, int level) = 0;

private:
    Ref<BaseItemTypeDefinition> Type_;
    Ref<BaseRarityDefinition> StartingRarity_;
    Ref<AModifierApplyConstraint> DefaultModifierConstraint_;
    std::vector<Ref<ABaseAttributePreset<>>> Attributes_;
    AttachmentList Attachments_;
    Ref<MergePatternSetDefinition> CustomMergePatternSet_;
    Ref<LevelUpCurrencyDefinition> CustomLevelUpCurrencyDefinition_;
};

} // namespace Qorv
