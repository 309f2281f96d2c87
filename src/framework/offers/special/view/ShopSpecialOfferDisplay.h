#pragma once
// The shop's panel for special offers, with a face for the running offer, for the cool-down, and for none.

#include "framework/persistence/timers/ITimerManager.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class SpecialOfferDisplay;
class TimerView;

class ShopSpecialOfferDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<ShopSpecialOfferDisplay>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void UpdateState();
    void OnResult(bool) { UpdateState(); }
    void OnOfferTimerState(TimerState newState);
    void OnCooldownTimerState(TimerState newState);

    Ref<SceneObject> InactiveOfferStagel_, CooldownStagel_, ActiveOfferStagel_;
    Ref<Qorv::SpecialOfferDisplay> SpecialOfferDisplay_;
    Ref<TimerView> CooldownTimerView_;
};

} // namespace Qorv
