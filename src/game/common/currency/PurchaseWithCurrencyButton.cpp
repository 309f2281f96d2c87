/*
 * Adds an on/off switch to the framework's purchase button and drops clicks while no currency
 * service is registered.
 */
#include "game/common/currency/PurchaseWithCurrencyButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"

namespace Entities::Currencies {

REGISTER_TYPE(PurchaseWithCurrencyButton);

// Without a button this reads as not interactable, and the setter below does nothing.
bool PurchaseWithCurrencyButton::Interactable() const {
    return PurchaseButton() && PurchaseButton()->Interactable();
}

void PurchaseWithCurrencyButton::Interactable(bool interactable) {
    if (PurchaseButton()) PurchaseButton()->Interactable(interactable);
}

void PurchaseWithCurrencyButton::OnPurchaseClicked() {
    // The base class handles the purchase itself.
    if (AGame::Service<ICurrencyManager>()) Qorv::PurchaseWithCurrencyButton::OnPurchaseClicked();
}

} // namespace Entities::Currencies
