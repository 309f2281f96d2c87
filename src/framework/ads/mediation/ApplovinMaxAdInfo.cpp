/*
 * Adds DspName after the fields that the base prints, closed by the same divider.
 */
#include "framework/ads/mediation/ApplovinMaxAdInfo.h"

namespace Qorv {

void ApplovinMaxAdInfo::PrintInfoToStringBuilder(std::string_view divider, std::string& text) const {
    AAdInfo::PrintInfoToStringBuilder(divider, text);
    text += Format("DspName: {0}{1}", DspName(), divider);
}

} // namespace Qorv
