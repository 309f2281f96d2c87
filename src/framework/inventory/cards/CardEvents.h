#pragma once
// What the cards tell the rest of the game through the event bus. The events that carry a card are triggered when it
// joins its module and at every change of its count, also downwards; so a new card triggers its event twice.

#include "framework/core/events/EventAggregator.h"

namespace Qorv {

class IEquippedCardItemInstance;
class IPassiveCardItemInstance;
class IPowerCardItemInstance;

struct PassiveCardAddedEvent : IEvent {
    Ref<IPassiveCardItemInstance> PassiveCard;
    int Change = 0; // Of the count: above 0 for copies that arrive, below 0 for spent ones, 0 when the card joins.
};

struct EventEquippedCardAcquired : IEvent {
    Ref<IEquippedCardItemInstance> EquippedCard;
};

struct EventPowerCardAcquired : IEvent {
    Ref<IPowerCardItemInstance> PowerCard;
};

struct EquippedCardLevelUpEvent : IEvent {};

} // namespace Qorv
