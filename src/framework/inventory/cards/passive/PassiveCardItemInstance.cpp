/*
 * Registers the concrete passive card and implements its copying.
 */
#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"

namespace Qorv {

REGISTER_TYPE_AS("PasCard", PassiveCardItemInstance);

PassiveCardItemInstance::PassiveCardItemInstance(const Ref<APassiveCardDefinition>& definition,
                                                 const Ref<BaseRarityDefinition>& rarity, int level)
    : APassiveCardItemInstance(definition, rarity, level) {}

// Copies as exactly this class, so a subclass without its own override would be cut down to it.
Ref<IItemInstance> PassiveCardItemInstance::GetCopy() const {
    return New<PassiveCardItemInstance>(*this);
}

} // namespace Qorv
