/*
 * Runs one offer wall check per accepted tap and turns the answer into a button state. OnClick
 * asks the ads service for an update, the offer wall manager works out what is unpaid, and a
 * resulting reward goes to the overridable OnRewardReceived. A subclass can grant it there through
 * ClaimReward or ClaimRewardSilently, which share ClaimAndConfirm so that granting and recording
 * as paid stay together.
 */
#include "framework/ads/offerwall/AOfferWallCurrencyUpdateButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/rewards/model/RewardUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(AOfferWallCurrencyUpdateButton);

void AOfferWallCurrencyUpdateButton::Describe(TypeBuilder<AOfferWallCurrencyUpdateButton>& type) {
    using Self = AOfferWallCurrencyUpdateButton;
    type.Base<AViewBehaviour>();
    type.Field("Button", &Self::Button_);
    type.Field("IdlePreset", &Self::IdlePreset_);
    type.Field("WaitingForResultPreset", &Self::WaitingForResultPreset_);
    type.Field("FailedPreset", &Self::FailedPreset_);
    type.Field("NothingNewPreset", &Self::NothingNewPreset_);
}

void AOfferWallCurrencyUpdateButton::OnShow() {
    Button_->OnClick().Add(Bind<&AOfferWallCurrencyUpdateButton::OnClick>(this));
    SetState(BtnState::Idle);
}

void AOfferWallCurrencyUpdateButton::OnHide() {
    if (Button_) Button_->OnClick().Remove(Bind<&AOfferWallCurrencyUpdateButton::OnClick>(this));
}

void AOfferWallCurrencyUpdateButton::SetState(BtnState state) {
    // A state without a preset changes no looks but still takes effect, so taps are turned away
    // outside Idle all the same.
    if (const auto& preset = PresetOf(state)) preset->Apply();
    currentState_ = state;
}

const Ref<BaseStatePreset>& AOfferWallCurrencyUpdateButton::PresetOf(BtnState state) const {
    switch (state) {
    case BtnState::Idle: return IdlePreset_;
    case BtnState::WaitingForResult: return WaitingForResultPreset_;
    case BtnState::Failed: return FailedPreset_;
    case BtnState::NothingNew: return NothingNewPreset_;
    }
    // Reached only by a value outside the enumeration, as each named state returns above.
    throw ArgumentOutOfRangeException("state");
}

void AOfferWallCurrencyUpdateButton::OnClick() {
    if (currentState_ != BtnState::Idle) return;
    const auto ads = AGame::Service<IAds>();
    const auto update = ads ? ads->GetOfferWallCurrencyUpdate() : nullptr;
    if (!update) return SetState(BtnState::Failed);

    // Waiting is set before the handlers are attached, so that a handler that runs at once has the
    // last word on the state. It also turns further taps away until the answer comes.
    SetState(BtnState::WaitingForResult);
    update->Then(Bind<&AOfferWallCurrencyUpdateButton::OnCurrencyUpdateReceived>(this));
    update->Fail(Bind<&AOfferWallCurrencyUpdateButton::OnFailedToGetUpdate>(this));
}

template <class T> Ref<T> AOfferWallCurrencyUpdateButton::RequireService(std::string_view name) const {
    const auto service = AGame::Service<T>();
    if (!service) Debug::LogError(Log::I(this) + Format("OnCurrencyUpdateReceived() - {0} Service not found", name));
    return service;
}

void AOfferWallCurrencyUpdateButton::OnCurrencyUpdateReceived(const OfferWallCurrencyUpdates& updates) {
    const auto manager = RequireService<IOfferWallManager>("IOfferWallManager");
    if (!manager) return SetState(BtnState::Failed);

    Ref<IRewardInstance> reward;
    // Empty updates are settled first, so the manager is not asked about a report with no credits.
    if (updates.empty() || !manager->TryGetRewardDifference(updates, reward, std::nullopt))
        return SetState(BtnState::NothingNew);
    OnRewardReceived(reward);
}

bool AOfferWallCurrencyUpdateButton::ClaimReward(const Ref<IRewardInstance>& reward) {
    return ClaimAndConfirm(reward, [&](IGlobalCurrencyClaimer& claimer) { return claimer.TryClaim(reward); });
}

std::optional<DisplayUpdates> AOfferWallCurrencyUpdateButton::ClaimRewardSilently(const Ref<IRewardInstance>& reward) {
    DisplayUpdates updates;
    const auto claim = [&](IGlobalCurrencyClaimer& claimer) {
        return claimer.TryClaimSilently(reward, ClaimRule::AllOrNothing, updates);
    };
    return ClaimAndConfirm(reward, claim) ? std::optional(updates) : std::nullopt;
}

bool AOfferWallCurrencyUpdateButton::ClaimAndConfirm(const Ref<IRewardInstance>& reward,
                                                     const std::function<bool(IGlobalCurrencyClaimer&)>& claim) const {
    const auto claimer = RequireService<IGlobalCurrencyClaimer>("IGlobalCurrencyClaimer");
    if (!claimer) return false;
    // Both services are fetched before anything is claimed. A reward granted with no manager to
    // record it would still count as unpaid and be offered again.
    const auto manager = RequireService<IOfferWallManager>("IOfferWallManager");
    if (!manager || !claim(*claimer)) return false;

    // The manager's ClaimAllCurrencies refuses parts that are marked as claimed, so marks left by
    // the grant are cleared before confirming.
    RewardUtils::ResetClaimedState(reward);
    manager->ConfirmRewardsAsClaimed(reward, std::nullopt);
    return true;
}

} // namespace Qorv
