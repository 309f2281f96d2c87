/*
 * Turns the purchase history into a yes-or-no requirement. GetValue asks the history anew on each
 * call, and while the listener is attached, each recorded purchase dispatches a state change.
 * Later purchases dispatch too, though the value is true already.
 */
#include "framework/purchasing/history/HasPlayerMadeIAPCondition.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/purchasing/history/IPurchasingHistoryTracker.h"

namespace Qorv {

REGISTER_TYPE(HasPlayerMadeIAPCondition);

void HasPlayerMadeIAPCondition::RegisterListeners() {
    if (const auto history = AGame::Service<IPurchasingHistoryTracker>())
        history->ProductPurchased().AddListener(Bind<&HasPlayerMadeIAPCondition::OnProductPurchased>(this));
}

void HasPlayerMadeIAPCondition::UnregisterListeners() {
    // The history service may be gone by now, and then there is nothing to detach from.
    if (const auto history = AGame::Service<IPurchasingHistoryTracker>())
        history->ProductPurchased().RemoveListener(Bind<&HasPlayerMadeIAPCondition::OnProductPurchased>(this));
}

bool HasPlayerMadeIAPCondition::GetValue() const {
    const auto history = AGame::Service<IPurchasingHistoryTracker>();
    return history && history->HasAnyProductBeenClaimed();
}

} // namespace Qorv
