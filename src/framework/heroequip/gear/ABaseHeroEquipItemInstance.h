#pragma once
// The base of the pieces of hero equipment. It holds the rarity and the level, and leaves the rules for raising them to
// the level module and the merge module. The source file instantiates it for each class of definition.

#include "framework/heroequip/gear/BaseHeroEquipRarityDefinition.h"
#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/inventory/items/AItemInstance.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"

namespace Qorv {

template <class TDefinition>
class ABaseHeroEquipItemInstance : public AItemInstance<TDefinition>, public virtual IBaseHeroEquipItemInstance {
public:
    static void Describe(TypeBuilder<ABaseHeroEquipItemInstance>& type);

    bool IsValid() const override;
    void Dispose() override;

    Ref<ABaseHeroEquipItemDefinition> HeroEquipItemDefinition() const override;
    Ref<IItemTypeDefinition> Type() const override { return ItemType(); }
    Ref<BaseItemTypeDefinition> ItemType() const;

    bool IsEquipped() const override { return isEquipped_; }
    void IsEquipped(bool isEquipped) override;

    Ref<IRarityDefinition> Rarity() const override { return Rarity_.Stored(); }
    const Ref<BaseHeroEquipRarityDefinition>& HeroEquipRarity() const { return Rarity_.Get(); }
    void HeroEquipRarity(const Ref<BaseHeroEquipRarityDefinition>& rarity);
    // The level stays, also one above the new rarity's maximum.
    bool TrySetRarity(const Ref<IRarityDefinition>& newRarity) override;

    // A damaged save may hold one below the first, for which nothing has a price.
    int Level() const override { return std::max(Level_, 1); }
    void Level(int level);
    int MaxLevel() const override { return HeroEquipRarity() ? HeroEquipRarity()->MaxItemLevel() : 0; }
    bool TrySetLevel(int level) override;
    bool CanLevelUp() override;
    bool TryLevelUp() override;

    ReadyForMergeStates ReadyForMergeState() const override { return readyForMergeState_; }
    void ReadyForMergeState(ReadyForMergeStates state) override { readyForMergeState_ = state; }
    bool RefreshReadyToMergeState(const ItemList& mergeItems) override;

    ModifierList GetCurrentModifiers() override;
    // The item never dispatches this. Its change signal tells when its modifiers may be others.
    Signal<IModifierProvider&>& ModifiersUpdatedSignal() override { return modifiersUpdatedSignal_; }
    bool TryGetAttributeValue(const Ref<IAttributeDefinitionOf<float>>& attribute, float& value) override;
    bool TryGetAttributeValue(const Ref<IAttributeDefinitionOf<int>>& attribute, int& value) override;
    AttachmentList GetAttachments() const override;

protected:
    ABaseHeroEquipItemInstance() = default;
    ABaseHeroEquipItemInstance(const Ref<TDefinition>& definition, const Ref<BaseHeroEquipRarityDefinition>& rarity,
                               int level)
        : AItemInstance<TDefinition>(definition), Rarity_(rarity), Level_(level) {}
    // A copy has the same definition, rarity and level, and nothing else.
    ABaseHeroEquipItemInstance(const ABaseHeroEquipItemInstance& other)
        : AItemInstance<TDefinition>(other), Rarity_(other.Rarity_), Level_(other.Level_) {}

private:
    bool HasValidDefinition() const { return AItemInstance<TDefinition>::IsValid(); }
    template <class TValue> bool TrySumAttribute(const Ref<IAttributeDefinitionOf<TValue>>& attribute, TValue& sum);

    SavedDefinitionRef<BaseHeroEquipRarityDefinition, BaseRarityDefinition> Rarity_;
    int Level_ = 1;
    bool isEquipped_ = false;
    Signal<IModifierProvider&> modifiersUpdatedSignal_;
    ReadyForMergeStates readyForMergeState_ = ReadyForMergeStates::Unknown;
};

} // namespace Qorv
