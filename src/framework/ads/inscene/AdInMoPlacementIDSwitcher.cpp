/*
 * Looks up the key for its placement reference at creation, and writes it into the target if there
 * is one.
 */
#include "framework/ads/inscene/AdInMoPlacementIDSwitcher.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/inscene/AdInMoAdsGlobalData.h"

namespace Qorv {

REGISTER_TYPE(AdInMoPlacementIDSwitcher);

void AdInMoPlacementIDSwitcher::Describe(TypeBuilder<AdInMoPlacementIDSwitcher>& type) {
    type.Base<Component>();
    type.Field("Target", &AdInMoPlacementIDSwitcher::Target_);
    type.Field("Placement", &AdInMoPlacementIDSwitcher::Placement_);
}

void AdInMoPlacementIDSwitcher::OnCreate() {
    const auto data = AdInMoAdsGlobalData::Instance();
    std::string key;
    // The lookup empties the string it is given when it finds nothing. Passing a local one keeps
    // the target's own key from being wiped.
    if (Target_ && data && data->PlacementKeys().TryGetPlacementKey(Placement_, key)) Target_->PlacementKey = key;
}

} // namespace Qorv
