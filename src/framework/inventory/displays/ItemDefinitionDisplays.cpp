/*
 * Picks one definition from an item, be it the base definition, the type or the rarity, and hands
 * it to the atomic children. HandleItemChanged fetches it and passes it through SetDefinition to
 * ShowDefinition. Callers can also use SetDefinition directly to show a definition without an
 * item.
 */
#include "framework/inventory/displays/ItemDefinitionDisplays.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/InventoryUtils.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(AItemDefinitionDisplay);
REGISTER_TYPE(ItemDefinitionDisplay);
REGISTER_TYPE(ItemTypeDisplay);
REGISTER_TYPE(ItemRarityDisplay);

void AItemDefinitionDisplay::Describe(TypeBuilder<AItemDefinitionDisplay>& type) {
    type.Base<AItemInstanceAtomicDisplay<>>();
    type.Field("AvailableToggle", &AItemDefinitionDisplay::AvailableToggle_);
}

void AItemDefinitionDisplay::ShowDefinition(const Any& definition) {
    if (AvailableToggle_) AvailableToggle_->State(definition.HasValue());
    // With none the children aren't called and keep what they showed, so it is the toggle that
    // tells of the lack.
    if (definition.HasValue()) DisplayObject(definition);
}

Ref<IItemDefinition> ItemDefinitionDisplay::ItemDefinition() const {
    return currentOverrideItemDefinition_ ? currentOverrideItemDefinition_ : AItemDefinitionDisplay::ItemDefinition();
}

void ItemDefinitionDisplay::SetDefinition(const Ref<IItemDefinition>& definition) {
    currentOverrideItemDefinition_ = definition;
    ShowDefinition(definition);
}

void ItemDefinitionDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    if (item) return SetDefinition(item->BaseDefinition());
    // A definition set without an item outlives a refresh, such as the one in OnShow.
    if (!currentOverrideItemDefinition_) ShowDefinition(nullptr);
}

// Nothing is stored here, so the next refresh replaces the definition with the type of the item.
void ItemTypeDisplay::SetDefinition(const Ref<IItemTypeDefinition>& type) {
    ShowDefinition(type);
}

void ItemTypeDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    SetDefinition(InventoryUtils::GetType(item));
}

void ItemRarityDisplay::SetDefinition(const Ref<IRarityDefinition>& rarity) {
    ShowDefinition(rarity);
}

void ItemRarityDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    SetDefinition(InventoryUtils::GetRarity(item));
}

} // namespace Qorv
