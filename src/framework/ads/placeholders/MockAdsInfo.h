/*
 * Holds an advert's unit, format, revenue and precision as plain values and answers the ad info
 * interface from them. The creative, the network and its placement are fixed texts and the
 * placement is empty, so callers can tell two adverts apart here by those four values alone. The
 * unit and the format are set on construction and have no setter.
 */
#pragma once
// The mock network's record of an advert.

#include "framework/ads/AdInfo.h"

namespace Qorv {

class MockAdsInfo : public AAdInfo {
public:
    // With no revenue given, the record reports 0 with the precision "N/A".
    MockAdsInfo(std::string unit, std::string format, double revenue = 0, std::string precision = "N/A")
        : unit_(std::move(unit)), format_(std::move(format)), revenue_(revenue), precision_(std::move(precision)) {}

    static Ref<MockAdsInfo> CreateRewardedVideoInfo(const std::string& unit, double revenue = 0);
    static Ref<MockAdsInfo> CreateRewardedInterstitialInfo(const std::string& unit, double revenue = 0);
    static Ref<MockAdsInfo> CreateInterstitialInfo(const std::string& unit, double revenue = 0);
    // Unlike the other three, a banner has no default revenue, so the caller must pass one.
    static Ref<MockAdsInfo> CreateBannerInfo(const std::string& unit, double revenue);

    void SetRevenue(double revenue, std::string precision);

    std::string AdUnitIdentifier() const override { return unit_; }
    std::string CreativeIdentifier() const override { return "CreativeIdentifier"; }
    std::string AdFormat() const override { return format_; }
    std::string Placement() const override { return {}; }
    std::string NetworkName() const override { return "MockAds"; }
    std::string NetworkPlacement() const override { return "NetworkPlacement"; }
    double Revenue() const override { return revenue_; }
    std::string RevenuePrecision() const override { return precision_; }

private:
    std::string unit_;
    std::string format_;
    double revenue_;
    std::string precision_;
};

} // namespace Qorv
