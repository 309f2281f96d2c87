#pragma once
// Asks over the event bus for the shop, so that a view needn't know how the game opens it.

#include "framework/core/events/EventAggregator.h"

namespace Qorv {

struct ShowShopEvent : IEvent {
    ShowShopEvent() = default;
    explicit ShowShopEvent(Any params) : Params(std::move(params)) {}

    Any Params;
};

} // namespace Qorv
