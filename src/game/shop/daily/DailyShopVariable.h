#pragma once
// The saved deals of the current cycle, each with its reward and whether that has been bought.

#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Entities {

class OfferInstance;
using Deals = std::vector<Ref<OfferInstance>>;

class DailyShopData : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<DailyShopData>& type);

    const Deals& CurrentOffers() const { return currentOffers_; }
    void CurrentOffers(Deals offers);
    bool HasSeenNewOffers() const { return hasSeenNewOffers_; }
    void HasSeenNewOffers(bool hasSeen);

private:
    Deals currentOffers_;
    bool hasSeenNewOffers_ = false;
};

class DailyShopVariable : public APersistentVariableDirty<DailyShopData> {};

} // namespace Entities
