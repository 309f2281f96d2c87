/*
 * Ties a button to a price. While the view is shown, a click hands the price to the currency
 * manager, and the success signal is raised only if the manager reports that it was spent. The
 * price display is brought up to date at every show and by SetPurchaseCost, so a new price needs
 * no further call.
 */
#include "framework/currency/view/PurchaseWithCurrencyButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

REGISTER_TYPE(PurchaseWithCurrencyButton);
void PurchaseWithCurrencyButton::Describe(TypeBuilder<PurchaseWithCurrencyButton>& type) {
    type.Base<AViewBehaviour>();
    type.Field("PurchaseCost", &PurchaseWithCurrencyButton::PurchaseCost_);
    type.Field("PurchaseButton", &PurchaseWithCurrencyButton::PurchaseButton_);
    type.Field("CurrencyDisplay", &PurchaseWithCurrencyButton::CurrencyDisplay_);
}

void PurchaseWithCurrencyButton::OnShow() {
    if (PurchaseButton_) PurchaseButton_->OnClick().Add(Bind<&PurchaseWithCurrencyButton::OnPurchaseClicked>(this));
    UpdateCostDisplay();
}

void PurchaseWithCurrencyButton::OnHide() {
    // Takes back the handler that OnShow added. Otherwise hiding and showing again could leave
    // two, and one click would pay twice.
    if (PurchaseButton_) PurchaseButton_->OnClick().Remove(Bind<&PurchaseWithCurrencyButton::OnPurchaseClicked>(this));
}

void PurchaseWithCurrencyButton::SetPurchaseCost(Ref<ICurrencyAmount> cost) {
    PurchaseCost_ = std::move(cost);
    UpdateCostDisplay();
}

void PurchaseWithCurrencyButton::UpdateCostDisplay() {
    if (CurrencyDisplay_) CurrencyDisplay_->SetAmount(PurchaseCost_);
}

void PurchaseWithCurrencyButton::OnPurchaseClicked() {
    if (AGame::Service<ICurrencyManager>()->TrySpendCurrency(PurchaseCost_)) onPurchaseSuccess_.Dispatch();
}

} // namespace Qorv
