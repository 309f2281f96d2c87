#pragma once
// Keeps a toggle on until an offer has been bought for the first time. The bonus is as large as the offer itself, so a
// second display mirrors the one that shows the offer's amount.

#include "game/shop/offers/decorators/FirstTimePurchaseDecorator.h"
#include "game/shop/view/decorators/AOfferDecoratorWithContextApplier.h"

namespace Qorv {
class AToggleableBehaviour;
class CurrencyDisplay;
class IBaseOffer;
class ICurrencyAmount;
class PurchaseContext;
} // namespace Qorv

namespace Entities {

class FirstTimePurchaseDecoratorApplier : public AOfferDecoratorWithContextApplier<FirstTimePurchaseDecoratorContext> {
public:
    static void Describe(TypeBuilder<FirstTimePurchaseDecoratorApplier>& type);

private:
    void ApplyContext(FirstTimePurchaseDecoratorContext& context) override;
    void RefreshVisuals(const Ref<IBaseOffer>& purchased, const Ref<PurchaseContext>&);
    void Mirror(const Ref<ICurrencyAmount>&, const Ref<ICurrencyAmount>& amount);

    Ref<AToggleableBehaviour> ToggleableBehaviour_;
    Ref<CurrencyDisplay> SourcePriceDisplay_;
    Ref<CurrencyDisplay> TargetPriceDisplay_;

    // Only the purchase of this one's offer is noticed at once. That of a later offer shows at the next redraw.
    Ref<FirstTimePurchaseDecoratorContext> firstContext_;
};

} // namespace Entities
