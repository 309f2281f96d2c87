/*
 * Puts the configured amount into a pocket after its creation, in place of the amount that the
 * definition gave it.
 */
#include "framework/currency/definitions/CurrencyDefinitionWithStartAmount.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/pockets/CurrencyPocket.h"

namespace Qorv {

template <class T>
void CurrencyDefinitionWithStartAmount<T>::Describe(TypeBuilder<CurrencyDefinitionWithStartAmount>& type) {
    type.template Base<ACurrencyDefinitionWithStartAmount>();
    type.Field("CurrencyDefinition", &CurrencyDefinitionWithStartAmount::CurrencyDefinition_);
    type.Field("InitialAmount", &CurrencyDefinitionWithStartAmount::InitialAmount_);
}

template <class T>
void CurrencyDefinitionWithStartAmount<T>::OnPocketCreated(const Ref<ACurrencyPocket<>>& pocket) const {
    // Set replaces the balance, so this is for new pockets and not for ones restored from a save.
    // A pocket of the other number type fails the cast and is left as it is.
    if (const auto typed = pocket.As<ACurrencyPocket<T>>()) typed->Set(InitialAmount_);
}

template class CurrencyDefinitionWithStartAmount<int>;
template class CurrencyDefinitionWithStartAmount<double>;

REGISTER_TYPE(ACurrencyDefinitionWithStartAmount);
REGISTER_TYPE(CurrencyDefinitionWithStartAmountInt);
REGISTER_TYPE(CurrencyDefinitionWithStartAmountDouble);

} // namespace Qorv
