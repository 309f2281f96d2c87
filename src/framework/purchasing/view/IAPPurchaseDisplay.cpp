/*
 * Connects the abstract title, description and price of the base class to text components that are
 * set in the view's data. Nothing is cached here: the getters read back what the label holds.
 */
#include "framework/purchasing/view/IAPPurchaseDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Qorv {

REGISTER_TYPE(IAPPurchaseDisplay);

void IAPPurchaseDisplay::Describe(TypeBuilder<IAPPurchaseDisplay>& type) {
    type.Base<AIAPPurchaseDisplay>();
    type.Field("TitleText", &IAPPurchaseDisplay::TitleText_);
    type.Field("DescriptionText", &IAPPurchaseDisplay::DescriptionText_);
    type.Field("PriceText", &IAPPurchaseDisplay::PriceText_);
}

std::string IAPPurchaseDisplay::Title() const {
    return TitleText_->Content();
}
// The label must be set. The base class makes sure of it by asking TitleEnabled first, and the
// other two setters rely on their own checks in the same way.
void IAPPurchaseDisplay::Title(const std::string& title) {
    TitleText_->Content(title);
}

std::string IAPPurchaseDisplay::Description() const {
    return DescriptionText_->Content();
}
void IAPPurchaseDisplay::Description(const std::string& description) {
    DescriptionText_->Content(description);
}

std::string IAPPurchaseDisplay::Price() const {
    return PriceText_->Content();
}
void IAPPurchaseDisplay::Price(const std::string& price) {
    PriceText_->Content(price);
}

} // namespace Qorv
