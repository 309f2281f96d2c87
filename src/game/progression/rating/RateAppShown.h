#pragma once
// Whether the player has ever been asked to rate the game.

#include "framework/data/logic/ACondition.h"

namespace Entities {

class RateAppShown : public ABoolCondition {
protected:
    bool GetValue() const override;
};

} // namespace Entities
