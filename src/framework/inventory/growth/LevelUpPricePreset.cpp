/*
 * Turns a level into a price by counting whole steps above the base level.
 */
#include "framework/inventory/growth/LevelUpPricePreset.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

void LevelUpPricePreset::Describe(TypeBuilder<LevelUpPricePreset>& type) {
    type.Field("BaseLevel", &LevelUpPricePreset::BaseLevel_).Saved("BL");
    type.Field("LevelIncrement", &LevelUpPricePreset::LevelIncrement_).Saved("LI");
    type.Field("BaseValue", &LevelUpPricePreset::BaseValue_).Saved("BV");
    type.Field("ValueIncrement", &LevelUpPricePreset::ValueIncrement_).Saved("VI");
}

int LevelUpPricePreset::GetValue(int level) const {
    // The division drops the remainder. With base level 1, level increment 5, base value 100 and
    // value increment 20, level 5 costs 100 and level 6 costs 120.
    const int steps = (level - BaseLevel_) / std::max(LevelIncrement_, 1);
    return BaseValue_ + steps * ValueIncrement_;
}

int LevelUpPricePreset::CompareTo(const LevelUpPricePreset* other) const {
    if (!other) return 1;
    return Numbers::Compare(BaseLevel_, other->BaseLevel_);
}

} // namespace Qorv
