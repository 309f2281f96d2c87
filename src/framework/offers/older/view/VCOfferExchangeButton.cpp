/*
 * Pays for an offer from the wallet and has the global claimer grant it, either directly or
 * silently, with a window to play the updates. The base asks CanBeFullyClaimed before it calls
 * HandleExchange, so a missing claimer is noticed before anything is paid.
 */
#include "framework/offers/older/view/VCOfferExchangeButton.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv::OlderOffers {

REGISTER_TYPE(VCOfferExchangeButton);

void VCOfferExchangeButton::Describe(TypeBuilder<VCOfferExchangeButton>& type) {
    type.Base<AVCOfferExchangeButton>();
    type.Field("OpenClaimWindow", &VCOfferExchangeButton::OpenClaimWindow_);
    type.Field("ClaimWindowDefinition", &VCOfferExchangeButton::ClaimWindowDefinition_);
}

bool VCOfferExchangeButton::CanBeFullyClaimed(const Ref<IRewardInstance>& reward) {
    const auto claimer = AGame::Service<IGlobalCurrencyClaimer>();
    if (!claimer) Debug::LogError(Log::I(this) + "OnClick - IGlobalCurrencyClaimer is null");
    return claimer && claimer->CanBeFullyClaimed(reward);
}

void VCOfferExchangeButton::HandleExchange(const Ref<IVirtualCurrencyOfferDefinition>&,
                                           const Ref<IVirtualCurrencyOfferInstance>& instance) {
    // Whoever follows the wallet may set another offer during this call. The claims below
    // therefore use the instance that was handed in and don't ask for the current one.
    AGame::Service<ICurrencyManager>()->SpendCurrency(Price(), DirtyFlag::OnEndOfFrame);
    const auto claimer = AGame::Service<IGlobalCurrencyClaimer>();
    const auto windows = AGame::Service<WindowManager>();
    // Without a window, nobody would play the updates of a silent claim.
    if (!OpenClaimWindow_ || !ClaimWindowDefinition_ || !windows) {
        claimer->TryClaim(instance);
        return;
    }
    DisplayUpdates updates;
    // Has to come before the window opens, since the claim fills in the updates that the window is
    // given.
    claimer->TryClaimSilently(instance, ClaimRule::WhateverFits, updates);
    windows->OpenWindowOnRoot(ClaimWindowDefinition_, updates);
}

} // namespace Qorv::OlderOffers
