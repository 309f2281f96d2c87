/*
 * Asks the ads service whenever it is evaluated, and uses the removal event only as the cue to
 * tell its watchers.
 */
#include "game/shop/adverts/HasRemoveAdsRequirement.h"

#include "engine/reflection/Describe.h"
#include "game/shop/adverts/AdsManager.h"

namespace Entities {

REGISTER_TYPE(HasRemoveAdsRequirement);

void HasRemoveAdsRequirement::RegisterListeners() {
    AGame::GlobalEventAggregator()->Register<AdsRemovedEvent>(Bind<&HasRemoveAdsRequirement::OnAdsRemoved>(this));
}

void HasRemoveAdsRequirement::UnregisterListeners() {
    // Binds the same method and object as the registration, so that the two match.
    AGame::GlobalEventAggregator()->Unregister<AdsRemovedEvent>(Bind<&HasRemoveAdsRequirement::OnAdsRemoved>(this));
}

bool HasRemoveAdsRequirement::GetValue() const {
    const auto ads = AGame::Service<IAds>();
    // Without an ads service the requirement is not met.
    return ads && ads->HasRemoveAds();
}

} // namespace Entities
