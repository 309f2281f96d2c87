#pragma once
// Shows how much of one attribute an item gives.

#include "framework/inventory/stats/AttributeDefinitionDisplay.h"
#include "framework/inventory/stats/IAttributePreset.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class AttributeValueDisplay : public AttributeDefinitionDisplay {
public:
    static void Describe(TypeBuilder<AttributeValueDisplay>& type);

    // Without a preset, it keeps what it shows.
    virtual void SetAttribute(const Ref<IAttributePreset>& preset, const Ref<IItemInstance>& item);

protected:
    Ref<INumberFormatter> ValueFormatterFor(const IAttributePreset& preset) const;

private:
    Ref<TextBlock> ValueText_;
    Ref<ABaseNumberFormatterDefinition> ValueFormatterOverride_;
};

} // namespace Qorv
