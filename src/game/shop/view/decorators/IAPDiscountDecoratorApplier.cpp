/*
 * Draws the earlier price and works out the saving from the store's prices of two products. The
 * price display is set first and needs no text, while the percentage needs the text, the store and
 * both products.
 */
#include "game/shop/view/decorators/IAPDiscountDecoratorApplier.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/core/game/AGame.h"
#include "framework/offers/view/ProductPriceDisplay.h"
#include "framework/purchasing/IPurchasingManager.h"

#include <cstdlib>

namespace Entities {
namespace {

// Halves go to the even neighbour. It works in integers, since a double can lie just beside an exact half.
std::int64_t PercentSaved(std::int64_t original, std::int64_t current) {
    // The original must be above zero, as it is the divisor. From 1000 to 565 the difference gives
    // 43500, so whole is 43 and rest 500: an exact half beside an odd number, which becomes 44.
    // From 1000 to 575 it is 42 and a half, which stays 42.
    const auto [whole, rest] = std::div(std::abs(original - current) * 100, original);
    const bool roundsUp = 2 * rest > original || (2 * rest == original && whole % 2 == 1);
    const std::int64_t percent = roundsUp ? whole + 1 : whole;
    // The rounding is done without a sign, so a rise rounds like a fall: 1000 to 1025 gives -2.
    return current <= original ? percent : -percent;
}

} // namespace

REGISTER_TYPE(IAPDiscountDecoratorApplier);

void IAPDiscountDecoratorApplier::Describe(TypeBuilder<IAPDiscountDecoratorApplier>& type) {
    type.Base<AOfferDecoratorWithContextApplier<>>();
    type.Field("OriginalPriceDisplay", &IAPDiscountDecoratorApplier::OriginalPriceDisplay_);
    type.Field("DiscountText", &IAPDiscountDecoratorApplier::DiscountText_);
}

void IAPDiscountDecoratorApplier::ApplyContext(IAPDiscountDecoratorContext& context) {
    if (!OriginalPriceDisplay_) return;
    OriginalPriceDisplay_->SetProduct(context.OriginalProduct);

    const auto store = AGame::Service<IPurchasingManager>();
    if (!DiscountText_ || !store) return;
    const Ref<StoreProduct> original = store->GetProduct(context.OriginalProduct);
    const Ref<StoreProduct> current = store->GetProduct(context.CurrentProduct);
    // This keeps PercentSaved from dividing by zero.
    if (!original || !current || original->Metadata.LocalizedPriceMicros <= 0) return;
    const auto percent = PercentSaved(original->Metadata.LocalizedPriceMicros, current->Metadata.LocalizedPriceMicros);
    DiscountText_->Content(Format("{0}%", percent));
}

} // namespace Entities
