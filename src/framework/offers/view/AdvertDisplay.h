#pragma once
// The price of an offer that is paid with videos: whether one is ready, and how many of them the player has watched.
// All its parts are optional.

#include "framework/ads/view/VideoDisplay.h"

namespace Engine {
class Slider;
class Text;
} // namespace Engine

namespace Qorv {

class AToggleableBehaviour;
class IAdInfo;

class AdvertDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AdvertDisplay>& type);

    // Never Disabled.
    AdvertState CurrentState() const { return currentState_; }
    void SetOffer(std::string offerID, int totalAdCountRequired);

    // Asks the ads service.
    void UpdateState();
    virtual void UpdateState(bool ready);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnAvailabilityChange(bool available);
    void OnVideoCompleted(const std::string&, const Ref<IAdInfo>&) { UpdateState(); }
    void ShowCount();
    int WatchedCount() const;

    // Its states are named after AdvertState.
    Ref<AMultiStateBehaviour> AvailabilityState_;
    // On for an offer that costs several videos.
    Ref<AToggleableBehaviour> MultiAdToggleState_;
    Ref<Text> AdCountText_;
    Ref<Slider> AdProgressSlider_;

    AdvertState currentState_ = AdvertState::Unavailable;
    std::string offerID_;
    int totalAdCountRequired_ = 0;
};

} // namespace Qorv
