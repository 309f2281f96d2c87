/*
 * Registers the concrete equipped card and implements its copying.
 */
#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"

namespace Qorv {

REGISTER_TYPE_AS("EqpCard", EquippedCardItemInstance);

EquippedCardItemInstance::EquippedCardItemInstance(const Ref<AEquippedCardDefinition>& definition,
                                                   const Ref<BaseRarityDefinition>& rarity, int level)
    : AEquippedCardItemInstance(definition, rarity, level) {}

// Names the concrete class, so a subclass must override this or its copies lose what it adds.
Ref<IItemInstance> EquippedCardItemInstance::GetCopy() const {
    return New<EquippedCardItemInstance>(*this);
}

} // namespace Qorv
