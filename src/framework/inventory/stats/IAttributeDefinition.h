#pragma once
// An attribute is a number to which items contribute, such as damage or hit points. Its value is a float or an int.

#include "framework/data/definitions/AUniqueDefinition.h"
#include "framework/inventory/rarities/ISortIndexComparable.h"
#include "framework/utils/numbers/INumberFormatter.h"

namespace Qorv {

class IAttributeDefinition : public virtual IUniqueDefinition,
                             public virtual ISortIndexComparable<IAttributeDefinition> {
public:
    // For one item's value, for the sum of all that is worn, and for what an upgrade adds.
    virtual Ref<INumberFormatter> ValueFormatter() const = 0;
    virtual Ref<INumberFormatter> TotalValueFormatter() const = 0;
    virtual Ref<INumberFormatter> IncrementFormatter() const = 0;
};

template <class TValue> class IAttributeDefinitionOf : public virtual IAttributeDefinition {
public:
    // The value before any item contributes.
    virtual TValue BaseValue() const = 0;
};

class IItemWithAttribute {
public:
    virtual ~IItemWithAttribute() = default;
    // False, with the value 0, if the item doesn't have the attribute.
    virtual bool TryGetAttributeValue(const Ref<IAttributeDefinitionOf<float>>& attribute, float& value) = 0;
    virtual bool TryGetAttributeValue(const Ref<IAttributeDefinitionOf<int>>& attribute, int& value) = 0;
};

} // namespace Qorv
