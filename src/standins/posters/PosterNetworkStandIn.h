#pragma once
// Plays the network that paints adverts into scenes. It asks for nothing by itself: debug commands do that for it.

#include "framework/ads/inscene/IInSceneNetwork.h"
#include "framework/core/services/AService.h"
#include "standins/StandIns.h"

namespace StandIns {

class PosterNetworkStandIn : public AService<IInSceneNetwork>, public virtual IInSceneNetwork {
public:
    static constexpr float AudioAdSeconds = 3;

    static void Describe(TypeBuilder<PosterNetworkStandIn>& type);

    bool IsReady() const override { return isReady_; }
    void SetApplicationVersion(const std::string& version) override { version_ = version; }
    void SetGameKey(const std::string&) override {} // Any will do.
    void EnableAudioAds() override { hasAudioAds_ = true; }
    void ReportPurchase(const InScenePurchase& purchase, const std::string& transactionID) override;
    void ReportFailedPurchase(const InScenePurchase& purchase, const std::string& reason) override;

    // One of audio, pause, resume and buy=PRODUCT.
    void Ask(const std::string& request);

protected:
    void OnCreate() override;

private:
    Routine Connect();
    Routine PlayAudioAd();
    void RecordPurchase(const InScenePurchase& purchase, const std::string& outcome) const;

    std::string version_;
    bool isReady_ = false;
    bool hasAudioAds_ = false;
};

} // namespace StandIns
