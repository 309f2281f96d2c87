#pragma once
// The price of an offer that is paid with videos, which also shows whether a skip token can take their place.

#include "framework/offers/view/AdvertDisplay.h"

namespace Qorv {

class CurrencyDisplay;
class SkipitsManager;

class AdvertDisplayWithSkip : public AdvertDisplay {
public:
    static void Describe(TypeBuilder<AdvertDisplayWithSkip>& type);

    using AdvertDisplay::UpdateState;
    void UpdateState(bool ready) override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnSkipitsChanged();

    // Its states are named after VideoWithSkipType.
    Ref<AMultiStateBehaviour> SkipitState_;
    Ref<CurrencyDisplay> SkipitPriceDisplay_;

    Ref<SkipitsManager> skipitsManager_;
};

} // namespace Qorv
