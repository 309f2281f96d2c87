#pragma once
// An item reward's display that takes passive cards only, so that a list can give them a template of their own.

#include "framework/inventory/displays/ItemRewardDisplays.h"

namespace Entities {

class PassiveCardRewardDisplay : public ItemRewardInstanceDisplay {
public:
    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;
};

} // namespace Entities
