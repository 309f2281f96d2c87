#pragma once
// One advert of the stand-in for the second network. A show reports opened, the impression, one cent, the reward if
// there is one and the trailer ran to its end, and closed.

#include "framework/ads/second/ISecondAdNetwork.h"
#include "standins/StandIns.h"

namespace StandIns {

class SecondStandInAd : public ASecondAd {
public:
    SecondStandInAd(SecondAdFormat format, const std::string& unit);

    bool CanShow() const override { return !isSpent_; }
    void Show() override;
    Ref<SecondAdResponse> Response() const override { return response_; }
    void Subscribe(ISecondAdListener& listener) override { listener_ = &listener; }
    void Dispose() override;

private:
    static Task<> Play(Ref<SecondStandInAd> ad);
    void ReportOpened() const;

    bool isRewarded_;
    bool isSpent_ = false;
    Ref<SecondAdResponse> response_ = New<SecondAdResponse>();
    ISecondAdListener* listener_ = nullptr; // Any of its calls may dispose of this advert.
};

} // namespace StandIns
