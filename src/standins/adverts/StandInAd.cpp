#include "standins/adverts/StandInAd.h"

namespace StandIns {

Ref<MediatedAd> MakeStandInAd(const std::string& unit, const std::string& format, const std::string& creative) {
    const auto ad = New<MediatedAd>();
    ad->AdUnitIdentifier = unit;
    ad->CreativeIdentifier = creative;
    ad->AdFormat = format;
    ad->NetworkName = "StandIn";
    ad->Revenue = 0.01;
    ad->RevenuePrecision = "exact";
    return ad;
}

MediationError NoStandInAd() {
    return {MediationErrorCode::NoFill, "The stand-in has no advert while it is set to fail."};
}

} // namespace StandIns
