#pragma once
// A modifier that grows with its item: a copy of a template, with its value from a growth preset. Without a template
// there is no modifier. All copies for one item have the same ID, so a stat takes only one of them.

#include "framework/inventory/growth/IValueGrowthPreset.h"
#include "framework/inventory/stats/AItemModifierPreset.h"

namespace Qorv {

// TValue is int or float.
template <class TValue>
class LevelUpItemModifierPreset : public AItemModifierPreset, public virtual ILevelUpItemModifierPreset {
public:
    static void Describe(TypeBuilder<LevelUpItemModifierPreset>& type);

    // The modifier names the item as its provider, if the item is one.
    bool TryGetModifierForItem(const Ref<IItemInstance>& item, Ref<IModifier<>>& modifier) const override;
    bool TryGetModifierForNextLevelItem(const Ref<IItemInstance>& item, const Ref<IModifierProvider>& provider,
                                        Ref<IModifier<>>& modifier) const override;
    bool TryGetModifierForItemAtLevel(const Ref<IItemInstance>& item, const Ref<IModifierProvider>& provider, int level,
                                      Ref<IModifier<>>& modifier) const override;

    virtual Ref<IModifier<TValue>> Modifier() const = 0;
    virtual Ref<IValueGrowthPreset<TValue>> GrowthPreset() const = 0;

    // The value is 0 without a growth preset. The previews fail with one that can't preview levels.
    TValue GetValue(const Ref<IItemInstance>& item) const;
    bool TryGetNextLevelValue(const Ref<IItemInstance>& item, TValue& value) const;
    bool TryGetValueForLevel(const Ref<IItemInstance>& item, int level, TValue& value) const;

private:
    Ref<IModifier<>> CopyTemplate(const IItemInstance& item, TValue value,
                                  const Ref<IModifierProvider>& provider) const;
};

class LevelUpItemIntModifierPreset : public LevelUpItemModifierPreset<int> {
public:
    static void Describe(TypeBuilder<LevelUpItemIntModifierPreset>& type);

    Ref<IModifier<int>> Modifier() const override { return Modifier_; }
    Ref<IValueGrowthPreset<int>> GrowthPreset() const override { return GrowthPreset_; }

private:
    Ref<IIntModifier> Modifier_;
    Ref<IIntValueGrowthPreset> GrowthPreset_;
};

class LevelUpItemFloatModifierPreset : public LevelUpItemModifierPreset<float> {
public:
    static void Describe(TypeBuilder<LevelUpItemFloatModifierPreset>& type);

    Ref<IModifier<float>> Modifier() const override { return Modifier_; }
    Ref<IValueGrowthPreset<float>> GrowthPreset() const override { return GrowthPreset_; }

private:
    Ref<IFloatModifier> Modifier_;
    Ref<IFloatValueGrowthPreset> GrowthPreset_;
};

} // namespace Qorv
