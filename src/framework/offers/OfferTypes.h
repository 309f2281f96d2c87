#pragma once
// The names of the offer model, for headers that only refer to it. See docs/framework/offers.md.

#include "engine/Engine.h"

namespace Qorv {

class IBaseOffer;
class IBaseOfferInstance;
class OfferManager;
class PricingData;
class PurchaseContext;

// With empty brackets, each is any of its kind; with an offer class, one that works with offers of that class.
template <class...> class ABaseOfferController;
template <class...> class ABaseOfferDefinitionProvider;
template <class...> class AOfferDisplay;
template <class...> class AOfferHandler;
template <class...> class AOfferInstance;

using OfferProviderRef = Ref<ABaseOfferDefinitionProvider<>>;
using OfferPurchasedSignal = Signal<Ref<IBaseOffer>, Ref<PurchaseContext>>;
using PurchaseCallback = Action<Ref<PurchaseContext>>;

} // namespace Qorv
