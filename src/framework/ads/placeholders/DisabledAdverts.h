/*
 * Declares an adapter and its companion components, which hold little more than settings. The
 * initial values of the fields are what applies where data leaves a key out, so changing one
 * changes existing objects that rely on it. The adapter's calls all end in the same warning, and
 * the companions make no calls to it.
 */
#pragma once
// The adapter of a further mediation network, which is switched off: it keeps its settings, and warns when it is used.

#include "framework/ads/adapters/ANetworkAdverts.h"
#include "framework/core/services/ILoadable.h"

namespace Qorv {

class IronSourceAdverts : public ANetworkAdverts {
public:
    static void Describe(TypeBuilder<IronSourceAdverts>& type);

    // Changes no state, so it can be called repeatedly; each call logs the warning again.
    void Initialize() { WarnOfBeingDisabled(); }
    void ShowMediationDebugger() { WarnOfBeingDisabled(); }
    void ValidateIntegration() { WarnOfBeingDisabled(); }
    // The argument has no name because the player's choice is neither stored nor passed on.
    void SetConsent(bool) { WarnOfBeingDisabled(); }

    const std::string& AndroidAppKey() const { return AndroidAppKey_; }
    const std::string& IOSAppKey() const { return IOSAppKey_; }
    bool ShouldTrackNetworkState() const { return ShouldTrackNetworkState_; }

protected:
    // Calls Initialize only if InitializeOnStart_ is set.
    void OnStart() override;

private:
    bool LoadIdsFromSettings_ = true;
    std::string AndroidAppKey_;
    std::string IOSAppKey_;
    bool InitializeOnStart_ = false;
    bool ShouldTrackNetworkState_ = false;

    // Static, as the message depends on no setting of the adapter.
    static void WarnOfBeingDisabled();
};

class IronSourceInitializeWithConsent : public Component, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<IronSourceInitializeWithConsent>& type);

    // Returns the set of types that this component declares it depends on.
    TypeSet GetDependencies() const override;
};

class IronSourceAdvertsAdQuality : public Component {
public:
    static void Describe(TypeBuilder<IronSourceAdvertsAdQuality>& type);
};

// The settings have no accessors: they are reached only through Describe.
class IronSourceInterstitialAds : public Component {
public:
    static void Describe(TypeBuilder<IronSourceInterstitialAds>& type);

private:
    bool AutoPreload_ = true;
    int AutoPreloadDelay_ = 0;
    bool TryLoadOnFailedShowRequest_ = true;
    bool ReloadAfterShown_ = true;
};

class IronSourceRewardedVideoAds : public Component {
public:
    static void Describe(TypeBuilder<IronSourceRewardedVideoAds>& type);

    static constexpr float CONFIRMATION_WAIT_TIME = 0.5f;

private:
    float InitDelay_ = 0;
};

class IronSourceOfferWallAds : public Component {
public:
    static void Describe(TypeBuilder<IronSourceOfferWallAds>& type);

private:
    bool ClientSideCallbacks_ = false;
    std::string CustomWalletID_;
};

// A type of its own, not a subclass of IronSourceOfferWallAds, so a lookup of that class doesn't
// find it.
class IronSourceOfferWallAdsDeprecation : public Component {
public:
    static void Describe(TypeBuilder<IronSourceOfferWallAdsDeprecation>& type);

private:
    bool ClientSideCallbacks_ = false;
    std::string CustomWalletID_;
};

class IronSourceBannerAds : public Component {};

} // namespace Qorv
