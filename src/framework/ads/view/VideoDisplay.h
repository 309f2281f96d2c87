#pragma once
// Shows whether a rewarded video can be played now, by switching a multi-state behaviour whose states are named after
// AdvertState. It follows the ads service for as long as it is shown.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AMultiStateBehaviour;

enum class AdvertState { Unavailable, Loading, Ready, Disabled };

class VideoDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<VideoDisplay>& type);

    AdvertState CurrentState() const { return currentState_; }
    bool IsDisabled() const { return isDisabled_; }
    void IsDisabled(bool isDisabled);

    // Asks the ads service.
    void UpdateState();
    virtual void UpdateState(bool ready);

    // All false without an ads service.
    bool ForceRemoveAds() const;
    bool IsRewardedVideoReady() const;
    bool IsRewardedVideoTurnedOff() const;

protected:
    void OnShow() override;
    void OnHide() override;

    void CurrentState(AdvertState state) { currentState_ = state; }

private:
    void OnAvailabilityChange(bool available);
    AdvertState StateFor(bool ready) const;

    Ref<AMultiStateBehaviour> AvailabilityState_;
    AdvertState currentState_ = AdvertState::Unavailable;
    bool isDisabled_ = false;
};

} // namespace Qorv
