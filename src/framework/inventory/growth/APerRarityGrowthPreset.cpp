/*
 * Values an item by handing it on to another preset: the one listed for its rarity, or else the
 * default. The chosen preset gets the whole item, so it can use the level or even choose by rarity
 * again.
 */
#include "framework/inventory/growth/APerRarityGrowthPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/InventoryUtils.h"

namespace Qorv {

REGISTER_TYPE(IntPerRarityGrowthPreset);
REGISTER_TYPE(FloatPerRarityGrowthPreset);

template <class T> void APerRarityGrowthPreset<T>::RarityPreset::Describe(TypeBuilder<RarityPreset>& type) {
    type.Field("Rarity", &RarityPreset::Rarity_).Saved();
    type.Field("GrowthPreset", &RarityPreset::GrowthPreset_);
}

template <class T> void APerRarityGrowthPreset<T>::Describe(TypeBuilder<APerRarityGrowthPreset>& type) {
    type.template Base<AValueGrowthPreset<T>>();
    type.Field("DefaultGrowthPreset", &APerRarityGrowthPreset::DefaultGrowthPreset_);
    type.Field("RarityPresets", &APerRarityGrowthPreset::RarityPresets_).Saved("RarP");
}

template <class T> T APerRarityGrowthPreset<T>::GetValue(const Ref<IItemInstance>& item) const {
    const RarityPreset* own = nullptr;
    // A rarity that is listed without a preset counts as unlisted, so the default takes over
    // instead of a null being called.
    if (TryGetRarityPreset(InventoryUtils::GetRarity(item), own) && own->GrowthPreset())
        return own->GrowthPreset()->GetValue(item);
    return DefaultGrowthPreset_ ? DefaultGrowthPreset_->GetValue(item) : 0;
}

template <class T>
bool APerRarityGrowthPreset<T>::TryGetRarityPreset(const Ref<IRarityDefinition>& rarity,
                                                   const RarityPreset*& rarityPreset) const {
    // The pointer is null exactly when the result is false, which is why GetValue tests the result
    // before it uses own.
    rarityPreset = RarityEntry::Find(RarityPresets_, rarity);
    return rarityPreset != nullptr;
}

template class APerRarityGrowthPreset<int>;
template class APerRarityGrowthPreset<float>;

} // namespace Qorv
