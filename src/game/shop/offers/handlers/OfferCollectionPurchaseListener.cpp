/*
 * Grants the reward of a delivered product through OfferUtility::Grant, and logs a message of its
 * own for each way that can fail.
 */
#include "game/shop/offers/handlers/OfferCollectionPurchaseListener.h"

#include "engine/reflection/Describe.h"
#include "game/shop/offers/handlers/OfferUtility.h"

namespace Entities {

REGISTER_TYPE(OfferCollectionPurchaseListener);

bool OfferCollectionPurchaseListener::ApplyPurchase(const Ref<IOffer>& offer) {
    using enum OfferUtility::GrantResult;
    switch (OfferUtility::Grant(*offer, OfferUtility::RewardOf(*offer))) {
    case Granted: return true;
    case NoClaimer: Debug::LogError(Log::I(this) + "GlobalRewardClaimer is null"); break;
    case NotFullyClaimable: Debug::LogError("[ClaimWindowController] Unable to claim all rewards"); break;
    case Refused:
        Debug::LogErrorFormat("{0}Unable to Apply reward for '{1}' - not fully claimable", Log::I(this),
                              offer->ProductID().ID());
    }
    // The player has already paid, so false keeps the purchase from being completed, and it can be
    // delivered once the reward can be granted.
    return false;
}

} // namespace Entities
