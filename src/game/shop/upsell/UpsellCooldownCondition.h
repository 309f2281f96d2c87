#pragma once
// Holds during the global cool-down after a pop-up offer. Other uninvited windows ask it, so as not to follow one.

#include "framework/data/logic/ACondition.h"

namespace Entities {

class UpsellCooldownCondition : public ABoolCondition {
protected:
    bool GetValue() const override;
};

} // namespace Entities
