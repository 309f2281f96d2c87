#pragma once
// A skip button whose price is a list of currency amounts, all of which are paid. It asks in a bubble.

#include "framework/ads/skip/ASkipVideoButton.h"

namespace Qorv {

class CurrencySkipVideoInfoBubbleController;

class CurrencySkipVideoButton : public ASkipVideoButton {
public:
    static void Describe(TypeBuilder<CurrencySkipVideoButton>& type);

protected:
    bool TryGetSkipOptions(SkipOptions& options) override;
    void UpdateSkipOptions(const SkipOptions& options) override;
    Task<SkipOption> ShowOptions(SkipOptions options) override;

private:
    std::vector<Ref<CurrencyDisplay>> CurrencyDisplays_;
    // Without any, the video cannot be skipped.
    CurrencySkipRequestContext::Amounts SkipPrices_;
    Ref<CurrencySkipVideoInfoBubbleController> InfoBubbleTembrel_;
    // Without one, the bubble points at this object.
    Ref<Transform> BubbleTargetTransform_;

    Ref<CurrencySkipRequestContext> cachedSkipRequestContext_;
};

} // namespace Qorv
