#pragma once
// The banner of the stand-in for the mediation network. It has one advert, so all that its automatic refresh does is to
// try a failed load again. That advert pays when it is first shown, and gives way to a full-screen one.

#include "framework/ads/mediation/IMediationNetwork.h"
#include "standins/StandIns.h"

namespace StandIns {

class BannerStrip;

class BannerStandIn : public Component, public virtual IMediatedBanner {
public:
    static constexpr double RefreshSeconds = 10;

    static void Describe(TypeBuilder<BannerStandIn>& type);

    void Create(const std::string& unit, Position position) override;
    void SetExtraParameter(const std::string&, const std::string&, const std::string&) override {}
    void StartAutoRefresh(const std::string&) override { refreshes_ = true; }
    void StopAutoRefresh(const std::string&) override { refreshes_ = false; }
    void SetBackgroundColor(const std::string& unit, Color color) override;
    void UpdatePosition(const std::string& unit, Position position) override;
    float GetAdaptiveHeight(float width) const override;

    void Load(const std::string& unit) override;
    void Show(const std::string& unit) override;
    void Hide(const std::string& unit) override;
    void DestroyBanner(const std::string& unit) override;

    // Does nothing unless the banner is on screen.
    void Click();

private:
    Routine RefreshWhileEmpty(std::string unit);
    Task<> Fetch(std::string unit);
    Routine Pay(Ref<MediatedAd> ad);
    bool IsOnScreen() const;
    void UpdateStrip();
    void CreateStrip();

    Ref<BannerStrip> Strip_;
    std::string Link_; // Where a click leads.

    Position position_ = Position::BottomCenter;
    Color background_{0, 0, 0, 1};
    bool refreshes_ = true;
    bool isLoading_ = false;
    bool isShown_ = false;
    bool hasPaid_ = false;
    Ref<MediatedAd> ad_;
    Ref<BannerStrip> strip_;
};

} // namespace StandIns
