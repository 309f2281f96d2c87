#pragma once
// One full-screen format of the stand-in for the mediation network. It holds one advert at a time, the trailer. A show
// reports displayed, revenue, the reward if there is one and the trailer ran to its end, and hidden.

#include "framework/ads/mediation/IMediationNetwork.h"
#include "standins/adverts/TrailerKind.h"

namespace StandIns {

class FullScreenStandIn : public Component, public virtual IMediatedFullScreen {
public:
    void Configure(std::string format, TrailerKind kind);

    void Load(const std::string& unit) override;
    bool IsReady(const std::string& unit) const override { return loaded_ && loaded_->AdUnitIdentifier == unit; }
    void Show(const std::string& unit) override;

private:
    Task<> Fetch(std::string unit);
    Routine Refuse(std::string unit);
    Task<> Play(Ref<MediatedAd> ad);
    void ReportDisplayed(const Ref<MediatedAd>& ad) const;
    Ref<MediatedAd> MakeAd(const std::string& unit) const;

    std::string format_;
    TrailerKind kind_ = TrailerKind::Unrewarded;
    bool isLoading_ = false;
    Ref<MediatedAd> loaded_;
};

} // namespace StandIns
