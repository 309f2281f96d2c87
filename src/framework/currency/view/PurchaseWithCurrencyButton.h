#pragma once
// Pays a price from the player's wallet when its button is clicked. If the balance is short, nothing happens.

#include "framework/currency/CurrencyTypes.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class CurrencyDisplay;

class PurchaseWithCurrencyButton : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<PurchaseWithCurrencyButton>& type);

    const Ref<ICurrencyAmount>& PurchaseCost() const { return PurchaseCost_; }
    void SetPurchaseCost(Ref<ICurrencyAmount> cost);
    void UpdateCostDisplay();
    const Ref<Button>& PurchaseButton() const { return PurchaseButton_; }
    Signal<>& SignalOnPurchaseSuccess() { return onPurchaseSuccess_; }

    virtual void OnPurchaseClicked();

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Ref<ICurrencyAmount> PurchaseCost_;
    Ref<Button> PurchaseButton_;
    Ref<CurrencyDisplay> CurrencyDisplay_;
    Signal<> onPurchaseSuccess_;
};

} // namespace Qorv
