/*
 * Writes the player's total of one attribute, and writes it again whenever the manager reports a
 * change. Showing the display fetches the manager and subscribes to it; hiding unsubscribes and
 * lets go of it. A held manager is therefore the sign that a total can be read, while the
 * attribute can be set at any time and goes to the base class either way.
 */
#include "framework/inventory/stats/AttributeTotalValueDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/core/game/AGame.h"
#include "framework/inventory/stats/IAttributesManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(AttributeTotalValueDisplay);

void AttributeTotalValueDisplay::Describe(TypeBuilder<AttributeTotalValueDisplay>& type) {
    type.Base<AttributeDefinitionDisplay>();
    type.Field("Attribute", &AttributeTotalValueDisplay::Attribute_);
    type.Field("ValueText", &AttributeTotalValueDisplay::ValueText_);
    type.Field("OverrideValueFormatter", &AttributeTotalValueDisplay::OverrideValueFormatter_);
    type.Field("ValueAvailableToggle", &AttributeTotalValueDisplay::ValueAvailableToggle_);
}

void AttributeTotalValueDisplay::OnShow() {
    AttributeDefinitionDisplay::OnShow();
    // Without the service the display still shows the attribute, and the refresh below stops
    // before the total.
    if (AGame::TryGetService(attributesManager_))
        attributesManager_->OnVariablesRefreshed().AddListener(Bind<&AttributeTotalValueDisplay::RefreshValue>(this));
    RefreshValue();
}

void AttributeTotalValueDisplay::OnHide() {
    AttributeDefinitionDisplay::OnHide();
    // The member is cleared before the listener is removed, so a second hide finds nothing to do.
    if (const auto manager = std::exchange(attributesManager_, nullptr))
        manager->OnVariablesRefreshed().RemoveListener(Bind<&AttributeTotalValueDisplay::RefreshValue>(this));
}

void AttributeTotalValueDisplay::Attribute(const Ref<BaseAttributeDefinition<>>& attribute) {
    Attribute_ = attribute;
    RefreshValue();
}

void AttributeTotalValueDisplay::RefreshValue() {
    SetAttributeDefinition(Attribute_);
    if (!attributesManager_) return;
    // The manager has one overload for each number type, so the cast decides which total is read.
    if (const auto attribute = Attribute_.As<BaseAttributeDefinition<float>>()) return ShowTotalOf(attribute);
    if (const auto attribute = Attribute_.As<BaseAttributeDefinition<int>>()) ShowTotalOf(attribute);
}

template <class T> void AttributeTotalValueDisplay::ShowTotalOf(const Ref<BaseAttributeDefinition<T>>& attribute) {
    if (ValueText_) ValueText_->Content(TotalText(attribute));
    if (ValueAvailableToggle_) ValueAvailableToggle_->State(true);
}

template <class T>
std::string AttributeTotalValueDisplay::TotalText(const Ref<BaseAttributeDefinition<T>>& attribute) const {
    T value = 0;
    // A failed lookup gives a bare 0 that passes by the formatters. Otherwise the override goes
    // first, then the attribute's own total formatter.
    if (!attributesManager_->TryGetModifiedAttributeValue(attribute, value)) return "0";
    if (OverrideValueFormatter_) return OverrideValueFormatter_->FormatValue(value);
    return attribute->GetFormattedTotalValue(value);
}

} // namespace Qorv
