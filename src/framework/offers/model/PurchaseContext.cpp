/*
 * Registers the purchase enums for reflection and marks an attempt as failed, setting state and
 * reason together so that neither is left over from before.
 */
#include "framework/offers/model/PurchaseContext.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(PurchaseState, Undefined, Pending, Success, Failed);
REGISTER_ENUM(OfferPurchaseFailureReason, None, Unknown, InsufficientFunds, ExistingPurchasePending, VideoNotLoaded,
              InvalidOfferType, ClaimingRewardFailed);

void PurchaseContext::SetFailed(OfferPurchaseFailureReason reason) {
    state_ = PurchaseState::Failed;
    failureReason_ = reason;
}

} // namespace Qorv
