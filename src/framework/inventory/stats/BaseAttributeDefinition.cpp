#include "framework/inventory/stats/BaseAttributeDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(BaseAttributeDefinition<>);
REGISTER_TYPE(BaseAttributeDefinition<float>);
REGISTER_TYPE(BaseAttributeDefinition<int>);

void BaseAttributeDefinition<>::Describe(TypeBuilder<BaseAttributeDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IAttributeDefinition>();
    type.Field("SortIndex", &BaseAttributeDefinition::SortIndex_);
    type.Field("ValueFormatter", &BaseAttributeDefinition::ValueFormatter_);
    type.Field("TotalValueFormatter", &BaseAttributeDefinition::TotalValueFormatter_);
    type.Field("IncrementFormatter", &BaseAttributeDefinition::IncrementFormatter_);
}

Ref<INumberFormatter> BaseAttributeDefinition<>::ValueFormatter() const {
    return ValueFormatter_ ? ValueFormatter_ : TotalValueFormatter_;
}

Ref<INumberFormatter> BaseAttributeDefinition<>::TotalValueFormatter() const {
    return TotalValueFormatter_ ? TotalValueFormatter_ : ValueFormatter_;
}

Ref<INumberFormatter> BaseAttributeDefinition<>::IncrementFormatter() const {
    // With a plain value formatter and a percent total formatter, an increase of 2 is written as
    // 2, not as 200%.
    if (IncrementFormatter_) return IncrementFormatter_;
    return ValueFormatter_ ? ValueFormatter_ : TotalValueFormatter_;
}

Ref<INumberFormatter> BaseAttributeDefinition<>::NumberFormatter() const {
    // With only a total formatter this is none, though ValueFormatter() gives that one.
    return ValueFormatter_;
}

template <class TValue> void BaseAttributeDefinition<TValue>::Describe(TypeBuilder<BaseAttributeDefinition>& type) {
    type.template Base<BaseAttributeDefinition<>>();
    type.template Implements<IAttributeDefinitionOf<TValue>>();
    type.Field("BaseValue", &BaseAttributeDefinition::BaseValue_).Saved("BVal");
}

template <class TValue> std::string BaseAttributeDefinition<TValue>::GetFormattedValue(TValue value) const {
    return ValueFormatter() ? ValueFormatter()->FormatValue(value) : ToText(value);
}

template <class TValue> std::string BaseAttributeDefinition<TValue>::GetFormattedTotalValue(TValue value) const {
    return TotalValueFormatter() ? TotalValueFormatter()->FormatValue(value) : ToText(value);
}

// The template's methods are defined here and not in the header, so a further number type needs
// its own line to link.
template class BaseAttributeDefinition<float>;
template class BaseAttributeDefinition<int>;

} // namespace Qorv
