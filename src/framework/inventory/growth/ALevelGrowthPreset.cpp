/*
 * Describes the two formula parameters, and the default pair of them, to reflection under short
 * saved names.
 */
#include "framework/inventory/growth/ALevelGrowthPreset.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

template <class T>
void ALevelGrowthPreset<T>::BaseLevelGrowthPreset::Describe(TypeBuilder<BaseLevelGrowthPreset>& type) {
    type.Field("BaseValue", &BaseLevelGrowthPreset::BaseValue_).Saved("BVal");
    type.Field("LevelIncrement", &BaseLevelGrowthPreset::LevelIncrement_).Saved("LvlInc");
}

template <class T> void ALevelGrowthPreset<T>::Describe(TypeBuilder<ALevelGrowthPreset>& type) {
    type.template Base<AValueGrowthPreset<T>>();
    type.Field("DefaultLevelGrowthPreset", &ALevelGrowthPreset::DefaultLevelGrowthPreset_).Saved("DefBPres");
}

// The template's members are defined in this .cpp, so a further number type needs its own line
// here or won't link.
template class ALevelGrowthPreset<int>;
template class ALevelGrowthPreset<float>;

} // namespace Qorv
