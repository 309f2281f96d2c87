#pragma once
// An offer display that also writes how much the offer gives of its first currency.

#include "game/shop/view/OfferDisplay.h"

namespace Entities {

class CurrencyOfferDisplay : public OfferDisplay {
public:
    static void Describe(TypeBuilder<CurrencyOfferDisplay>& type);

    void RefreshVisual() override;

private:
    Ref<CurrencyDisplay> CurrencyDisplay_;
};

} // namespace Entities
