#pragma once
// What a pop-up offer reports on the global bus, as it opens and as it closes.

#include "framework/core/events/EventAggregator.h"

namespace Entities {

struct EventUpsellOfferDisplayed : IEvent {
    std::string OfferIds;      // ["a","b"]
    int DurationSinceLast = 0; // In seconds.
};

struct EventUpsellOfferResult : IEvent {
    std::string OfferIds;
    std::string Result; // {"a" = true,"b" = false}, with true for an offer that is no longer available.
};

} // namespace Entities
