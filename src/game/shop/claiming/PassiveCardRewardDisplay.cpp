/*
 * Accepts a reward only if ShownRewards finds a passive card in it, and leaves the display itself
 * to the base class.
 */
#include "game/shop/claiming/PassiveCardRewardDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "game/shop/claiming/ShownRewards.h"

namespace Entities {

REGISTER_TYPE(PassiveCardRewardDisplay);

bool PassiveCardRewardDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    return bool(ShownRewards::PassiveCardIn(reward));
}

} // namespace Entities
