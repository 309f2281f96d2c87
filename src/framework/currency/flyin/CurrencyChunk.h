#pragma once
// One coin of a flight, or the number that drops out of a counter. A chunks manager dresses and moves it.

#include "framework/currency/view/CurrencyVisuals.h"

namespace Engine {
class Sprite;
class Text;
} // namespace Engine

namespace Qorv {

class CurrencyDisplay;

class CurrencyChunk : public Component {
public:
    static void Describe(TypeBuilder<CurrencyChunk>& type);

    const CurrencyRef& CurrencyDefinition() const { return currency_; }
    void SetCurrency(const CurrencyRef& currency);
    // Through its display if it has one, else as a whole number in its text.
    void SetAmount(double value);
    void SetSprite(Ref<Sprite> sprite);

    const Ref<Text>& ValueText() const { return ValueText_; }
    const Ref<Image>& CurrencyImage() const { return Icon_; }
    // Of the icon and the text together.
    void Alpha(float alpha);
    float Alpha() const { return alpha_; }

private:
    Ref<Text> ValueText_;
    Ref<CurrencyDisplay> CurrencyDisplay_;
    Ref<Image> Icon_;
    UpdatedGraphicColors UpdatedGraphicColors_;
    UpdatedImageSprites UpdatedImageSprites_;

    CurrencyRef currency_;
    float alpha_ = 1;
};

} // namespace Qorv
