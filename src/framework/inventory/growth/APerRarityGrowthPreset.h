#pragma once
// Chooses a whole preset, of any kind, by the item's rarity. It can't preview other levels.

#include "framework/inventory/growth/AValueGrowthPreset.h"
#include "framework/inventory/growth/RarityEntry.h"

namespace Qorv {

template <class T> class APerRarityGrowthPreset : public AValueGrowthPreset<T> {
public:
    class RarityPreset : public RarityEntry {
    public:
        static void Describe(TypeBuilder<RarityPreset>& type);

        const Ref<IValueGrowthPreset<T>>& GrowthPreset() const { return GrowthPreset_; }

    private:
        Ref<IValueGrowthPreset<T>> GrowthPreset_;
    };

    static void Describe(TypeBuilder<APerRarityGrowthPreset>& type);

    // 0 if neither the item's rarity nor the default has a preset.
    T GetValue(const Ref<IItemInstance>& item) const override;
    bool TryGetRarityPreset(const Ref<IRarityDefinition>& rarity, const RarityPreset*& rarityPreset) const;

private:
    Ref<IValueGrowthPreset<T>> DefaultGrowthPreset_;
    std::vector<RarityPreset> RarityPresets_;
};

class IntPerRarityGrowthPreset : public APerRarityGrowthPreset<int> {};
class FloatPerRarityGrowthPreset : public APerRarityGrowthPreset<float> {};

} // namespace Qorv
