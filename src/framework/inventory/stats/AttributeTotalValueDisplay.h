#pragma once
// Shows what one attribute comes to with all that is worn and all modifiers, and follows it while it is shown.

#include "framework/inventory/stats/AttributeDefinitionDisplay.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {

class AToggleableBehaviour;
class IAttributesManager;

class AttributeTotalValueDisplay : public AttributeDefinitionDisplay {
public:
    static void Describe(TypeBuilder<AttributeTotalValueDisplay>& type);

    const Ref<BaseAttributeDefinition<>>& Attribute() const { return Attribute_; }
    void Attribute(const Ref<BaseAttributeDefinition<>>& attribute);
    // None while the display is hidden.
    const Ref<IAttributesManager>& AttributesManager() const { return attributesManager_; }

    void RefreshValue();

protected:
    void OnShow() override;
    void OnHide() override;

private:
    template <class T> void ShowTotalOf(const Ref<BaseAttributeDefinition<T>>& attribute);
    template <class T> std::string TotalText(const Ref<BaseAttributeDefinition<T>>& attribute) const;

    Ref<BaseAttributeDefinition<>> Attribute_;
    Ref<TextBlock> ValueText_;
    Ref<ABaseNumberFormatterDefinition> OverrideValueFormatter_;
    Ref<AToggleableBehaviour> ValueAvailableToggle_;

    Ref<IAttributesManager> attributesManager_;
};

} // namespace Qorv
