/*
 * Implements an equipment item that keeps its own rarity, level and equipped flag and takes
 * everything else from its definition. The setters store the value and then call UpdateState with
 * setDirty, so a change that bypasses them would miss that step. Level-ups and merge checks are
 * handed to services that are looked up at each call and may be absent. Modifiers, attributes and
 * attachments come out empty without a valid definition.
 */
#include "framework/heroequip/gear/ABaseHeroEquipItemInstance.h"

#include "framework/heroequip/gear/HeroEquipItemDefinition.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"

namespace Qorv {

template <class T> void ABaseHeroEquipItemInstance<T>::Describe(TypeBuilder<ABaseHeroEquipItemInstance>& type) {
    type.template Base<AItemInstance<T>>();
    type.template Implements<IBaseHeroEquipItemInstance>();
    type.Field("Rarity", &ABaseHeroEquipItemInstance::Rarity_).Saved("Rrt");
    type.Field("Level", &ABaseHeroEquipItemInstance::Level_).Saved("Lvl");
    type.Saved("Eqpd", &ABaseHeroEquipItemInstance::isEquipped_).OmitDefault();
}

template <class T> bool ABaseHeroEquipItemInstance<T>::IsValid() const {
    // The item type is tested before it is asked, as a definition may have none.
    return HasValidDefinition() && Rarity_.IsValid() && ItemType() && ItemType()->IsValid();
}

template <class T> void ABaseHeroEquipItemInstance<T>::Dispose() {
    AItemInstance<T>::Dispose();
    modifiersUpdatedSignal_.RemoveAllListeners();
}

template <class T> Ref<ABaseHeroEquipItemDefinition> ABaseHeroEquipItemInstance<T>::HeroEquipItemDefinition() const {
    return this->Definition();
}

template <class T> Ref<BaseItemTypeDefinition> ABaseHeroEquipItemInstance<T>::ItemType() const {
    return this->Definition() ? this->Definition()->Type() : nullptr;
}

template <class T> void ABaseHeroEquipItemInstance<T>::IsEquipped(bool isEquipped) {
    isEquipped_ = isEquipped;
    this->UpdateState(/*setDirty=*/true);
}

// A rarity of another kind is refused and leaves the item as it was. Setting the current rarity
// again still succeeds and updates the state.
template <class T> bool ABaseHeroEquipItemInstance<T>::TrySetRarity(const Ref<IRarityDefinition>& newRarity) {
    const auto rarity = newRarity.As<BaseHeroEquipRarityDefinition>();
    if (!rarity) return false;
    HeroEquipRarity(rarity);
    return true;
}

template <class T>
void ABaseHeroEquipItemInstance<T>::HeroEquipRarity(const Ref<BaseHeroEquipRarityDefinition>& rarity) {
    Rarity_ = rarity;
    this->UpdateState(/*setDirty=*/true);
}

// Both ends of the range are allowed: with a MaxLevel of 10, levels 1 and 10 pass while 0 and 11
// are refused.
template <class T> bool ABaseHeroEquipItemInstance<T>::TrySetLevel(int level) {
    if (level < 1 || level > MaxLevel()) return false;
    Level(level);
    return true;
}

// Checks no range, so a caller with an unchecked number should go through TrySetLevel.
template <class T> void ABaseHeroEquipItemInstance<T>::Level(int level) {
    Level_ = level;
    this->UpdateState(/*setDirty=*/true);
}

template <class T> bool ABaseHeroEquipItemInstance<T>::CanLevelUp() {
    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    return levels && levels->IsLevelUpAvailable(this);
}

// Without the level module this is false and the item stays as it is.
template <class T> bool ABaseHeroEquipItemInstance<T>::TryLevelUp() {
    const auto levels = AGame::Service<IHeroEquipItemLevelModule>();
    return levels && levels->TryLevelUp(this);
}

template <class T> bool ABaseHeroEquipItemInstance<T>::RefreshReadyToMergeState(const ItemList& mergeItems) {
    // Without the merge module the state is left alone, and the result is whatever the last
    // refresh or setter left behind.
    if (const auto merging = AGame::Service<IHeroEquipMergeModule>()) {
        const bool isReady = merging->CanCompleteMergeWith(this, mergeItems);
        ReadyForMergeState(isReady ? ReadyForMergeStates::Ready : ReadyForMergeStates::NotReady);
    }
    return IsReadyForMerge();
}

// The definition makes new copies at each call, so hold on to the list if the same modifier
// objects are needed again.
template <class T> ModifierList ABaseHeroEquipItemInstance<T>::GetCurrentModifiers() {
    return HasValidDefinition() ? this->Definition()->GetCurrentModifiersFor(this) : ModifierList();
}

template <class T>
bool ABaseHeroEquipItemInstance<T>::TryGetAttributeValue(const Ref<IAttributeDefinitionOf<float>>& attribute,
                                                         float& value) {
    return TrySumAttribute(attribute, value);
}

template <class T>
bool ABaseHeroEquipItemInstance<T>::TryGetAttributeValue(const Ref<IAttributeDefinitionOf<int>>& attribute,
                                                         int& value) {
    return TrySumAttribute(attribute, value);
}

// Adds up all presets of one attribute: 5 and 3 give 8. A total of 0 counts as not found, so 5 and
// -5 return false just like an attribute that no preset names.
template <class T>
template <class TValue>
bool ABaseHeroEquipItemInstance<T>::TrySumAttribute(const Ref<IAttributeDefinitionOf<TValue>>& attribute, TValue& sum) {
    // Set before the checks, so the caller reads 0 after a failure and not an old value.
    sum = 0;
    if (!attribute || !HasValidDefinition()) return false;
    for (const Ref<ABaseAttributePreset<>>& entry : this->Definition()->GetAttributes()) {
        // Null for a preset of the other number type, so a float query leaves int presets out.
        const auto preset = entry.As<ABaseAttributePreset<TValue>>();
        if (preset && preset->AttributeDefinition() == attribute) sum += preset->GetValue(this);
    }
    return sum != 0;
}

template <class T> AttachmentList ABaseHeroEquipItemInstance<T>::GetAttachments() const {
    return HasValidDefinition() ? this->Definition()->GetAttachments() : AttachmentList();
}

// The template bodies live in this source file, so other files can link only against the types
// instantiated here. A further definition type needs its own line.
template class ABaseHeroEquipItemInstance<HeroEquipItemDefinition>;

} // namespace Qorv
