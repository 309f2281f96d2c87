/*
 * Puts currency rewards on screen in two ways. The single display passes the currency and its
 * amount to its optional views. The controller fills a fixed row of slots, with
 * currencyDisplayIndex_ as the next free one: SetRewardInstance resets it, each currency reward
 * shown moves it on, and whatever lies beyond it at the end is hidden.
 */
#include "framework/rewards/display/CurrencyRewardDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(CurrencyRewardInstanceDisplay);
REGISTER_TYPE(CurrencyRIDisplayController);

void CurrencyRewardInstanceDisplay::Describe(TypeBuilder<CurrencyRewardInstanceDisplay>& type) {
    type.Base<ABaseRewardInstanceDisplay>();
    type.Field("CurrencyDefinitionDisplay", &CurrencyRewardInstanceDisplay::CurrencyDefinitionDisplay_);
    type.Field("CurrencyDisplay", &CurrencyRewardInstanceDisplay::CurrencyDisplay_);
}

bool CurrencyRewardInstanceDisplay::CanDisplay(const Ref<IRewardInstance>& reward) const {
    return reward.Is<ICurrencyRewardInstance>();
}

void CurrencyRewardInstanceDisplay::DisplayRewardInstance(const Ref<IRewardInstance>& reward) {
    const auto currency = reward.As<ICurrencyRewardInstance>();
    // SetRewardInstance doesn't ask CanDisplay about the display it is called on, so another kind
    // of reward can arrive here; the views then keep their content.
    if (!currency) return;
    if (CurrencyDefinitionDisplay_) CurrencyDefinitionDisplay_->CurrencyDefinition(currency->CurrencyDefinition());
    if (CurrencyDisplay_) CurrencyDisplay_->SetAmount(currency->CurrencyAmount());
}

using Slot = CurrencyRIDisplayController::CurrencyRewardInstanceDisplays;

void Slot::Describe(TypeBuilder<Slot>& type) {
    type.Field("RootTransform", &Slot::RootTransform);
    type.Field("CurrencyDisplay", &Slot::CurrencyDisplay);
    type.Field("CurrencyDefinitionDisplay", &Slot::CurrencyDefinitionDisplay);
    type.Field("CurrencyValueDisplay", &Slot::CurrencyValueDisplay);
    type.Field("VisibilityToggle", &Slot::VisibilityToggle);
}

void Slot::SetVisibility(bool isVisible) const {
    if (VisibilityToggle) VisibilityToggle->State(isVisible);
}

// All three views get the same amount object, and what each shows of it is its own matter.
void Slot::SetCurrencyAmount(const Ref<ICurrencyAmount>& amount) const {
    for (const auto& view : {CurrencyDisplay, CurrencyDefinitionDisplay, CurrencyValueDisplay})
        if (view) view->SetAmount(amount);
}

void Slot::SetAsLastSibling() const {
    if (RootTransform) RootTransform->SetAsLastSibling();
}

void CurrencyRIDisplayController::Describe(TypeBuilder<CurrencyRIDisplayController>& type) {
    type.Base<AListRewardInstanceDisplayController>();
    type.Field("RewardDisplays", &CurrencyRIDisplayController::RewardDisplays_);
}

// Hide switches the whole object off, so it must be switched on again here. The index has to be
// reset before the base call, or the rewards would go on from where the previous ones ended.
void CurrencyRIDisplayController::SetRewardInstance(const Ref<IRewardInstance>& reward) {
    GetObject().SetActive(true);
    currencyDisplayIndex_ = 0;
    AListRewardInstanceDisplayController::SetRewardInstance(reward);
    // With five slots and three currency rewards the index ends at 3, so slots 3 and 4 are hidden.
    // CleanDisplay does nothing in this class, which makes this loop the one that clears old
    // slots.
    for (std::size_t unused = currencyDisplayIndex_; unused < RewardDisplays_.size(); ++unused)
        RewardDisplays_[unused].SetVisibility(false);
}

// Rewards other than currency go to the base class and take no slot.
bool CurrencyRIDisplayController::TryDisplayReward(const Ref<IRewardInstance>& reward) {
    const auto currency = reward.As<ICurrencyRewardInstance>();
    if (!currency) return AListRewardInstanceDisplayController::TryDisplayReward(reward);
    // Fails once the slots have run out; the reward is then logged and reported as not shown.
    if (DisplayCurrencyReward(currency->CurrencyAmount())) return true;
    Debug::LogWarningFormat("{0}DisplayReward - unable to display reward on index 0 type {1}", Log::I(this),
                            reward.AsObject()->TypeName());
    return false;
}

// An override that replaces this must advance through slots itself, since the index is private and
// moves only here.
bool CurrencyRIDisplayController::DisplayCurrencyReward(const Ref<ICurrencyAmount>& amount) {
    if (currencyDisplayIndex_ >= RewardDisplays_.size()) return false;
    // Taking the slot and moving the index are one step, done only after the bounds check, so the
    // index never exceeds the number of slots.
    const Slot& slot = RewardDisplays_[currencyDisplayIndex_++];
    slot.SetCurrencyAmount(amount);
    slot.SetVisibility(true);
    // Moving each used slot to the end puts them in the order of the rewards.
    slot.SetAsLastSibling();
    return true;
}

} // namespace Qorv
