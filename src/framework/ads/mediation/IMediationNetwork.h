#pragma once
// The outside service that picks adverts from many networks and shows them. It calls back on the main thread.
//
// Its callbacks are per format, not per ad unit: whoever listens to interstitials hears of all of them. Each begins
// with the unit's ID.

#include "engine/Engine.h"
#include "engine/math/Color.h"

#include <optional>

namespace Qorv {

// What the network tells of one advert.
struct MediatedAd : Object {
    std::string AdUnitIdentifier;
    std::string CreativeIdentifier;
    std::string AdFormat;
    std::string Placement;
    std::string NetworkName; // Of the one that served it.
    std::string NetworkPlacement;
    double Revenue = 0; // In US dollars.
    std::string RevenuePrecision;
    std::string DspName;
};

enum class MediationErrorCode { Unspecified, NoFill, AdNotReady, AdDisplayFailed };

struct MediationError {
    MediationErrorCode Code = MediationErrorCode::Unspecified;
    std::string Message;
};

struct MediatedReward {
    std::string Label;
    int Amount = 0;
};

struct MediationConfiguration {
    std::string CountryCode;
};

using MediatedAdEvent = Event<const std::string&, const Ref<MediatedAd>&>;

// What all formats have in common.
class IMediatedFormat {
public:
    virtual ~IMediatedFormat() = default;
    virtual void Load(const std::string& unit) = 0;
    virtual void Show(const std::string& unit) = 0;

    MediatedAdEvent OnLoaded, OnClicked, OnRevenuePaid;
    Event<const std::string&, const MediationError&> OnLoadFailed;
};

class IMediatedFullScreen : public virtual IMediatedFormat {
public:
    virtual bool IsReady(const std::string& unit) const = 0;

    MediatedAdEvent OnDisplayed, OnHidden;
    Event<const std::string&, const MediationError&, const Ref<MediatedAd>&> OnDisplayFailed;
    // Only of rewarded videos. It may come just after the advert was hidden.
    Event<const std::string&, const MediatedReward&, const Ref<MediatedAd>&> OnRewardReceived;
};

class IMediatedBanner : public virtual IMediatedFormat {
public:
    enum class Position { TopCenter, BottomCenter };
    static constexpr float ScreenWidth = -1;

    // It begins to load by itself, and refreshes itself until that is stopped.
    virtual void Create(const std::string& unit, Position position) = 0;
    virtual void SetExtraParameter(const std::string& unit, const std::string& key, const std::string& value) = 0;
    virtual void StartAutoRefresh(const std::string& unit) = 0;
    virtual void StopAutoRefresh(const std::string& unit) = 0;
    virtual void SetBackgroundColor(const std::string& unit, Color color) = 0;
    virtual void UpdatePosition(const std::string& unit, Position position) = 0;
    virtual void Hide(const std::string& unit) = 0;
    virtual void DestroyBanner(const std::string& unit) = 0;
    // Both in density-independent pixels.
    virtual float GetAdaptiveHeight(float width) const = 0;

    MediatedAdEvent OnExpanded, OnCollapsed;
};

class IMediationNetwork {
public:
    virtual ~IMediationNetwork() = default;

    // These three come before Initialize.
    virtual void SetSdkKey(const std::string& key) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    // Adverts are personalised only with it.
    virtual void SetHasUserConsent(bool hasConsent) = 0;
    virtual void Initialize() = 0;

    virtual IMediatedFullScreen& Interstitial() = 0;
    virtual IMediatedFullScreen& Rewarded() = 0;
    virtual IMediatedFullScreen& AppOpen() = 0;
    virtual IMediatedBanner& Banner() = 0;

    virtual bool IsMuted() const = 0;
    virtual void IsMuted(bool isMuted) = 0;
    // Finishes when the form is dismissed, with none if all went well.
    virtual Task<std::optional<MediationError>> ShowConsentFlowForExistingUser() = 0;

    virtual void SetCreativeDebuggerEnabled(bool isEnabled) = 0;
    virtual void ShowMediationDebugger() = 0;
    virtual void ShowCreativeDebugger() = 0;

    Event<const MediationConfiguration&> OnInitialized;
};

// The registered one. Throws if there is none.
IMediationNetwork& MediationNetwork();

} // namespace Qorv
