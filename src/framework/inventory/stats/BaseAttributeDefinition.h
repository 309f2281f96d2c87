#pragma once
// The asset of one attribute: its rank among the others, its base value, and how its numbers are written.
// BaseAttributeDefinition<> is what float and int attributes share, and the placeholder of an unknown ID.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/stats/IAttributeDefinition.h"

namespace Qorv {

class ABaseNumberFormatterDefinition;
class OrmunLocalizedString;

template <class TValue = void> class BaseAttributeDefinition;

template <>
class BaseAttributeDefinition<void>
    : public SavedDefinition, public virtual IAttributeDefinition, public virtual IHasNumberFormatter {
public:
    static void Describe(TypeBuilder<BaseAttributeDefinition>& type);

    // The value's and the total's formatter stand in for each other, and both for the increment's.
    Ref<INumberFormatter> ValueFormatter() const override;
    Ref<INumberFormatter> TotalValueFormatter() const override;
    Ref<INumberFormatter> IncrementFormatter() const override;
    // This is the value's formatter without a stand-in.
    Ref<INumberFormatter> NumberFormatter() const override;

    int SortIndex() const override { return SortIndex_; }
    // Lets a kind of attribute fill the gaps in the text that describes it.
    virtual void PopulateLocalizeParams(const OrmunLocalizedString& text) const {}

private:
    int SortIndex_ = 0;
    Ref<ABaseNumberFormatterDefinition> ValueFormatter_;
    Ref<ABaseNumberFormatterDefinition> TotalValueFormatter_;
    Ref<ABaseNumberFormatterDefinition> IncrementFormatter_;
};

// TValue is float or int.
template <class TValue>
class BaseAttributeDefinition : public BaseAttributeDefinition<>,
                                public virtual IAttributeDefinitionOf<TValue>,
                                public virtual IHasNumberFormatterOf<TValue> {
public:
    static void Describe(TypeBuilder<BaseAttributeDefinition>& type);

    TValue BaseValue() const override { return BaseValue_; }
    // Without a formatter, these give the plain number.
    std::string GetFormattedValue(TValue value) const override;
    virtual std::string GetFormattedTotalValue(TValue value) const;

private:
    TValue BaseValue_ = 0;
};

} // namespace Qorv
