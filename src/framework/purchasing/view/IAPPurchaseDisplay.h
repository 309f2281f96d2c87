/*
 * Supplies the label access that the base class leaves abstract, while the choice of what to
 * write, and when, stays with the base.
 */
#pragma once
// A store product in up to three labels, all of them optional.

#include "framework/purchasing/view/AIAPPurchaseDisplay.h"

namespace Engine {
class Text;
}

namespace Qorv {

class IAPPurchaseDisplay : public AIAPPurchaseDisplay {
public:
    static void Describe(TypeBuilder<IAPPurchaseDisplay>& type);

protected:
    // A part is enabled exactly when its label is set. With only PriceText_ set, for example,
    // ShowTexts writes the price and never touches the two null labels.
    bool TitleEnabled() const override { return bool(TitleText_); }
    bool DescriptionEnabled() const override { return bool(DescriptionText_); }
    bool PriceEnabled() const override { return bool(PriceText_); }
    std::string Title() const override;
    void Title(const std::string& title) override;
    std::string Description() const override;
    void Description(const std::string& description) override;
    std::string Price() const override;
    void Price(const std::string& price) override;

private:
    Ref<Text> TitleText_;
    Ref<Text> DescriptionText_;
    Ref<Text> PriceText_;
};

} // namespace Qorv
