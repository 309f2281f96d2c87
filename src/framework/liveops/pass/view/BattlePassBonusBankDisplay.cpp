/*
 * Shows the bonus bank of the pass that the footer data brings, and claims its reward on a click.
 * Both new data and a click end in UpdateDisplay, which reads everything afresh from the pass.
 */
#include "framework/liveops/pass/view/BattlePassBonusBankDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Qorv {

REGISTER_ENUM(BattlePassBonusBankDisplay::BonusBankState, Disabled, Empty, ReadyToClaim, Completed);
REGISTER_TYPE(BattlePassBonusBankDisplay);

void BattlePassBonusBankDisplay::Describe(TypeBuilder<BattlePassBonusBankDisplay>& type) {
    using Self = BattlePassBonusBankDisplay;
    type.Base<BattlePassScrollerItem>();
    type.Field("MainState", &Self::MainState_);
    type.Field("DescParams", &Self::DescParams_);
    type.Field("RewardDisplay", &Self::RewardDisplay_);
    type.Field("ClaimButton", &Self::ClaimButton_);
}

void BattlePassBonusBankDisplay::OnCreate() {
    BattlePassScrollerItem::OnCreate();
    // Added once at creation rather than in SetData, so new data for the same cell doesn't add the
    // handler again.
    ClaimButton_->OnClick().Add(Bind<&BattlePassBonusBankDisplay::Claim>(this));
}

void BattlePassBonusBankDisplay::SetData(const Ref<BattlePassScrollerItemData>& data) {
    BattlePassScrollerItem::SetData(data);
    // Other kinds of data leave the pass and the display as they were.
    if (!data.Is<BattlePassScrollerFooterData>()) return;
    pass_ = data->Module;
    UpdateDisplay();
}

void BattlePassBonusBankDisplay::Claim() {
    if (pass_) pass_->TryClaimBonusBankReward();
    // Redrawn whatever the claim returned, so the button and state follow what the pass now says.
    UpdateDisplay();
}

void BattlePassBonusBankDisplay::UpdateDisplay() {
    // A click can come before any footer data, and State needs a pass.
    if (!pass_) return;
    RewardDisplay_->CleanDisplay();
    ClaimButton_->Interactable(pass_->IsBonusBankClaimable());
    MainState_->ApplyState(State());
    RewardDisplay_->SetRewardInstance(
        CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrencies(pass_->GetBonusBankReward()));
    DescParams_->SetParameterValue("MAXTIER", Format("{0}", pass_->Template()->TotalTrackTiers()));
    DescParams_->SetParameterValue("APVALUE", Format("{0}", pass_->BonusBankRequiredPoints()));
}

// The order decides. If the last track tier is 29, tier 28 gives Disabled whatever the bank holds.
// From tier 29 on, a claimable bank gives ReadyToClaim, even for the final payout. Otherwise the
// payouts are counted: with 5 bank tiers, 2 claimed gives Empty and 5 claimed gives Completed.
BattlePassBonusBankDisplay::BonusBankState BattlePassBonusBankDisplay::State() const {
    if (pass_->CurrentTier() < pass_->Template()->LastTrackTier()) return BonusBankState::Disabled;
    if (pass_->IsBonusBankClaimable()) return BonusBankState::ReadyToClaim;
    return pass_->BonusBankClaimedCount() < pass_->BonusBankTiers() ? BonusBankState::Empty : BonusBankState::Completed;
}

} // namespace Qorv
