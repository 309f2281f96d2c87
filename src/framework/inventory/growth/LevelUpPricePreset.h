#pragma once
// One stretch of a price table: from its base level on, the price rises by a fixed amount every so many levels.

#include "engine/Engine.h"

namespace Qorv {

class LevelUpPricePreset {
public:
    static void Describe(TypeBuilder<LevelUpPricePreset>& type);

    int BaseLevel() const { return BaseLevel_; }
    int LevelIncrement() const { return LevelIncrement_; }
    int BaseValue() const { return BaseValue_; }
    int ValueIncrement() const { return ValueIncrement_; }

    // The level is at least the base level.
    int GetValue(int level) const;
    // Compares the base levels. A missing preset sorts first.
    int CompareTo(const LevelUpPricePreset* other) const;

private:
    int BaseLevel_ = 1;
    // Levels for each step of the price; less than 1 counts as 1.
    int LevelIncrement_ = 1;
    int BaseValue_ = 0;
    int ValueIncrement_ = 0;
};

} // namespace Qorv
