#pragma once
// Holds the battle under an advert or the offer wall. Frames go on under our stand-ins, and so would the enemy.

#include "engine/Engine.h"

#include <set>

namespace Qorv {
class IAds;
class IAdInfo;
} // namespace Qorv

namespace Entities {

class PauseDuringVideo : public Component {
protected:
    void OnCreate() override;

private:
    enum class Cover { Video, RewardedInterstitial, Interstitial, AppOpen, OfferWall };

    void ListenTo(const Ref<IAds>& ads);
    template <Cover cover> void OnRewardedAdChange(const std::string&, const Ref<IAdInfo>&, bool isVisible);
    void OnInterstitialChange(bool isVisible, const Ref<IAdInfo>&);
    template <Cover cover> void OnCoverChange(bool isVisible);

    // One that fails while another is on screen must not let the battle go.
    std::set<Cover> covers_;
};

} // namespace Entities
