#pragma once
// How an attempt to share the game has ended, and what the rest of the game hears about it.

#include "framework/core/events/EventAggregator.h"

namespace Entities {

// "CopiedToClipboard" stands for platforms without a share sheet.
enum class ShareGameResult {
    Unknown,
    SharedWithReward,
    SharedWithoutReward,
    CopiedToClipboardWithReward,
    CopiedToClipboardWithoutReward,
    Canceled,
    Ignored
};

namespace ShareGameResultExtensions {

// The player who has copied the message still has to paste it somewhere, so the window stays.
constexpr bool ShouldAutoCloseWindow(ShareGameResult result) {
    return result < ShareGameResult::CopiedToClipboardWithReward;
}
constexpr bool ShouldGrantReward(ShareGameResult result) {
    using enum ShareGameResult;
    return result == Unknown || result == SharedWithReward || result == CopiedToClipboardWithReward;
}

} // namespace ShareGameResultExtensions

struct EventShareGameWindowOpened : IEvent {
    bool IsRewardAvailable = false;
};

struct EventShareGameClicked : IEvent {
    bool WithReward = false;
};

struct EventShareGameResult : IEvent {
    ShareGameResult Result = ShareGameResult::Unknown;
};

struct EventShareGameRewardClaimed : IEvent {};

} // namespace Entities
