#pragma once
// The offer wall of its network's adapter. It has two placements: the wall, and a message that takes the wall's place
// whenever it has content. The network tells only what was earned in all. That is reported as new, and the
// AOfferWallManager takes off what has been paid.

#include "framework/ads/adapters/AdFormats.h"

#include <map>

namespace Qorv {

class TapjoyOfferWallAds : public Component, public virtual IOfferWallAds {
public:
    static void Describe(TypeBuilder<TapjoyOfferWallAds>& type);

    // The adapter calls it when it has connected.
    void Initialize();
    // Requests content for both placements.
    void Load();

    std::string CurrentPlacementID() const override { return currentPlacementID_; }
    bool IsVisible() const override { return isVisible_; }
    bool IsLoaded() const override;
    bool IsMessageVariantLoaded() const { return isInitialized_ && IsMessageVariantReady(); }
    bool IsMessageVariantReady() const;
    bool ShowIfReady(const std::string& placementID) override;
    bool ShowMessageVariantIfReady(const std::string& placementID);

    // Requests that overlap share one promise.
    Ref<OfferWallCurrencyPromise> GetCurrencyUpdate() override;
    bool IsCurrencyUpdateRequested() const { return bool(currencyUpdatePromise_); }

    // Reads the keys "credits" and "totalCredits".
    static OfferWallCurrencyUpdates ProcessCurrencies(const std::map<std::string, std::string>& values);
    static std::string PrintCurrencyUpdates(const OfferWallCurrencyUpdates& updates);

private:
    bool Show(const std::string& placement, const std::string& placementID);
    void OnContentReady(const std::string& placement);
    void OnContentShown(const std::string&);
    void OnContentDismissed(const std::string& placement);
    void OnRequestFailed(const std::string& error);
    void OnBalance(const std::string& currencyName, int balance);
    void OnBalanceFailed(const std::string& error);

    std::string PlacementID_ = "Offerwall";
    std::string MessagePlacementID_ = "OfferwallMessage";
    std::string CustomWalletID_ = "TapjoyOfferWall";
    bool CheckRewardsOnClose_ = true;

    bool isInitialized_ = false;
    bool isVisible_ = false;
    std::string currentPlacementID_;
    Ref<OfferWallCurrencyPromise> currencyUpdatePromise_;
};

} // namespace Qorv
