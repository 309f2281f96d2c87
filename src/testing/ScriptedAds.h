/*
 * Stands in for the ad networks under a real ads manager, so that the test decides what is loaded,
 * what refuses to show and when an advert appears, completes or closes. Networks defines one asset
 * with the three formats, builds it three times below the manager, and finishes the manager's
 * loading in its constructor. The vectors it fills give the test the adapters' own components,
 * whose flags are read anew at each call. The rewarded formats report through signals, while the
 * interstitial only returns whether it was shown.
 */
#pragma once
// The real ads service over adapters whose adverts the test plays by hand.

#include "framework/ads/managers/BaseAdsManager.h"
#include "testing/TestGame.h"

namespace Qorv {

struct NamedAdInfo : AAdInfo {
    std::string network;
    double revenue = 0;

    std::string AdUnitIdentifier() const override { return "unit"; }
    std::string CreativeIdentifier() const override { return {}; }
    std::string AdFormat() const override { return {}; }
    std::string Placement() const override { return {}; }
    std::string NetworkName() const override { return network; }
    std::string NetworkPlacement() const override { return {}; }
    double Revenue() const override { return revenue; }
    std::string RevenuePrecision() const override { return {}; }
};

struct ScriptedAdverts : AAdverts {};

// Its network is named after its object.
struct ScriptedFormat : Component, virtual ILoadedAd, virtual IAd {
    bool isLoaded = true, refuses = false, appearsAtOnce = true;
    int shows = 0;
    // The same object is handed out each time, so a revenue that the test changes also shows in
    // infos given out earlier.
    Ref<NamedAdInfo> info = New<NamedAdInfo>();

    void OnCreate() override { info->network = GetObject().Name(); }
    void Load(const AdUnit&) override {}
    bool IsLoaded(const AdUnit&) const override { return isLoaded; }
    bool IsVisible() const override { return false; }
    // The count goes up last, so it leaves out the attempts that were refused or had nothing
    // loaded.
    bool Show() { return isLoaded && !refuses && ++shows; }
};

struct ScriptedRewardedAd : ScriptedFormat, virtual IRewardedAds {
    // The assignment runs only if something is loaded; otherwise adInfo keeps what the caller had
    // in it.
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override { return isLoaded && (adInfo = info); }
    bool ShowIfReady(const std::string& location, const AdUnit&) override {
        if (!Show()) return false;
        // Listeners hear of the advert before ShowIfReady returns. With appearsAtOnce off, nothing
        // is dispatched here.
        if (appearsAtOnce) OnVisibleChangeSignal().Dispatch(location, info, true);
        return true;
    }
    void Complete(const std::string& location) { OnWatchCompletedSignal().Dispatch(location, info); }
    void Close(const std::string& location) { OnVisibleChangeSignal().Dispatch(location, info, false); }
};

struct ScriptedVideo : ScriptedRewardedAd, virtual IRewardedVideoAds {};
struct ScriptedRewardedInterstitial : ScriptedRewardedAd, virtual IRewardedInterstitialAds {};

struct ScriptedInterstitial : ScriptedFormat, virtual IInterstitialAds {
    // Unlike the rewarded formats, this gives its info even while nothing is loaded.
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override { return bool(adInfo = info); }
    bool ShowIfReady(const AdUnit&) override { return Show(); }
    void LoadAndShow(const AdUnit&) override {}
};

// A strategy over the adapters A, B and C.
struct Networks : TestGame {
    // The strategy is pasted in behind "$type", so it begins with a quoted type name and may go on
    // with more properties, but leaves out the closing brace.
    explicit Networks(std::string_view strategy = R"("MultiSourceAdsManager", "Adverts": ["#A", null, "#B"])",
                      const Action<>& defineAssets = {}) {
        // Comes before the build, so that the new objects already find the test's assets.
        if (defineAssets) defineAssets();
        Assets::Define("test/network", R"({"components": [{"$type": "ScriptedAdverts", "SetDontDestroyOnLoad": false},
            {"$type": "ScriptedVideo"}, {"$type": "ScriptedRewardedInterstitial"}, {"$type": "ScriptedInterstitial"}]})");
        const auto root = Build(R"({"components": [{"$type": )" + std::string(strategy) + R"(}], "children": [
            {"template": "test/network", "name": "A"}, {"template": "test/network", "name": "B"},
            {"template": "test/network", "name": "C"}]})");
        ads = root->GetComponent<BaseAdsManager>();
        videos = root->GetComponentsInChildren<ScriptedVideo>();
        rewardedInterstitials = root->GetComponentsInChildren<ScriptedRewardedInterstitial>();
        Finish(ads->Load({}));
    }

    Ref<BaseAdsManager> ads;
    std::vector<Ref<ScriptedVideo>> videos;
    std::vector<Ref<ScriptedRewardedInterstitial>> rewardedInterstitials;
};

} // namespace Qorv
