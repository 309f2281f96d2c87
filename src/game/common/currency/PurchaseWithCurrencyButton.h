#pragma once
// The framework's purchase button, which code can also switch off, and which ignores taps without a currency service.
// Asset files name it "Currencies::PurchaseWithCurrencyButton".

#include "framework/currency/view/PurchaseWithCurrencyButton.h"

namespace Entities::Currencies {

class PurchaseWithCurrencyButton : public Qorv::PurchaseWithCurrencyButton {
public:
    bool Interactable() const;
    void Interactable(bool interactable);

    void OnPurchaseClicked() override;
};

} // namespace Entities::Currencies
