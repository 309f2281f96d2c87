/*
 * Names the format for readers of the record and adds the advert's source to the printed form.
 */
#include "framework/ads/second/GoogleMobileAdInfo.h"

namespace Qorv {

std::string GoogleMobileAdInfo::AdFormat() const {
    return format_ == SecondAdFormat::Interstitial ? "Interstitial" : "RewardedVideo";
}

void GoogleMobileAdInfo::PrintInfoToStringBuilder(std::string_view divider, std::string& text) const {
    // The base writes the common part first; each line here ends with the divider, so more can
    // follow directly.
    AAdInfo::PrintInfoToStringBuilder(divider, text);
    text += Format("AdSourceId: {0}{1}", response_->AdSourceId, divider);
    text += Format("AdSourceName: {0}{1}", response_->AdSourceName, divider);
    text += Format("AdSourceInstanceName: {0}{1}", response_->AdSourceInstanceName, divider);
}

} // namespace Qorv
