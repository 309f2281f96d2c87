/*
 * Queues work with the game manager for the end of the frame; only CallOnEOFOrNow first checks
 * that there is one.
 */
#include "framework/core/signals/SignalWithEOF.h"

#include "framework/core/game/AGame.h"

namespace Qorv::SignalExtensions {

void DispatchOnEOF(Signal<>& signal) {
    AGame::AddEOFCallback(Bind<&Signal<>::Dispatch>(&signal));
}

void CallOnEOFOrNow(const Action<>& callback) {
    if (AGame::HasInstance())
        AGame::AddEOFCallback(callback);
    else
        callback();
}

} // namespace Qorv::SignalExtensions
