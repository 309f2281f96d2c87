#pragma once
// The base of presets that put an item's level into a formula with two parameters.

#include "framework/inventory/growth/AValueGrowthPreset.h"

namespace Qorv {

template <class T> class ALevelGrowthPreset : public AValueGrowthPreset<T>, public virtual IGrowthPresetWithLevel<T> {
public:
    class BaseLevelGrowthPreset {
    public:
        static void Describe(TypeBuilder<BaseLevelGrowthPreset>& type);

        T BaseValue() const { return BaseValue_; }
        T LevelIncrement() const { return LevelIncrement_; }

    private:
        T BaseValue_ = 0;
        T LevelIncrement_ = 0;
    };

    static void Describe(TypeBuilder<ALevelGrowthPreset>& type);

    using AValueGrowthPreset<T>::GetValue;

protected:
    // The formula for the default parameters.
    virtual T GetValue(const BaseLevelGrowthPreset& preset, int level) const = 0;

    BaseLevelGrowthPreset DefaultLevelGrowthPreset_;
};

} // namespace Qorv
