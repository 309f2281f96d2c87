/*
 * Describes the rating settings to the reflection system, so that they can be filled from data.
 */
#include "framework/rating/RateAppConfig.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(RateAppConfig);

void RateAppConfig::Describe(TypeBuilder<RateAppConfig>& type) {
    type.Base<DataAsset>();
    // The saved keys differ from the field names: PopupCooldown, for one, is saved as "cooldown".
    type.Field("FilteredMinRating", &RateAppConfig::FilteredMinRating_).Saved("filtered_min_rating");
    type.Field("PopupCooldown", &RateAppConfig::PopupCooldown_).Saved("cooldown");
    type.Field("ShowCondition", &RateAppConfig::ShowCondition_).Saved("show_condition");
    type.Field("ShowRatingWhenRatingWasFilteredOut", &RateAppConfig::ShowRatingWhenRatingWasFilteredOut_);
}

} // namespace Qorv
