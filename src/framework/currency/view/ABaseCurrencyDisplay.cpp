/*
 * Puts a currency's colors, sprites, title and description on a view's targets. The look is
 * refreshed whenever the view is shown, and CurrencyDefinitionDisplay also refreshes it when it is
 * given another currency.
 */
#include "framework/currency/view/ABaseCurrencyDisplay.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/currency/definitions/CurrencyDefinition.h"

namespace Qorv {

REGISTER_TYPE(ABaseCurrencyDisplay);
void ABaseCurrencyDisplay::Describe(TypeBuilder<ABaseCurrencyDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("TitleText", &ABaseCurrencyDisplay::TitleText_);
    type.Field("DescriptionText", &ABaseCurrencyDisplay::DescriptionText_);
    type.Field("UpdatedGraphicColors", &ABaseCurrencyDisplay::UpdatedGraphicColors_);
    type.Field("UpdatedImageSprites", &ABaseCurrencyDisplay::UpdatedImageSprites_);
}

void ABaseCurrencyDisplay::UpdateVisual() {
    const CurrencyRef currency = CurrencyDefinition();
    // Without a currency the colors and sprites stay as they were; only the texts change, to
    // UNKNOWN_TEXT.
    if (currency) ApplyCurrencyVisuals(*currency, UpdatedGraphicColors_, UpdatedImageSprites_);
    if (TitleText_) TitleText_->Content(currency ? currency->CurrencyTitle() : std::string(UNKNOWN_TEXT));
    if (DescriptionText_)
        DescriptionText_->Content(currency ? currency->CurrencyDescription() : std::string(UNKNOWN_TEXT));
}

REGISTER_TYPE(CurrencyDefinitionDisplay);
void CurrencyDefinitionDisplay::Describe(TypeBuilder<CurrencyDefinitionDisplay>& type) {
    type.Base<ABaseCurrencyDisplay>();
    // Loading writes the field directly, without the setter, so an authored currency first appears
    // when OnShow calls UpdateVisual.
    type.Field("CurrencyDefinition", &CurrencyDefinitionDisplay::CurrencyDefinition_);
}

void CurrencyDefinitionDisplay::CurrencyDefinition(const CurrencyRef& currency) {
    CurrencyDefinition_ = currency;
    // Redraws even if the currency is the same, so setting it again also serves as a refresh.
    UpdateVisual();
}

} // namespace Qorv
