/*
 * Opens the postponed window by handing the stored context to the reward claimer.
 */
#include "game/shop/claiming/ClaimWindowContext.h"

#include "framework/core/game/AGame.h"

namespace Entities {

void DelayedWindowClaimResultContextPart::OpenWindow() const {
    AGame::Service<IGlobalRewardClaimer>()->OpenClaimWindow(context_);
}

} // namespace Entities
