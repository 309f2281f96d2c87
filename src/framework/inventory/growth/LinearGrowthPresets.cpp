/*
 * Works out the value of a growth preset at a level, in whole numbers or floats. Two shared
 * formulas do the arithmetic, and each GetValue override picks one of them. The type of preset
 * passed in decides which: the incremental classes use their own formula for a RarityPreset alone,
 * and the linear one for a BaseLevelGrowthPreset. The float classes then round the finished
 * result.
 */
#include "framework/inventory/growth/LinearGrowthPresets.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// Both compute in the number type of the parameters.
auto LinearValueAt(const auto& preset, int level) {
    // Level 1 gives the bare base value, and level 0 one increment less: with 10 and 5 that is 5.
    return preset.BaseValue() + preset.LevelIncrement() * (level - 1);
}

auto IncrementalValueAt(const auto& preset, int level) {
    // The product is formed before it is halved, so for ints just the half of an odd product is
    // lost. With 10 and 3 at level 3, 9 / 2 is 4 and the result 3 * 14 = 42, where floats give
    // 43.5.
    return level * (preset.BaseValue() + preset.LevelIncrement() * level / 2);
}

} // namespace

// Stored data names a preset's type by these strings, so changing one breaks what is already
// stored.
REGISTER_TYPE_AS("AttrLinIGrowth", LinearValueIntGrowthPreset);
REGISTER_TYPE_AS("AttrLinFGr", LinearValueFloatGrowthPreset);
REGISTER_TYPE_AS("AttrLinIncIGr", LinearIncrementalIntGrowthPreset);
REGISTER_TYPE_AS("AttrLinIncFGr", LinearIncrementalFloatGrowthPreset);

int LinearValueIntGrowthPreset::GetValue(const BaseLevelGrowthPreset& preset, int level) const {
    return LinearValueAt(preset, level);
}

int LinearValueIntGrowthPreset::GetValue(const RarityPreset& preset, int level) const {
    return LinearValueAt(preset, level);
}

void LinearValueFloatGrowthPreset::Describe(TypeBuilder<LinearValueFloatGrowthPreset>& type) {
    type.Base<ARarityLevelGrowthPreset>();
    type.Field("RoundingMode", &LinearValueFloatGrowthPreset::RoundingMode_).Saved("RMod");
}

float LinearValueFloatGrowthPreset::GetValue(const BaseLevelGrowthPreset& preset, int level) const {
    return MathHelper::Round(LinearValueAt(preset, level), RoundingMode_);
}

float LinearValueFloatGrowthPreset::GetValue(const RarityPreset& preset, int level) const {
    return MathHelper::Round(LinearValueAt(preset, level), RoundingMode_);
}

void LinearIncrementalIntGrowthPreset::Describe(TypeBuilder<LinearIncrementalIntGrowthPreset>& type) {
    type.Base<ARarityLevelGrowthPreset>();
    type.Field("RoundingMode", &LinearIncrementalIntGrowthPreset::RoundingMode_).Saved("RMod");
}

int LinearIncrementalIntGrowthPreset::GetValue(const BaseLevelGrowthPreset& preset, int level) const {
    return LinearValueAt(preset, level);
}

int LinearIncrementalIntGrowthPreset::GetValue(const RarityPreset& preset, int level) const {
    return IncrementalValueAt(preset, level);
}

void LinearIncrementalFloatGrowthPreset::Describe(TypeBuilder<LinearIncrementalFloatGrowthPreset>& type) {
    type.Base<ARarityLevelGrowthPreset>();
    type.Field("RoundingMode", &LinearIncrementalFloatGrowthPreset::RoundingMode_).Saved("RMod");
}

float LinearIncrementalFloatGrowthPreset::GetValue(const BaseLevelGrowthPreset& preset, int level) const {
    return MathHelper::Round(LinearValueAt(preset, level), RoundingMode_);
}

float LinearIncrementalFloatGrowthPreset::GetValue(const RarityPreset& preset, int level) const {
    // Rounding comes after the multiplication by the level, so its error is not multiplied too.
    return MathHelper::Round(IncrementalValueAt(preset, level), RoundingMode_);
}

} // namespace Qorv
