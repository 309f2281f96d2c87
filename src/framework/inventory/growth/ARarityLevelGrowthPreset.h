#pragma once
// A level preset in which each rarity may have parameters of its own; all others take the default ones. An item
// without a level is valued at level 0.

#include "framework/inventory/growth/ALevelGrowthPreset.h"
#include "framework/inventory/growth/RarityEntry.h"

namespace Qorv {

template <class T> class ARarityLevelGrowthPreset : public ALevelGrowthPreset<T> {
public:
    using typename ALevelGrowthPreset<T>::BaseLevelGrowthPreset;

    class RarityPreset : public BaseLevelGrowthPreset, public RarityEntry {
    public:
        static void Describe(TypeBuilder<RarityPreset>& type);

        using RarityEntry::RarityEntry;
    };

    static void Describe(TypeBuilder<ARarityLevelGrowthPreset>& type);

    T GetValue(const Ref<IItemInstance>& item) const override;
    T GetNextValue(const Ref<IItemInstance>& item) const;
    bool TryGetNextLevelValue(const Ref<IItemInstance>& item, T& value) const override;
    bool TryGetValueForLevel(const Ref<IItemInstance>& item, int level, T& value) const override;
    T GetValue(const Ref<IRarityDefinition>& rarity, int level) const;
    bool TryGetRarityPreset(const Ref<IRarityDefinition>& rarity, const RarityPreset*& rarityPreset) const;

protected:
    using ALevelGrowthPreset<T>::GetValue;
    // The formula for a rarity's own parameters.
    virtual T GetValue(const RarityPreset& preset, int level) const = 0;

private:
    std::vector<RarityPreset> RarityPresets_;
};

} // namespace Qorv
