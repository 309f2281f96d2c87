#pragma once
// The advert settings that views read without knowing the ads service.

#include "framework/data/definitions/GlobalData.h"

namespace Qorv {

class AdvertsGlobalData : public AGlobalDataObject<AdvertsGlobalData> {
public:
    static void Describe(TypeBuilder<AdvertsGlobalData>& type);

    // Whether the safe area keeps room for a banner. What is set while the game runs lasts until the next boot.
    bool ReserveSpaceForBanner() const { return reservesSpaceNow_.value_or(ReserveSpaceForBanner_); }
    void ReserveSpaceForBanner(bool reservesSpace) { reservesSpaceNow_ = reservesSpace; }

protected:
    void PlayModeEnded() override { reservesSpaceNow_.reset(); }

private:
    bool ReserveSpaceForBanner_ = true;

    std::optional<bool> reservesSpaceNow_;
};

} // namespace Qorv
