/*
 * Loads a regenerating currency's authored numbers, works out the time between steps and makes its
 * pockets. Loading fills only the base values; the getters return the values in force, which
 * follow at ResetBaseValues.
 */
#include "framework/currency/regen/CurrencyDefinitionRegenInt.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/regen/CurrencyPocketRegenInt.h"

namespace Qorv {

REGISTER_TYPE(CurrencyDefinitionRegenInt);

void CurrencyDefinitionRegenInt::Describe(TypeBuilder<CurrencyDefinitionRegenInt>& type) {
    type.Base<CurrencyDefinitionInt>();
    type.Field("RegenMax", &CurrencyDefinitionRegenInt::RegenMax_);
    type.Field("RegenPerDay", &CurrencyDefinitionRegenInt::RegenPerDay_);
    type.Field("RegenIncrement", &CurrencyDefinitionRegenInt::RegenIncrement_);
}

void CurrencyDefinitionRegenInt::ResetBaseValues() {
    currentRegenMax_ = RegenMax_;
    currentRegenPerDay_ = RegenPerDay_;
    currentRegenIncrement_ = RegenIncrement_;
}

double CurrencyDefinitionRegenInt::RegenIntervalSeconds() const {
    constexpr double SecondsPerDay = 24 * 60 * 60;
    // At 48 units per day in steps of 1 this gives 1 * 86400 / 48 = 1800 seconds. The product is a
    // double, so large increments don't overflow.
    return RegenPerDay() == 0 ? 0 : RegenIncrement() * SecondsPerDay / RegenPerDay();
}

bool CurrencyDefinitionRegenInt::CanInitializeFrom(const Ref<ACurrencyPocketSO>& item) const {
    return item.Is<CurrencyPocketRegenIntSO>();
}

Ref<ACurrencyPocket<>> CurrencyDefinitionRegenInt::InitCurrencyPocket(const Ref<ACurrencyPocketSO>& item,
                                                                      const Ref<IDirtyFlag>& storage) {
    if (!CanInitializeFrom(item)) return nullptr;
    return New<CurrencyPocketRegenInt>(this, item.As<CurrencyPocketRegenIntSO>(), storage);
}

Ref<ACurrencyPocket<>> CurrencyDefinitionRegenInt::CreateNewCurrencyPocket(const Ref<IDirtyFlag>& storage) {
    // The starting amount goes in twice: as the balance, and as the deposit that
    // OverrideInitialDeposit later compares with.
    return InitCurrencyPocket(New<CurrencyPocketRegenIntSO>(UniqueID(), InitialAmount(), InitialAmount()), storage);
}

} // namespace Qorv
