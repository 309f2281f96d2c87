#pragma once
// An entry of an item definition that says how much of one attribute an item gives, at its level and rarity.

#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/stats/BaseAttributeDefinition.h"

namespace Qorv {

class IAttributePreset {
public:
    virtual ~IAttributePreset() = default;
    virtual Ref<Qorv::BaseAttributeDefinition<>> BaseAttributeDefinition() const = 0;

    // Without a formatter, these give the plain number. A difference is negative if the upgraded item gives less.
    virtual std::string GetFormattedValue(const Ref<IItemInstance>& item,
                                          const Ref<INumberFormatter>& formatter) const = 0;
    virtual std::string GetFormattedDifferenceValue(const Ref<IItemInstance>& baseItem,
                                                    const Ref<IItemInstance>& upgradedItem,
                                                    const Ref<INumberFormatter>& formatter) const = 0;
    // Floats that differ only by rounding count as equal.
    virtual bool IsNonZeroDifference(const Ref<IItemInstance>& baseItem,
                                     const Ref<IItemInstance>& upgradedItem) const = 0;
};

template <class TValue> class IAttributePresetOf : public virtual IAttributePreset {
public:
    virtual TValue GetValue(const Ref<IItemInstance>& item) const = 0;
};

} // namespace Qorv
