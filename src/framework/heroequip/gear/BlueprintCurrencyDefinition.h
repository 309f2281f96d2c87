#pragma once
// Currencies that belong to a type of item. Blueprints pay for the levels of hero equipment.

#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"

namespace Qorv {

class AInventoryCurrencyDefinition : public CurrencyDefinitionInt {
public:
    static void Describe(TypeBuilder<AInventoryCurrencyDefinition>& type);

    // None for the generic currency of its kind, which stands in prices for that of the item's own type.
    const Ref<BaseItemTypeDefinition>& Type() const { return Type_; }

protected:
    AInventoryCurrencyDefinition() = default;

private:
    Ref<BaseItemTypeDefinition> Type_;
};

class BlueprintCurrencyDefinition : public AInventoryCurrencyDefinition {};

} // namespace Qorv
