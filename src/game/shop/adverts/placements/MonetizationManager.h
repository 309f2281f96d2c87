#pragma once
// Decides when the game shows a banner or an interstitial by itself: from which battle on, how often, and at which
// places. The rules are data, in assets/adverts/. Videos that the player asks for don't pass through here.

#include "framework/ads/AdTypes.h"
#include "framework/core/services/AService.h"

namespace Qorv {
class BaseTimerController;
class ChangedVariable;
class IAds;
template <class T> class AVariable;
} // namespace Qorv

namespace Entities {

class AdPlacementsConfigData;
class AdPlacementsConfigDataEntry;
struct AdsRemovedEvent;
class MonetizationConfigData;
class MonetizationDataVariable;
class MonetizationSO;

enum class InterstitialCooldowns { Heed, Ignore };

class MonetizationManager : public AService<MonetizationManager> {
public:
    static void Describe(TypeBuilder<MonetizationManager>& type);

    // False once adverts are removed.
    bool CanShowAds() const;
    bool CanShowBanner() const;
    bool CanShowInterstitial(InterstitialCooldowns cooldowns) const;
    bool CanShowRewardedAd() const;
    bool IsAnyAdVisiblyOpen() const;

    // A place that isn't listed may always be used.
    bool CanShowAdPlacement(const std::string& placementID) const;
    bool IsAdPlacementUnderCooldown(const std::string& placementID) const;
    bool MaxUseStreakForAdPlacementReached(const std::string& placementID) const;
    // Draws anew at each call.
    bool CheckRandomShowChance(const std::string& placementID) const;
    bool TryGetConfigEntryForAdPlacement(const std::string& placementID, Ref<AdPlacementsConfigDataEntry>& entry) const;
    // Does nothing for a place that isn't listed.
    void RecordAdPlacementUse(const std::string& placementID);

    bool ShowBannerIfPossible(BannerPosition position);
    // The callback is called once, and only if the answer is true. Each further request drops that of the one before.
    bool ShowInterstitialIfPossible(const std::string& placementID, const Action<>& onClosedOrFailed = {});

    void StartInterstitialCooldown(float seconds);
    void CancelInterstitialCooldown();
    void CancelRemoveAdsPopupCooldown();

    int GamesPlayed() const;
    // The number of battles after which the player gets the first tickets.
    int SkipItFreePackageAtGames() const;
    Ref<MonetizationSO> Data() const;

    // Both are 0 until their beginning has been recorded. That of the session is, when this starts.
    std::int64_t GetSecondsFromSessionStart() const;
    std::int64_t GetSecondsFromStartOfCurrentMatch() const;
    void RecordCurrentSessionStart();
    void RecordCurrentMatchStartEpoch();

protected:
    void OnStart() override;

private:
    void ListenTo(Ref<IAds> ads);
    void OnInterstitialVisibleChange(bool isVisible, const Ref<IAdInfo>&);
    void OnInterstitialFailed(const Ref<IAdInfo>&) { onInterstitialClosedOrFailed_.Dispatch(); }
    void OnRewardedVideoCompleted(const std::string&, const Ref<IAdInfo>&);
    void OnGamesPlayedChanged(ChangedVariable);
    void OnAdsRemoved(const AdsRemovedEvent&) { UpdateBannerVisibility(); }
    void UpdateBannerVisibility();
    bool IsBannerPlacementAllowed() const;

    Ref<MonetizationConfigData> MonetizationRemoteConfigData_;
    Ref<AdPlacementsConfigData> AdPlacementsRemoteConfig_;
    Ref<AVariable<int>> GamesPlayedVariable_;
    std::string BannerPlacementID_;
    Ref<BaseTimerController> RemoveAdsPopupCooldownTimer_;
    Ref<BaseTimerController> InterstitialsCooldownTimer_;
    Ref<BaseTimerController> InterstitialsCooldownAfterRewardedAdTimer_;
    Ref<MonetizationDataVariable> Data_;

    Signal<> onInterstitialClosedOrFailed_;
    std::int64_t epochSessionStart_ = 0;
    std::int64_t epochCurrentMatchStart_ = 0;
};

} // namespace Entities
