#pragma once
// The service that asks the player, at a good moment, to rate the game. A rating that is good enough leads on to the
// store; any other stays inside the game.

#include "framework/core/events/EventAggregator.h"
#include "framework/core/services/IService.h"

#include <optional>

namespace Qorv {

class WindowDefinition;
class WindowDetail;

struct EventRateAppShown : IEvent {};

struct EventRateAppResult : IEvent {
    std::optional<int> Rating;
};

class IRateAppManager : public virtual IService {
public:
    virtual int NumTimesRateAppShown() const = 0;
    virtual bool UserRatedApp() const = 0;
    virtual bool UserSentToRateOnStore() const = 0;
    virtual const Ref<WindowDefinition>& RateAppWindow() const = 0;

    // These open the window if it is time for it, and are false if not. The last one waits until it has closed.
    virtual bool TryShowRateAppWindow() = 0;
    virtual bool TryShowRateAppWindow(Ref<WindowDetail>& window) = 0;
    virtual Task<bool> TryShowRateAppWindowAsync() = 0;
    virtual bool IsReadyToShow() const = 0;

    // Leads to the store at the player's own wish.
    virtual void OpenManualRating() = 0;

    // The window calls these, the first when it is shown and the second with the player's answer.
    virtual void PrepareRateFlow() = 0;
    virtual void CompleteRateFlow(std::optional<int> rating, const Action<>& continueCallback = {}) = 0;
};

} // namespace Qorv
