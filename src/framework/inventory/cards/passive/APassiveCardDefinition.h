#pragma once
// The definition of a card that works by being owned. It has no item type, and fits no slot.

#include "framework/inventory/cards/ACardDefinition.h"

namespace Qorv {

class PassiveCardItemInstance;

class APassiveCardDefinition : public ACardDefinition {
public:
    virtual Ref<PassiveCardItemInstance> GenerateItemInstance(const Ref<BaseRarityDefinition>& rarity, int level) = 0;
};

} // namespace Qorv
