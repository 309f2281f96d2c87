/*
 * Saves the running offer and pays out its reward. Granting looks up the services it needs at the
 * time of the call, refuses with a logged error if one is missing or the reward doesn't fit, and
 * otherwise claims it with or without a window.
 */
#include "framework/offers/special/SpecialOfferRewardPack.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/offers/special/ASpecialOffersManager.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Hours, minutes, seconds: for 90 seconds a purchase counts as still being processed.
constexpr TimeSpan ProcessingTime(0, 1, 30);

} // namespace

// Saves hold this short name as the pack's type, so it has to stay the same for them to load.
REGISTER_TYPE_AS("SpOfRewPack", SpecialOfferRewardPack);

void SpecialOfferRewardPack::Describe(TypeBuilder<SpecialOfferRewardPack>& type) {
    type.Implements<ISpecialOfferRewardPack>();
    type.Saved("ID", &SpecialOfferRewardPack::offerID_);
    type.Saved("LocString", &SpecialOfferRewardPack::offerName_);
    type.Saved("duration", &SpecialOfferRewardPack::hourDuration_);
    type.Saved("discount", &SpecialOfferRewardPack::percentDiscount_);
    type.Saved("rew", &SpecialOfferRewardPack::rewardInstance_);
}

bool SpecialOfferRewardPack::GrantContent() {
    if (!AGame::Service<ICurrencyManager>()) return Refuse("Cannot find Currency manager service");
    const auto claimer = AGame::Service<IGlobalCurrencyClaimer>();
    if (!claimer) return Refuse("Cannot find IGlobalCurrencyClaimer service");
    // Asked before anything is claimed, so that a reward that fits only in part is refused as a
    // whole.
    if (!claimer->CanBeFullyClaimed(rewardInstance_)) return Refuse("Unable to claim entire reward");

    // Without a window, nobody would play the updates of a silent claim.
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager || !manager->IsClaimRewardWindowAvailable()) return claimer->TryClaim(rewardInstance_);
    DisplayUpdates updates;
    claimer->TryClaimSilently(rewardInstance_, ClaimRule::WhateverFits, updates);
    manager->ShowClaimRewardWindow(updates);
    return true;
}

bool SpecialOfferRewardPack::Refuse(std::string_view reason) const {
    Debug::LogErrorFormat("{0}{1}", Log::I(this), reason);
    return false;
}

// The count comes from the manager by offer ID, so any pack with that ID gives the same answer.
// One purchase made a minute ago gives 0, and 1 once 90 seconds have passed. A count of 0 is never
// lowered to -1.
int SpecialOfferRewardPack::GetNumTimesBought() const {
    const auto manager = AGame::Service<ASpecialOffersManager>();
    if (!manager) return 0;
    const int count = manager->GetNumTimesSpecialOfferBought(offerID_);
    const auto lastTime = manager->TryGetSpecialOfferLastBoughtTime(offerID_);
    const bool isProcessing = lastTime && TimerUtils::Now() - *lastTime < ProcessingTime;
    return isProcessing && count > 0 ? count - 1 : count;
}

} // namespace Qorv
