/*
 * Tells the whole game of a card through a global event, which carries the stack but not the
 * change.
 */
#include "framework/inventory/cards/power/PowerCardItemsModule.h"

#include "framework/inventory/cards/CardEvents.h"

namespace Qorv {

REGISTER_TYPE(PowerCardItemsModule);

void PowerCardItemsModule::AnnounceCard(const Ref<Card>& card, int) {
    AGame::GlobalEventAggregator()->Trigger(EventPowerCardAcquired{.PowerCard = card});
}

} // namespace Qorv
