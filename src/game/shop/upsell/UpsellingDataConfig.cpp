/*
 * Maps the configuration's fields to their names in data. UpsellingManager reads the result at
 * each choice.
 */
#include "game/shop/upsell/UpsellingDataConfig.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(UpsellingDataConfig);

void UpsellingDataConfig::Describe(TypeBuilder<UpsellingDataConfig>& type) {
    using Self = UpsellingDataConfig;
    type.Base<DataAsset>();
    type.Field("Enabled", &Self::Enabled).Saved();
    type.Field("ConditionToDisplay", &Self::ConditionToDisplay).Saved();
    // The name in saved data differs from the field's here and for MaxOffersOnMenuEnter, so
    // renaming a member must leave both strings alone.
    type.Field("MaxOffersOnAppOpen", &Self::MaxOffersOnAppOpen).Saved("MaxOnStart");
    type.Field("DisplayMidGame", &Self::DisplayMidGame).Saved();
    type.Field("GlobalCooldown", &Self::GlobalCooldown).Saved();
    type.Field("MaxOffersOnMenuEnter", &Self::MaxOffersOnMenuEnter).Saved("MaxOnMenuEnter");
    // This and the skewness are the only fields without a saved name.
    type.Field("UseAdaptiveWeights", &Self::UseAdaptiveWeights);
    type.Field("SkewnessCoefficient", &Self::SkewnessCoefficient);
    type.Field("CooldownOffers", &Self::CooldownOffers).Saved().Replace();
    type.Field("TriggerOffers", &Self::TriggerOffers).Saved().Replace();
}

} // namespace Entities
