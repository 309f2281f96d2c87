#pragma once
// A button that asks the offer wall for new credits, and shows how that went. It takes a tap only while it is idle,
// which it is again whenever it is shown. A subclass grants the reward.

#include "framework/ads/offerwall/IOfferWallManager.h"
#include "framework/rewards/currency/WalletRewardClaimers.h"
#include "framework/ui/state/StatePreset.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class IGlobalCurrencyClaimer;

class AOfferWallCurrencyUpdateButton : public AViewBehaviour {
public:
    enum class BtnState { Idle, WaitingForResult, Failed, NothingNew };

    static void Describe(TypeBuilder<AOfferWallCurrencyUpdateButton>& type);

    BtnState CurrentState() const { return currentState_; }

protected:
    AOfferWallCurrencyUpdateButton() = default;

    void OnShow() override;
    void OnHide() override;

    virtual void SetState(BtnState state);
    virtual void OnClick();
    virtual void OnFailedToGetUpdate(std::exception_ptr) { SetState(BtnState::Failed); }
    virtual void OnRewardReceived(const Ref<IRewardInstance>&) { SetState(BtnState::Idle); }
    // Both grant the reward and record it as paid. The second leaves it to the caller to show it, and gives none if it
    // has failed.
    virtual bool ClaimReward(const Ref<IRewardInstance>& reward);
    virtual std::optional<DisplayUpdates> ClaimRewardSilently(const Ref<IRewardInstance>& reward);

private:
    const Ref<BaseStatePreset>& PresetOf(BtnState state) const;
    void OnCurrencyUpdateReceived(const OfferWallCurrencyUpdates& updates);
    template <class T> Ref<T> RequireService(std::string_view name) const;
    bool ClaimAndConfirm(const Ref<IRewardInstance>& reward,
                         const std::function<bool(IGlobalCurrencyClaimer&)>& claim) const;

    Ref<Button> Button_;
    Ref<BaseStatePreset> IdlePreset_;
    Ref<BaseStatePreset> WaitingForResultPreset_;
    Ref<BaseStatePreset> FailedPreset_;
    Ref<BaseStatePreset> NothingNewPreset_;

    BtnState currentState_ = BtnState::Idle;
};

} // namespace Qorv
