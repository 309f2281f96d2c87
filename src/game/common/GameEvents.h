#pragma once
// The milestones of the game as a whole, on the global event bus.

#include "framework/core/events/EventAggregator.h"

namespace Entities {

// At the end of the very first loading.
struct EventFirstAppOpen : IEvent {};

struct EventLoadCompleted : IEvent {
    int LoadingTime = 0; // In milliseconds.
};

// Whenever the index of the player's timeline is set.
struct EventTimelineChanged : IEvent {};

} // namespace Entities
