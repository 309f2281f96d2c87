#pragma once
// The words that the ads service and its adapters share.

#include "framework/ads/AdInfo.h"

namespace Qorv {

enum class BannerPosition { None, All, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center };
enum class BannerSize { Undefined, Small, Normal, Large, Smart };

struct OfferWallCurrencyUpdate {
    std::string CurrencyID;
    std::int64_t Change = 0; // Since the last report.
    std::int64_t Total = 0;
};
using OfferWallCurrencyUpdates = std::vector<OfferWallCurrencyUpdate>;
using OfferWallCurrencyPromise = IPromise<const OfferWallCurrencyUpdates&>;

using AdSignal = Signal<const Ref<IAdInfo>&>;
using AdVisibleSignal = Signal<bool, const Ref<IAdInfo>&>;
// The text is the location for which the advert was asked.
using RewardedAdSignal = Signal<const std::string&, const Ref<IAdInfo>&>;
using RewardedAdVisibleSignal = Signal<const std::string&, const Ref<IAdInfo>&, bool>;
// The text is the ID of a custom wallet.
using OfferWallCurrencySignal = Signal<const OfferWallCurrencyUpdates&, const std::string&>;

} // namespace Qorv
