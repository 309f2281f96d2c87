#pragma once
// An item modifier preset as an asset that several items share, and the field that takes such an asset or a preset in
// place.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/data/values/APresetSource.h"
#include "framework/inventory/stats/LevelUpItemModifierPreset.h"

namespace Qorv {

template <class TPreset = void> class ItemModifierSOPreset;

template <>
class ItemModifierSOPreset<void> : public SavedDefinition, public virtual IPresetSourceSO<IItemModifierPreset> {
public:
    static void Describe(TypeBuilder<ItemModifierSOPreset>& type);

    // False for an asset without a preset.
    bool TryGetModifierForItem(const Ref<IItemInstance>& item, Ref<IModifier<>>& modifier) const;
};

template <class TPreset> class ItemModifierSOPreset : public ItemModifierSOPreset<> {
public:
    static void Describe(TypeBuilder<ItemModifierSOPreset>& type) {
        type.template Base<ItemModifierSOPreset<>>();
        type.Field("Preset", &ItemModifierSOPreset::Preset_);
    }

    Ref<IItemModifierPreset> Preset() const override { return Preset_; }

private:
    Ref<TPreset> Preset_;
};

class LevelUpItemIntModifierSOPreset : public ItemModifierSOPreset<LevelUpItemIntModifierPreset> {};
class LevelUpItemFloatModifierSOPreset : public ItemModifierSOPreset<LevelUpItemFloatModifierPreset> {};

using ItemModifierSource = APresetSource<IItemModifierPreset, AItemModifierPreset, ItemModifierSOPreset<>>;

} // namespace Qorv
