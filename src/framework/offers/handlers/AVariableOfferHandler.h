/*
 * Turns an offer's price into a subtraction from its variable, which the base runs once the reward
 * is granted.
 */
#pragma once
// Sells offers for the points of an integer variable, such as the tries that are left.

#include "framework/offers/handlers/AInstantOfferHandler.h"
#include "framework/persistence/variables/ABasePersistentVariable.h"

namespace Qorv {

template <class TOfferInstance> class AVariableOfferHandler : public AInstantOfferHandler<TOfferInstance> {
public:
    bool IsCompatibleWith(const Ref<IBaseOffer>& offer) const override {
        return offer && offer->PricingType() == PricingType::Variable;
    }

protected:
    Action<> PreparePayment(const Ref<IBaseOffer>& offer) final {
        const Ref<AVariable<int>> points = offer->PricingData()->Variable();
        const int price = offer->PricingData()->VariablePrice();
        // Having just enough will do: 3 points pay a price of 3, while 2 give null and the
        // purchase fails.
        if (!points || points->GetValue() < price) return nullptr;
        return [points, price] {
            // Reads the value afresh, so points that the reward itself has added are kept.
            SavedVariablesExtensions::SetValueAndDirty<int>(*points, points->GetValue() - price,
                                                            DirtyFlag::OnEndOfFrame);
        };
    }
};

} // namespace Qorv
