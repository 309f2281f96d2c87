/*
 * Ties the tuning values to their names in data. The two delays sit together under "shared", with
 * short names that give their unit, and the offers are listed in their order under "offerGens".
 */
#include "framework/offers/special/SpecialOffersConfig.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SpecialOffersConfig);

void SpecialOffersConfig::SharedParams::Describe(TypeBuilder<SharedParams>& type) {
    type.Field("MinDelayHours", &SharedParams::MinDelayHours).Saved("min_delay_hrs");
    type.Field("MinShowDelayHours", &SharedParams::MinShowDelayHours).Saved("min_show_delay_hrs");
}

void SpecialOffersConfig::Describe(TypeBuilder<SpecialOffersConfig>& type) {
    type.Field("SharedParameters", &SpecialOffersConfig::SharedParameters).Saved("shared");
    type.Field("SpecialOffersGenerators", &SpecialOffersConfig::SpecialOffersGenerators).Saved("offerGens").Replace();
}

} // namespace Qorv
