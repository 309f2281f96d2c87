#pragma once
// A product's button that writes how much it gives of its first currency.

#include "game/shop/view/products/BasePurchaseController.h"

namespace Qorv {
class CurrencyDisplay;
}

namespace Entities {

class CurrencyPurchaseController : public BasePurchaseController<PurchaseDefinition> {
public:
    static void Describe(TypeBuilder<CurrencyPurchaseController>& type);

protected:
    void RefreshDefinitionVisual() override;

private:
    Ref<CurrencyDisplay> CurrencyDisplay_;
};

} // namespace Entities
