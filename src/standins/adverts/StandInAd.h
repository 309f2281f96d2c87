#pragma once
// What the stand-in for the mediation network tells of its adverts.

#include "framework/ads/mediation/IMediationNetwork.h"
#include "standins/StandIns.h"

namespace StandIns {

// Each earns one cent.
Ref<MediatedAd> MakeStandInAd(const std::string& unit, const std::string& format, const std::string& creative);
MediationError NoStandInAd();

} // namespace StandIns
