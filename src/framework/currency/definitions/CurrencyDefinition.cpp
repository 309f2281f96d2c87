/*
 * Lets a currency build the pockets and amounts that fit its number type, so that callers can work
 * with the untyped base. A pocket is built around an item: InitCurrencyPocket takes an existing
 * one, CreateNewCurrencyPocket makes one with a starting amount. Both hand the pocket its
 * definition and the storage's dirty flag.
 */
#include "framework/currency/definitions/CurrencyDefinition.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinitionsTranslator.h"
#include "framework/currency/definitions/CurrencySkin.h"
#include "framework/currency/pockets/CurrencyPocket.h"

namespace Qorv {

REGISTER_TYPE(ABaseCurrencyDefinition);
void ABaseCurrencyDefinition::Describe(TypeBuilder<ABaseCurrencyDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IAnalyticsIdentifiable>();
    type.Field("AnalyticsID", &ABaseCurrencyDefinition::AnalyticsID_);
    type.Field("CurrencySkin", &ABaseCurrencyDefinition::CurrencySkin_);
    // The default can be chosen only after the fields are read, since it depends on whether
    // AnalyticsID was given.
    type.AfterLoad<&ABaseCurrencyDefinition::DefaultAnalyticsID>();
}

// A currency with the ID "coins" and a blank analytics ID is reported as "coins", which makes its
// parameter "coins_gained".
void ABaseCurrencyDefinition::DefaultAnalyticsID() {
    if (Strings::IsBlank(AnalyticsID_.ID())) AnalyticsID_ = Qorv::AnalyticsID(UniqueID());
}

// Null while there is no translator; otherwise the translator decides what an unknown ID gives.
CurrencyRef ABaseCurrencyDefinition::FromSaveID(std::string_view saveID) {
    const auto translator = CurrencyDefinitionsTranslator::Instance();
    return translator ? translator->GetDefinition(saveID) : nullptr;
}

// The blank skin is created when first needed and then shared by the currencies that have none.
// The static Ref keeps it alive, so the returned reference stays valid.
const CurrencySkin& ABaseCurrencyDefinition::CurrencySkin() const {
    static Ref<Qorv::CurrencySkin> blank;
    if (CurrencySkin_) return *CurrencySkin_;
    if (!blank) blank = Assets::Create<Qorv::CurrencySkin>();
    return *blank;
}

std::string ABaseCurrencyDefinition::CurrencyTitle() const {
    return CurrencySkin().CurrencyTitle();
}

std::string ABaseCurrencyDefinition::CurrencyDescription() const {
    return CurrencySkin().CurrencyDescription();
}

template <class T> void ACurrencyDefinition<T>::Describe(TypeBuilder<ACurrencyDefinition>& type) {
    type.template Base<ABaseCurrencyDefinition>();
    type.Field("InitialAmount", &ACurrencyDefinition::InitialAmount_);
}

template <class T> bool ACurrencyDefinition<T>::CanInitializeFrom(const Ref<ACurrencyPocketSO>& item) const {
    return item.Is<CurrencyPocketSO<T>>();
}

template <class T>
Ref<ACurrencyPocket<>> ACurrencyDefinition<T>::InitCurrencyPocket(const Ref<ACurrencyPocketSO>& item,
                                                                  const Ref<IDirtyFlag>& storage) {
    // Past this check the cast below is known to match, so the pocket gets a real item.
    if (!CanInitializeFrom(item)) return nullptr;
    return New<ACurrencyPocket<T>>(this, item.As<CurrencyPocketSO<T>>(), storage);
}

template <class T>
Ref<ACurrencyPocket<>> ACurrencyDefinition<T>::CreateNewCurrencyPocket(const Ref<IDirtyFlag>& storage) {
    return CreateNewCurrencyPocket(storage, InitialAmount_);
}

template <class T>
Ref<ACurrencyPocket<>> ACurrencyDefinition<T>::CreateNewCurrencyPocket(const Ref<IDirtyFlag>& storage,
                                                                       T initialAmount) {
    // The item carries the currency's unique ID, by which its definition can be found again.
    return New<ACurrencyPocket<T>>(this, New<CurrencyPocketSO<T>>(UniqueID(), initialAmount), storage);
}

// A value of 2.6 becomes 3 in an int currency and stays 2.6 in a double one.
template <class T> Ref<ICurrencyAmount> ACurrencyDefinition<T>::CreateAmount(double value) {
    return CurrencyAmount<T>::CreateNew(this, Operator::FromDouble<T>(value));
}

// The bodies above need CurrencyPocket.h, while the header only declares the pocket types;
// instantiating here spares its users that include.
template class ACurrencyDefinition<int>;
template class ACurrencyDefinition<double>;

REGISTER_TYPE(CurrencyDefinitionInt);
REGISTER_TYPE(CurrencyDefinitionDouble);
REGISTER_TYPE(CurrencyDefinitionsTranslator);

} // namespace Qorv
