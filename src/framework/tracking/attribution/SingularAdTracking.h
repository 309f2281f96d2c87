#pragma once
// Tells the attribution service what each advert has paid.

#include "framework/core/game/AGame.h"

namespace Qorv {

class IAdInfo;
class IAds;

class SingularAdTracking : public Component {
public:
    static constexpr const char* AD_DURATION_PARAM = "ad_duration";

protected:
    void OnStart() override;

private:
    void OnAdsReady(Ref<IAds> ads);
    void OnRewardedRevenue(const std::string& locationID, const Ref<IAdInfo>& ad) { OnRevenue(ad); }
    void OnRevenue(const Ref<IAdInfo>& ad);
};

} // namespace Qorv
