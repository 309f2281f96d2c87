/*
 * Decides whether banners, interstitials and rewarded videos may be shown, and shows the first
 * two. A request has to pass the general rules, such as removed adverts and the remote conditions,
 * and then the rules of its placement, which rest on recorded uses. Signals from the ads service
 * start the cool-downs and tell the waiting caller that an interstitial has ended. Showing an
 * advert doesn't record the use of its placement; that takes a separate call to
 * RecordAdPlacementUse.
 */
#include "game/shop/adverts/placements/MonetizationManager.h"

#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/data/variables/AVariable.h"
#include "framework/ui/timers/BaseTimerController.h"
#include "framework/utils/time/DateTimeHelper.h"
#include "game/shop/adverts/AdsManager.h"
#include "game/shop/adverts/placements/AdPlacementsConfigData.h"
#include "game/shop/adverts/placements/MonetizationConfigData.h"
#include "game/shop/adverts/placements/MonetizationSO.h"

namespace Entities {
namespace {

using ConditionExtensions::TryEvaluate;
using DateTimeHelper::NowInEpochSeconds;

// The count must exceed this, so without remote rules interstitials begin once 3 games have been
// played.
constexpr int GamesBeforeInterstitialsWithoutRules = 2;

// A timer that isn't set counts as not running, and so holds nothing back.
bool IsRunning(const Ref<BaseTimerController>& timer) {
    return timer && timer->IsRunning();
}

// A length of 0 means that there is no cool-down.
void Start(const Ref<BaseTimerController>& timer, float seconds) {
    if (timer && seconds > 0) timer->StartTimer(seconds);
}

void Expire(const Ref<BaseTimerController>& timer) {
    if (timer) timer->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
}

// An epoch below 1 stands for a start that was never recorded, and gives 0 instead of the time
// since 1970. A start at 1,000 gives 90 when the clock is at 1,090.
std::int64_t SecondsSince(std::int64_t epoch) {
    return epoch < 1 ? 0 : NowInEpochSeconds() - epoch;
}

} // namespace

REGISTER_TYPE(MonetizationManager);

void MonetizationManager::Describe(TypeBuilder<MonetizationManager>& type) {
    using Self = MonetizationManager;
    type.Base<ABaseService>();
    type.Field("MonetizationRemoteConfigData", &Self::MonetizationRemoteConfigData_);
    type.Field("AdPlacementsRemoteConfig", &Self::AdPlacementsRemoteConfig_);
    type.Field("GamesPlayedVariable", &Self::GamesPlayedVariable_);
    type.Field("BannerPlacementID", &Self::BannerPlacementID_);
    type.Field("RemoveAdsPopupCooldownTimer", &Self::RemoveAdsPopupCooldownTimer_);
    type.Field("InterstitialsCooldownTimer", &Self::InterstitialsCooldownTimer_);
    type.Field("InterstitialsCooldownAfterRewardedAdTimer", &Self::InterstitialsCooldownAfterRewardedAdTimer_);
    type.Field("Data", &Self::Data_);
}

void MonetizationManager::OnStart() {
    // Comes first, so that the session has its start before any of the listeners below can run.
    RecordCurrentSessionStart();
    AGame::OnServiceWeak<IAds>(Bind<&MonetizationManager::ListenTo>(this));
    GamesPlayedVariable_->OnChangedEvent().Add(Bind<&MonetizationManager::OnGamesPlayedChanged>(this));
    AGame::GlobalEventAggregator()->Register<AdsRemovedEvent>(Bind<&MonetizationManager::OnAdsRemoved>(this));
}

void MonetizationManager::ListenTo(Ref<IAds> ads) {
    using Self = MonetizationManager;
    ads->OnInterstitialVisibleChangeSignal().AddListener(Bind<&Self::OnInterstitialVisibleChange>(this));
    ads->OnInterstitialFailedToDisplaySignal().AddListener(Bind<&Self::OnInterstitialFailed>(this));
    ads->OnRewardedVideoCompletedSignal().AddListener(Bind<&Self::OnRewardedVideoCompleted>(this));
}

void MonetizationManager::OnInterstitialVisibleChange(bool isVisible, const Ref<IAdInfo>&) {
    // The cool-down begins when the interstitial appears, not when it closes, so the time spent
    // watching is part of the wait. Closing only calls back whoever asked for the advert.
    if (!isVisible) return onInterstitialClosedOrFailed_.Dispatch();
    if (MonetizationRemoteConfigData_)
        StartInterstitialCooldown(MonetizationRemoteConfigData_->CooldownBetweenInterstitials);
}

// Watching a second video doesn't put the next interstitial off any further.
void MonetizationManager::OnRewardedVideoCompleted(const std::string&, const Ref<IAdInfo>&) {
    if (MonetizationRemoteConfigData_ && !IsRunning(InterstitialsCooldownAfterRewardedAdTimer_))
        Start(InterstitialsCooldownAfterRewardedAdTimer_,
              MonetizationRemoteConfigData_->InterstitialsCooldownAfterRewardedAd);
}

void MonetizationManager::OnGamesPlayedChanged(ChangedVariable) {
    UpdateBannerVisibility();
}

void MonetizationManager::UpdateBannerVisibility() {
    if (CanShowBanner() && IsBannerPlacementAllowed())
        ShowBannerIfPossible(BannerPosition::Bottom);
    else if (const auto ads = AGame::Service<IAds>())
        ads->HideBanner(BannerPosition::All);
}

// Without an ads service nothing says that adverts were removed, so the answer is yes. The methods
// that show an advert check for the service themselves.
bool MonetizationManager::CanShowAds() const {
    const auto ads = AGame::Service<IAds>();
    return !ads || !ads->HasRemoveAds();
}

// Missing remote data forbids the banner, whereas interstitials then fall back on the number of
// games and rewarded videos are allowed.
bool MonetizationManager::CanShowBanner() const {
    return CanShowAds() && MonetizationRemoteConfigData_ && TryEvaluate(MonetizationRemoteConfigData_->CanShowBanner);
}

bool MonetizationManager::CanShowInterstitial(InterstitialCooldowns cooldowns) const {
    if (!CanShowAds()) return false;
    if (!MonetizationRemoteConfigData_) return GamesPlayed() > GamesBeforeInterstitialsWithoutRules;
    if (!TryEvaluate(MonetizationRemoteConfigData_->CanShowInterstitial)) return false;
    // Ignore lifts only the two timers; removed adverts and the remote condition have been heeded
    // by now. With Heed, either running timer is enough to refuse.
    return cooldowns == InterstitialCooldowns::Ignore ||
           !(IsRunning(InterstitialsCooldownTimer_) || IsRunning(InterstitialsCooldownAfterRewardedAdTimer_));
}

// Doesn't ask CanShowAds, so a player who has removed adverts can still watch a video for a
// reward.
bool MonetizationManager::CanShowRewardedAd() const {
    return !MonetizationRemoteConfigData_ || TryEvaluate(MonetizationRemoteConfigData_->CanShowRewardedAd);
}

// Counts the offer wall and app-open adverts too, but not banners, which leave the game in use.
bool MonetizationManager::IsAnyAdVisiblyOpen() const {
    const auto ads = AGame::Service<IAds>();
    return ads && (ads->IsInterstitialVisible() || ads->IsRewardedVideoVisible() || ads->IsOfferWallVisible() ||
                   ads->IsAppOpenVisible());
}

// A placement without an entry has no rules and is allowed. The random draw stands last, so it is
// made only when all the fixed rules have passed.
bool MonetizationManager::CanShowAdPlacement(const std::string& placementID) const {
    Ref<AdPlacementsConfigDataEntry> entry;
    return !TryGetConfigEntryForAdPlacement(placementID, entry) ||
           (entry->IsUnlocked() && entry->CanShow() && !IsAdPlacementUnderCooldown(placementID) &&
            !MaxUseStreakForAdPlacementReached(placementID) && CheckRandomShowChance(placementID));
}

bool MonetizationManager::IsAdPlacementUnderCooldown(const std::string& placementID) const {
    return Data()->GetAdPlacementData(placementID).IsCooldownActive();
}

bool MonetizationManager::MaxUseStreakForAdPlacementReached(const std::string& placementID) const {
    return Data()->GetAdPlacementData(placementID).IsMaxStreakReached();
}

bool MonetizationManager::CheckRandomShowChance(const std::string& placementID) const {
    Ref<AdPlacementsConfigDataEntry> entry;
    // A chance of 0.25 allows a draw of 0.2 and refuses one of 0.3. The default of -1 allows the
    // advert without a draw.
    return !TryGetConfigEntryForAdPlacement(placementID, entry) || entry->ChanceToShow < 0 ||
           Random::Range(0.f, 1.f) <= entry->ChanceToShow;
}

bool MonetizationManager::TryGetConfigEntryForAdPlacement(const std::string& placementID,
                                                          Ref<AdPlacementsConfigDataEntry>& entry) const {
    // The assignment is itself the test: the entry is handed to the caller, and a null one makes
    // the result false.
    return bool(entry = AdPlacementsRemoteConfig_->Find(placementID));
}

void MonetizationManager::RecordAdPlacementUse(const std::string& placementID) {
    Ref<AdPlacementsConfigDataEntry> entry;
    // An unlisted placement has neither a streak nor a cool-down to keep, so nothing is recorded
    // for it.
    if (!TryGetConfigEntryForAdPlacement(placementID, entry)) return;
    Data()->RecordUse(placementID, entry->MaxUseStreak);
    // The present number of games is the base for the cool-down in matches. A use after 12 games
    // with a cool-down of 3 passes on 12 and 3.
    Data()->StartCooldown(placementID, entry->UsageCooldownInSeconds, GamesPlayed(), entry->UsageCooldownInMatches);
}

bool MonetizationManager::IsBannerPlacementAllowed() const {
    // An empty ID ties the banner to no placement, which leaves just the general rules.
    return BannerPlacementID_.empty() || CanShowAdPlacement(BannerPlacementID_);
}

bool MonetizationManager::ShowBannerIfPossible(BannerPosition position) {
    const auto ads = AGame::Service<IAds>();
    return ads && CanShowBanner() && IsBannerPlacementAllowed() && ads->ShowBannerIfReady(position, BannerSize::Normal);
}

bool MonetizationManager::ShowInterstitialIfPossible(const std::string& placementID, const Action<>& onClosedOrFailed) {
    // Drops the last caller's callback before any return, so that it can't be called for an advert
    // that somebody else requested.
    onInterstitialClosedOrFailed_.RemoveAllListeners();
    const auto ads = AGame::Service<IAds>();
    if (!ads || !CanShowInterstitial(InterstitialCooldowns::Heed) || !CanShowAdPlacement(placementID) ||
        !ads->ShowInterstitialIfReady(placementID))
        return false;
    // Added only once the advert has been accepted. After a false result the callback won't run,
    // and the caller must carry on by itself. Closing and failing both dispatch, but AddOnce lets
    // it run a single time.
    if (onClosedOrFailed) onInterstitialClosedOrFailed_.AddOnce(onClosedOrFailed);
    return true;
}

// A length of 0 or less doesn't stop a timer that is already running; CancelInterstitialCooldown
// does that.
void MonetizationManager::StartInterstitialCooldown(float seconds) {
    Start(InterstitialsCooldownTimer_, seconds);
}

// Leaves the cool-down after a rewarded video running, so CanShowInterstitial may still refuse.
void MonetizationManager::CancelInterstitialCooldown() {
    Expire(InterstitialsCooldownTimer_);
}

void MonetizationManager::CancelRemoveAdsPopupCooldown() {
    Expire(RemoveAdsPopupCooldownTimer_);
}

int MonetizationManager::GamesPlayed() const {
    return GamesPlayedVariable_->GetValue();
}

int MonetizationManager::SkipItFreePackageAtGames() const {
    // Without remote data a newly made config lends its default of 6, so that number is kept in
    // one place.
    return MonetizationRemoteConfigData_ ? MonetizationRemoteConfigData_->SkipItFreePackageAfterGames
                                         : MonetizationConfigData().SkipItFreePackageAfterGames;
}

Ref<MonetizationSO> MonetizationManager::Data() const {
    return Data_->GetValue();
}

std::int64_t MonetizationManager::GetSecondsFromSessionStart() const {
    return SecondsSince(epochSessionStart_);
}

std::int64_t MonetizationManager::GetSecondsFromStartOfCurrentMatch() const {
    return SecondsSince(epochCurrentMatchStart_);
}

void MonetizationManager::RecordCurrentSessionStart() {
    epochSessionStart_ = NowInEpochSeconds();
}

// Has to be called at the start of each battle, since the seconds are counted from the latest
// call.
void MonetizationManager::RecordCurrentMatchStartEpoch() {
    epochCurrentMatchStart_ = NowInEpochSeconds();
}

} // namespace Entities
