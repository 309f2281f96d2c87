/*
 * Answers two yes-or-no questions for data by asking the ads service on every call, so a change
 * shows at the next evaluation.
 */
#include "framework/ads/removal/RemoveAdsConditions.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE_AS("HasRemoveAdsCondition", HasRemoveAdsCondition);
REGISTER_TYPE_AS("ForceRemoveAdsCondition", ForceRemoveAdsCondition);

bool HasRemoveAdsCondition::GetValue() const {
    const auto ads = AGame::Service<IAds>();
    // The null check comes first and makes a missing service a plain false.
    return ads && ads->HasRemoveAds();
}

bool ForceRemoveAdsCondition::GetValue() const {
    const auto ads = AGame::Service<IAds>();
    return ads && ads->ForceRemoveAds();
}

} // namespace Qorv
