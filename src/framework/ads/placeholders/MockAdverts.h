/*
 * Declares a mock adapter, a shared base of settings for its formats, and the formats, which
 * differ mainly in the ranges they hand to that base. The ranges are defaults: fields named in
 * Describe can be set from data afterwards. Only the banner adds state that changes at run time,
 * its wanted visibility, and signals for others to listen to.
 */
#pragma once
// The settings of a mock network. Nothing simulates adverts from them, and the adapter removes itself when it is made.

#include "framework/ads/adapters/AAdverts.h"
#include "framework/data/values/MinMaxPair.h"

namespace Qorv {

class MockAdverts : public AAdverts {
public:
    static void Describe(TypeBuilder<MockAdverts>& type);

protected:
    // Destroys this component alone. The object and the formats beside it stay, so the banner's
    // state and signals can still be used.
    void OnCreate() override { Engine::Destroy(Ref<Component>(this)); }
};

class AMockFormat : public Component {
public:
    static void Describe(TypeBuilder<AMockFormat>& type);

protected:
    // Each format passes its own load time in seconds and its revenue range, lower bound first.
    // The constructor is protected, so the base is made only as part of a format.
    AMockFormat(MinMaxPair loadSeconds, MinMaxPair revenue)
        : VirtualLoadTime_(loadSeconds), SimulatedRevenueLimits_(revenue) {}

private:
    bool AutoPreload_ = true;
    int AutoPreloadDelay_ = 5;
    bool ReloadAfterShown_ = true;
    MinMaxPair VirtualLoadTime_;
    MinMaxPair SimulatedRevenueLimits_;
};

class MockInterstitialAds : public AMockFormat {
public:
    static void Describe(TypeBuilder<MockInterstitialAds>& type);

    MockInterstitialAds() : AMockFormat({2, 10}, {0.1f, 0.8f}) {}
};

class MockRewardedInterstitialAds : public AMockFormat {
public:
    static void Describe(TypeBuilder<MockRewardedInterstitialAds>& type);

    MockRewardedInterstitialAds() : AMockFormat({1, 3}, {0.1f, 0.8f}) {}
};

class MockRewardedVideoAds : public AMockFormat {
public:
    static void Describe(TypeBuilder<MockRewardedVideoAds>& type);

    // By default a rewarded video takes 1 to 3 seconds to load and earns 0.5 to 2, against 2 to 10
    // seconds and 0.1 to 0.8 for an interstitial.
    MockRewardedVideoAds() : AMockFormat({1, 3}, {0.5f, 2}) {}
};

class MockAppOpenAds : public Component {
public:
    static void Describe(TypeBuilder<MockAppOpenAds>& type);

private:
    bool AutoLoad_ = true;
    bool TryLoadOnFailedShowRequest_ = true;
    MinMaxPair VirtualLoadTime_{1, 5};
};

class MockBannerAds : public AMockFormat {
public:
    static void Describe(TypeBuilder<MockBannerAds>& type);

    MockBannerAds() : AMockFormat({2, 10}, {0.5f, 2}) {}

    bool IsSetToVisible() const { return isSetToVisible_; }
    void IsSetToVisible(bool isSetToVisible);
    Signal<bool>& OnSetToVisibleChangeSignal() { return setToVisibleChange_; }
    AdSignal& OnRevenuePaidSignal() { return revenuePaid_; }

private:
    bool AutoOpenOnPreloadFinish_ = true;

    // Describe leaves this out, so data cannot set it, and a new banner starts out hidden.
    bool isSetToVisible_ = false;
    Signal<bool> setToVisibleChange_;
    AdSignal revenuePaid_;
};

} // namespace Qorv
