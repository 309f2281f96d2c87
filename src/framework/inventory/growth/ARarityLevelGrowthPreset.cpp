/*
 * Turns an item into a rarity and a level and feeds them to a formula that subclasses supply. The
 * calls that take an item end in GetValue(rarity, level), which picks the parameters. The Try
 * calls also make sure that the item has a level.
 */
#include "framework/inventory/growth/ARarityLevelGrowthPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/inventory/rarities/InventoryUtils.h"

namespace Qorv {

template <class T> void ARarityLevelGrowthPreset<T>::RarityPreset::Describe(TypeBuilder<RarityPreset>& type) {
    type.template Base<BaseLevelGrowthPreset>();
    type.Field("Rarity", &RarityPreset::Rarity_).Saved();
}

template <class T> void ARarityLevelGrowthPreset<T>::Describe(TypeBuilder<ARarityLevelGrowthPreset>& type) {
    type.template Base<ALevelGrowthPreset<T>>();
    type.Field("RarityPresets", &ARarityLevelGrowthPreset::RarityPresets_).Saved("RarP");
}

template <class T> T ARarityLevelGrowthPreset<T>::GetValue(const Ref<IItemInstance>& item) const {
    return GetValue(InventoryUtils::GetRarity(item), InventoryUtils::GetLevel(item));
}

// Unlike TryGetNextLevelValue, this doesn't check for a level: an item without one counts as level
// 0 and gets the value for level 1.
template <class T> T ARarityLevelGrowthPreset<T>::GetNextValue(const Ref<IItemInstance>& item) const {
    return GetValue(InventoryUtils::GetRarity(item), InventoryUtils::GetLevel(item) + 1);
}

template <class T>
bool ARarityLevelGrowthPreset<T>::TryGetNextLevelValue(const Ref<IItemInstance>& item, T& value) const {
    return TryGetValueForLevel(item, InventoryUtils::GetLevel(item) + 1, value);
}

template <class T>
bool ARarityLevelGrowthPreset<T>::TryGetValueForLevel(const Ref<IItemInstance>& item, int level, T& value) const {
    const bool hasLevel = item.Is<IItemWithLevel>();
    // The value is set on failure too, so callers never read a stale number.
    value = hasLevel ? GetValue(InventoryUtils::GetRarity(item), level) : 0;
    return hasLevel;
}

template <class T> T ARarityLevelGrowthPreset<T>::GetValue(const Ref<IRarityDefinition>& rarity, int level) const {
    // The type of *own selects the overload for RarityPreset, so a subclass can treat a rarity's
    // own parameters differently from the default ones, which go to the inherited overload.
    if (const RarityPreset* own = nullptr; TryGetRarityPreset(rarity, own)) return GetValue(*own, level);
    return GetValue(this->DefaultLevelGrowthPreset_, level);
}

template <class T>
bool ARarityLevelGrowthPreset<T>::TryGetRarityPreset(const Ref<IRarityDefinition>& rarity,
                                                     const RarityPreset*& rarityPreset) const {
    rarityPreset = RarityEntry::Find(RarityPresets_, rarity);
    return rarityPreset != nullptr;
}

template class ARarityLevelGrowthPreset<int>;
template class ARarityLevelGrowthPreset<float>;

} // namespace Qorv
