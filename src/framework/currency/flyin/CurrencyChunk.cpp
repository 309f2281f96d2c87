/*
 * Dresses one pooled visual with a currency's look, an amount, a picture and a transparency; the
 * currency goes in first, because the amount is made from the one stored.
 */
#include "framework/currency/flyin/CurrencyChunk.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

REGISTER_TYPE(CurrencyChunk);
void CurrencyChunk::Describe(TypeBuilder<CurrencyChunk>& type) {
    type.Base<Component>();
    type.Field("ValueText", &CurrencyChunk::ValueText_);
    type.Field("CurrencyDisplay", &CurrencyChunk::CurrencyDisplay_);
    type.Field("Icon", &CurrencyChunk::Icon_);
    type.Field("UpdatedGraphicColors", &CurrencyChunk::UpdatedGraphicColors_);
    type.Field("UpdatedImageSprites", &CurrencyChunk::UpdatedImageSprites_);
}

// A null currency is stored too, but it leaves the colours and sprites of the last one in place.
void CurrencyChunk::SetCurrency(const CurrencyRef& currency) {
    currency_ = currency;
    if (currency) ApplyCurrencyVisuals(*currency, UpdatedGraphicColors_, UpdatedImageSprites_);
}

void CurrencyChunk::SetAmount(double value) {
    // A display gets its amount from the stored currency, or a plain CurrencyAmountDouble when
    // there is none.
    if (CurrencyDisplay_)
        CurrencyDisplay_->SetAmount(currency_ ? currency_->CreateAmount(value)
                                              : Ref<ICurrencyAmount>(New<CurrencyAmountDouble>(currency_, value)));
    else if (ValueText_)
        ValueText_->Content(ToText(value, "0"));
}

void CurrencyChunk::SetSprite(Ref<Sprite> sprite) {
    Icon_->Enabled(true);
    Icon_->SetSprite(std::move(sprite));
}

// The value is kept even when both parts are missing, so Alpha() reads back what was set last.
void CurrencyChunk::Alpha(float alpha) {
    alpha_ = alpha;
    if (Icon_) Icon_->Alpha(alpha);
    if (ValueText_) ValueText_->Alpha(alpha);
}

} // namespace Qorv
