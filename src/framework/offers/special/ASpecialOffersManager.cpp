/*
 * Runs one offer at a time from the draw to the cool-down. TryStartOrShowOffer is the usual way
 * in: it draws and starts an offer, or shows the running one again. The active pack and the
 * history lie in the save object, not here, and changes to them are followed by marking the root
 * save object dirty. The offer timer reports its states to OnTimerStateChange, which handles an
 * offer that runs out, while a purchase comes in through OnSpecialOfferBought. Both ends empty the
 * active pack and then start the cool-down from the last show.
 */
#include "framework/offers/special/ASpecialOffersManager.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/purchasing/IPurchasingManager.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/random/RandomHelper.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowDetail.h"

namespace Qorv {
namespace {

// Ends a paused timer as well, unlike the call in GrantActiveOfferRewards, which leaves a paused
// one paused.
void Expire(const Ref<BaseTimerController>& timer) {
    if (timer) timer->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
}

} // namespace

REGISTER_TYPE(ASpecialOffersManager);

void ASpecialOffersManager::Describe(TypeBuilder<ASpecialOffersManager>& type) {
    using Self = ASpecialOffersManager;
    type.Base<ABaseServiceManager>();
    // None of these fields is marked Required, so the methods check the timers for null before
    // they use them.
    type.Field("SpecialOfferWindow", &Self::SpecialOfferWindow_);
    type.Field("ClaimRewardWindow", &Self::ClaimRewardWindow_);
    type.Field("SpecialOfferTimer", &Self::SpecialOfferTimer_);
    type.Field("SpecialOfferCooldownTimer", &Self::SpecialOfferCooldownTimer_);
}

void ASpecialOffersManager::OnEnable() {
    if (!SpecialOfferTimer_) return;
    SpecialOfferTimer_->SignalOnTimerStateChange().AddListener(Bind<&ASpecialOffersManager::OnTimerStateChange>(this));
    // Catches up with a state that the timer reached before the listener was there. Handling
    // Expired twice does no harm: the second time there is no active pack to count, and the
    // cool-down is worked out from the saved time again.
    OnTimerStateChange(SpecialOfferTimer_->State());
}

void ASpecialOffersManager::OnDisable() {
    if (SpecialOfferTimer_)
        SpecialOfferTimer_->SignalOnTimerStateChange().RemoveListener(
            Bind<&ASpecialOffersManager::OnTimerStateChange>(this));
}

void ASpecialOffersManager::OnTimerStateChange(TimerState newState) {
    switch (newState) {
    case TimerState::Undefined:
    case TimerState::NotRunning:
    // A pause leaves the active pack in place, so that a purchase under way can still be granted.
    case TimerState::Paused: return;
    case TimerState::Running: return OnOfferStarted();
    case TimerState::Expired: return OnOfferExpired();
    }
    // Every case above returns, so this is reached only by a value without a case. A new
    // TimerState needs one.
    throw ArgumentOutOfRangeException("newState");
}

void ASpecialOffersManager::OnOfferStarted() {
    if (!SpecialOfferCooldownTimer_ || !SpecialOfferCooldownTimer_->IsRunning()) return;
    // Logged before the cool-down is expired, while the remaining time can still be read.
    Debug::LogErrorFormat("[SpecialOfferManager] Cooldown timer still had {0} seconds left when new offer started!",
                          SpecialOfferCooldownTimer_->GetRemainingTime());
    Expire(SpecialOfferCooldownTimer_);
    Save(DirtyFlag::OnEndOfFrame);
}

void ASpecialOffersManager::OnOfferExpired() {
    const Ref<ISpecialOffersSO> saved = SpecialOffersSO();
    // The ID has to be read before the next line empties the active pack. Without a pack nothing
    // is counted, but the cool-down still starts.
    if (const OfferPack pack = GetActiveOffer()) saved->RegisterSpecialOfferExpired(pack->OfferID());
    saved->ActiveRewardPack(nullptr);
    StartCooldown();
    Save(DirtyFlag::OnEndOfFrame);
}

DateTime ASpecialOffersManager::GetNextSpecialOfferTime() const {
    const std::optional<DateTime> lastShow = SpecialOffersSO()->LastShownSpecialOfferTime();
    // If no offer was ever shown, the earliest possible time stands for no delay at all.
    return lastShow ? *lastShow + TimeSpan::FromHours(MinDelayHours()) : DateTime::MinValue;
}

void ASpecialOffersManager::StartCooldown() {
    // Counts from the last show, not from now: with a delay of 24 hours and a show 10 hours ago,
    // 14 hours are left. If the delay is already over, no timer starts.
    const TimeSpan rest = GetNextSpecialOfferTime() - TimerUtils::Now();
    if (rest > TimeSpan() && SpecialOfferCooldownTimer_) SpecialOfferCooldownTimer_->StartTimer(rest);
}

Ref<WindowDetail> ASpecialOffersManager::TryStartOrShowOffer() {
    if (!IsOfferTimerRunning()) return TryStartOffer();
    if (!IsOfferActive()) {
        // A running timer without an active pack has nothing to show. Ending it lets a later call
        // draw a new offer.
        Expire(SpecialOfferTimer_);
        return nullptr;
    }
    const auto lastShow = TryGetSpecialOfferLastShownTime(GetActiveOffer()->OfferID());
    // With a show delay of 4 hours, an offer last shown at 12:00 stays closed until 16:00. One
    // without a saved time opens at once.
    if (lastShow && TimerUtils::Now() < *lastShow + TimeSpan::FromHours(MinShowDelayHours())) return nullptr;
    return ShowActiveOffer();
}

Ref<WindowDetail> ASpecialOffersManager::TryStartOffer() {
    // An offer that is paid for but not yet granted blocks the draw, because a new one would
    // overwrite its pack in the save.
    if (!SpecialOfferTimer_ || !IsGlobalConditionMet() || IsOfferTimerRunning() || IsActiveOfferPaidFor())
        return nullptr;
    // Checks the saved time and not the cool-down timer, so the delay holds even where that timer
    // isn't set.
    if (GetNextSpecialOfferTime() > TimerUtils::Now()) return nullptr;
    // Comes after all the checks, since the draw itself already stores the pack and registers the
    // show.
    const OfferPack pack = ChooseNewActiveOffer();
    if (!pack) return nullptr;
    // The timer takes seconds: an offer of 2 hours runs for 7200.
    SpecialOfferTimer_->StartTimer(static_cast<float>(pack->HourDuration() * 3600), pack->OfferID());
    return DisplayOffer(pack);
}

bool ASpecialOffersManager::IsActiveOfferPaidFor() const {
    const auto store = AGame::Service<IPurchasingManager>();
    if (!store || !IsOfferActive()) return false;
    const Ref<StoreProduct> product = store->GetProduct(GetActiveOffer()->OfferID());
    return product && product->HasReceipt();
}

Ref<WindowDetail> ASpecialOffersManager::ShowActiveOffer() {
    return IsOfferActive() ? TryOpenWindow(SpecialOfferWindow_, GetActiveOffer()) : nullptr;
}

Ref<WindowDetail> ASpecialOffersManager::DisplayOffer(const OfferPack& pack) {
    return TryOpenWindow(SpecialOfferWindow_, pack);
}

ASpecialOffersManager::OfferPack ASpecialOffersManager::ChooseNewActiveOffer() {
    const auto& offers = SpecialOfferGenerators();
    std::vector<float> successRates;
    for (const Ref<ISpecialOfferDefinition>& offer : offers)
        successRates.push_back(GetOfferSuccessRate(*offer));
    const std::vector<float> weights = GetOfferWeights(successRates);
    LogSpecialOffersData(weights, successRates);
    // Covers an empty list too, for which none_of is true. The random pick below therefore has at
    // least one positive weight.
    if (std::ranges::none_of(weights, [](float weight) { return weight > 0; })) return nullptr;

    const Ref<ISpecialOfferDefinition> offer = offers[RandomHelper::RandomWeighted(weights)];
    const OfferPack pack = offer->CreateSpecialOfferPack();
    // Stored without a Save of its own; registering the show on the next line marks the save
    // object.
    SpecialOffersSO()->ActiveRewardPack(pack);
    // Shows are saved under the offer's ID, but sales and expiries under the pack's. The two IDs
    // must agree, or the success rate would miss them.
    RegisterSpecialOfferShown(offer->OfferID());
    return pack;
}

float ASpecialOffersManager::GetOfferSuccessRate(const ISpecialOfferDefinition& offer) const {
    const int expired = SpecialOffersSO()->GetNumTimesSpecialOfferExpired(offer.OfferID());
    const int bought = GetNumTimesSpecialOfferBought(offer.OfferID());
    // An offer that never expired rates 1, which also keeps the divisor above zero. One sale and
    // three expiries give 1 / 4 = 0.25.
    return expired < 1 ? 1 : static_cast<float>(bought) / static_cast<float>(bought + expired);
}

std::vector<float> ASpecialOffersManager::GetOfferWeights(const std::vector<float>& successRates) const {
    const auto& offers = SpecialOfferGenerators();
    const int lastShown = GetHighestOfferIndex(&ISpecialOffersSO::TryGetSpecialOfferLastShownTime);
    const int lastBought = GetHighestOfferIndex(&ISpecialOffersSO::TryGetSpecialOfferLastBoughtTime);
    // Unlocks one offer beyond the furthest that was both reached by a show and by a sale. With
    // nothing shown or bought it is -1 + 1 = 0, the first offer alone.
    const int lastUnlocked = std::min(lastShown, lastBought) + 1;
    std::vector<float> weights(offers.size());
    float best = -1;
    // Goes from the last unlocked offer down, and a lower one counts only if it sells better than
    // those above it. Rates of 1, 0.5 and 0.25 give weights of 1, 1 and 0.75. If the top one rates
    // 1, it is the only candidate.
    for (int i = std::min(lastUnlocked, static_cast<int>(offers.size()) - 1); i >= 0; --i) {
        if (!offers[i]->IsAvailable() || successRates[i] <= best) continue;
        // Here the offer has expired at least once and was never bought. Its weight shrinks with
        // each expiry, 2/3 after one and 2/4 after two, but doesn't reach zero. As best isn't
        // raised, lower offers stay in the draw.
        if (successRates[i] <= 0) {
            const int expired = SpecialOffersSO()->GetNumTimesSpecialOfferExpired(offers[i]->OfferID());
            weights[i] = 2 / static_cast<float>(expired + 2);
        } else {
            weights[i] = static_cast<float>(i + 1) * successRates[i];
            best = successRates[i];
        }
    }
    return weights;
}

int ASpecialOffersManager::GetHighestOfferIndex(
    std::optional<DateTime> (ISpecialOffersSO::*lastTime)(const std::string&) const) const {
    const auto& offers = SpecialOfferGenerators();
    const Ref<ISpecialOffersSO> saved = SpecialOffersSO();
    int index = static_cast<int>(offers.size()) - 1;
    // Searches from the end, so gaps among the earlier offers don't matter. The member pointer
    // lets the same search serve shows and sales.
    while (index >= 0 && !((*saved).*lastTime)(offers[index]->OfferID()))
        --index;
    return index;
}

Ref<ISpecialOfferDefinition> ASpecialOffersManager::TryGetOfferByID(const std::string& offerID) const {
    for (const Ref<ISpecialOfferDefinition>& offer : SpecialOfferGenerators())
        if (offer->OfferID() == offerID) return offer;
    return nullptr;
}

void ASpecialOffersManager::PauseTimer() {
    if (SpecialOfferTimer_) SpecialOfferTimer_->PauseIfRunning();
}

void ASpecialOffersManager::ResumeTimer() {
    if (SpecialOfferTimer_) SpecialOfferTimer_->Unpause();
}

void ASpecialOffersManager::ClearPauseData() {
    // A timer that is running or has expired is left alone.
    if (SpecialOfferTimer_ && SpecialOfferTimer_->IsPaused()) SpecialOfferTimer_->RemoveTimer();
}

bool ASpecialOffersManager::GrantActiveOfferRewards() {
    // Keeps its own reference, because expiring the timer can empty the active pack through
    // OnOfferExpired.
    const OfferPack pack = GetActiveOffer();
    // An offer that could not be granted stays, since the player may have paid for it.
    if (!pack || !pack->GrantContent()) return false;
    // While it is paused it is being bought, and doesn't count as expired.
    if (SpecialOfferTimer_) SpecialOfferTimer_->ExpireTimer(IfPaused::StayPaused, Expiry::Immediately);
    // Nobody may pay for it again: its reward is gone, and the view that began the purchase may be too.
    if (GetActiveOffer() == pack) SpecialOffersSO()->ActiveRewardPack(nullptr);
    Save(DirtyFlag::OnEndOfFrame);
    return true;
}

void ASpecialOffersManager::OnSpecialOfferBought(const OfferPack& pack, const Ref<StoreProduct>&) {
    // Emptied first, so that an expiry reported from here on finds no pack and can't count the
    // sale as an offer that ran out.
    SpecialOffersSO()->ActiveRewardPack(nullptr);
    ClearPauseData();
    // Has to precede StartCooldown, which reads the last show from the save.
    RegisterSpecialOfferShown(pack->OfferID());
    RegisterSpecialOfferBought(pack->OfferID());
    StartCooldown();
}

void ASpecialOffersManager::RegisterSpecialOfferShown(const std::string& offerID) {
    SpecialOffersSO()->RegisterSpecialOfferShown(offerID);
    Save(DirtyFlag::OnEndOfFrame);
}

void ASpecialOffersManager::RegisterSpecialOfferBought(const std::string& offerID) {
    SpecialOffersSO()->RegisterSpecialOfferBought(offerID);
    Save(DirtyFlag::OnEndOfFrame);
}

std::optional<DateTime> ASpecialOffersManager::TryGetSpecialOfferLastShownTime(const std::string& offerID) const {
    return SpecialOffersSO()->TryGetSpecialOfferLastShownTime(offerID);
}

std::optional<DateTime> ASpecialOffersManager::TryGetSpecialOfferLastBoughtTime(const std::string& offerID) const {
    return SpecialOffersSO()->TryGetSpecialOfferLastBoughtTime(offerID);
}

int ASpecialOffersManager::GetNumTimesSpecialOfferBought(const std::string& offerID) const {
    return SpecialOffersSO()->GetNumTimesSpecialOfferBought(offerID);
}

int ASpecialOffersManager::GetTotalTimesSpecialOfferBought() const {
    return SpecialOffersSO()->GetTotalTimesSpecialOfferBought();
}

void ASpecialOffersManager::ShowClaimRewardWindow(const Any& context) const {
    TryOpenWindow(ClaimRewardWindow_, context);
}

void ASpecialOffersManager::ResetAll() {
    // Wiped before the timers end, because OnOfferExpired reads the save: without a pack or a last
    // show it counts nothing and starts no cool-down.
    SpecialOffersSO()->WipeData();
    Save(DirtyFlag::Immediate);
    Expire(SpecialOfferTimer_);
    // Comes last, to end also a cool-down that the offer's expiry may have started.
    Expire(SpecialOfferCooldownTimer_);
}

} // namespace Qorv
