#pragma once
// What the second network's formats share: each holds one advert at a time, loads it, and tries again if that fails.

#include "framework/ads/adapters/AdFormats.h"
#include "framework/ads/adapters/LoadRetry.h"
#include "framework/ads/second/GoogleMobileAdInfo.h"

namespace Qorv {

class ASecondNetworkFormat : public Component,
                             public virtual ILoadedAd,
                             public virtual IAd,
                             protected ISecondAdListener {
public:
    static void Describe(TypeBuilder<ASecondNetworkFormat>& type);

    // The adapter calls it when the network has started.
    void Initialize();
    bool Initialized() const { return initialized_; }
    std::string GetAdUnitId() const;

    // The unit is always the format's own.
    void Load(const AdUnit& = {}) override;
    bool IsLoaded(const AdUnit& = {}) const override { return initialized_ && ad_ && ad_->CanShow(); }
    bool IsVisible() const override { return isVisible_; }

protected:
    ASecondNetworkFormat(SecondAdFormat format, std::string androidTestUnit, std::string iosTestUnit)
        : AndroidTestAdUnitId_(std::move(androidTestUnit)), IOSTestAdUnitId_(std::move(iosTestUnit)), format_(format) {}

    void OnDestroy() override;
    virtual void OnAdLoaded() {}

    void ShowHeldAd();
    // The network has answered the request to show, one way or the other.
    void EndOpening() { isOpening_ = false; }
    void ReloadIfAutomatic();
    Ref<SecondAdResponse> HeldResponse() const { return ad_->Response(); }
    Ref<GoogleMobileAdInfo> NewAdInfo() const { return New<GoogleMobileAdInfo>(format_, HeldResponse()); }
    bool TriesLoadOnFailedShowRequest() const { return TryLoadOnFailedShowRequest_; }

    bool isVisible_ = false;

private:
    void FinishInitializing();
    void LoadLastUnit();
    void LoadUnit(std::string unit);
    void OnLoadAnswered(const Ref<ASecondAd>& ad, const std::optional<SecondAdError>& error);
    void OnLoadFailed(const SecondAdError& error);
    void DisposeOfHeldAd();
    std::string NameInLog() const;
    std::string AdvertInLog() const;

    std::string AdUnitId_;
    bool UseTestIdsWhenIsDeveloper_ = true;
    std::string AndroidTestAdUnitId_;
    std::string IOSTestAdUnitId_;
    float InitDelay_ = 0;
    bool AutoLoad_ = true;
    bool TryLoadOnFailedShowRequest_ = true;

    SecondAdFormat format_;
    bool initialized_ = false;
    bool loadingAd_ = false;
    bool isOpening_ = false;
    std::string lastUnit_;
    Ref<ASecondAd> ad_;
    LoadRetry retry_;
};

} // namespace Qorv
