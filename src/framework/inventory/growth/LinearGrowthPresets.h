#pragma once
// The formulas by which a number grows from a base value B with an increment I, at the level L:
//
//   LinearValue…         B + I × (L − 1)
//   LinearIncremental…   L × (B + I × L / 2) for a rarity with parameters of its own, and linear for all others

#include "framework/inventory/growth/ARarityLevelGrowthPreset.h"
#include "framework/utils/numbers/MathHelper.h"

namespace Qorv {

class LinearValueIntGrowthPreset : public ARarityLevelGrowthPreset<int> {
public:
    using ARarityLevelGrowthPreset::GetValue;

protected:
    int GetValue(const BaseLevelGrowthPreset& preset, int level) const override;
    int GetValue(const RarityPreset& preset, int level) const override;
};

class LinearValueFloatGrowthPreset : public ARarityLevelGrowthPreset<float> {
public:
    static void Describe(TypeBuilder<LinearValueFloatGrowthPreset>& type);

    using ARarityLevelGrowthPreset::GetValue;

protected:
    float GetValue(const BaseLevelGrowthPreset& preset, int level) const override;
    float GetValue(const RarityPreset& preset, int level) const override;

private:
    MathHelper::RoundingMode RoundingMode_ = MathHelper::RoundingMode::None;
};

class LinearIncrementalIntGrowthPreset : public ARarityLevelGrowthPreset<int> {
public:
    static void Describe(TypeBuilder<LinearIncrementalIntGrowthPreset>& type);

    using ARarityLevelGrowthPreset::GetValue;

protected:
    int GetValue(const BaseLevelGrowthPreset& preset, int level) const override;
    int GetValue(const RarityPreset& preset, int level) const override;

private:
    // Stored data has this member, but whole numbers need no rounding: the division truncates.
    MathHelper::RoundingMode RoundingMode_ = MathHelper::RoundingMode::Floor;
};

class LinearIncrementalFloatGrowthPreset : public ARarityLevelGrowthPreset<float> {
public:
    static void Describe(TypeBuilder<LinearIncrementalFloatGrowthPreset>& type);

    using ARarityLevelGrowthPreset::GetValue;

protected:
    float GetValue(const BaseLevelGrowthPreset& preset, int level) const override;
    float GetValue(const RarityPreset& preset, int level) const override;

private:
    MathHelper::RoundingMode RoundingMode_ = MathHelper::RoundingMode::None;
};

} // namespace Qorv
