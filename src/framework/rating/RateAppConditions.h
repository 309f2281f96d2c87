#pragma once
// What rules can ask about the rating: whether the player has given one, and how often they were asked.

#include "framework/data/logic/ACondition.h"

namespace Qorv {

class HasRatedAppCondition : public ABoolCondition {
protected:
    bool GetValue() const override;
};

class NumTimesRateAppShownCondition : public AConstComparingCondition<int> {
protected:
    bool TryGetValue(int& value) const override;
};

} // namespace Qorv
