/*
 * Writes an item's level, its level with the maximum, or the maximum alone into a text. In each
 * display HandleItemChanged casts the item to the interface it needs and passes the result on to
 * SetInstance, where null stands both for no item and for an item of another kind. SetInstance can
 * also be called directly, without an item display event.
 */
#include "framework/inventory/displays/ItemLevelDisplays.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ItemLevelDisplay);
REGISTER_TYPE(ItemLevelWithMaxDisplay);
REGISTER_TYPE(ItemMaxLevelDisplay);

// The quoted names are the keys under which JSON sets these fields, so they have to stay in step
// with the data.
void ItemLevelDisplay::Describe(TypeBuilder<ItemLevelDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("ValueText", &ItemLevelDisplay::ValueText_);
    type.Field("AvailableToggle", &ItemLevelDisplay::AvailableToggle_);
}

void ItemLevelDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    SetInstance(item.As<IItemWithLevel>());
}

void ItemLevelDisplay::SetInstance(const Ref<IItemWithLevel>& item) {
    // Set for null too, as this is the only sign that the text below is out of date.
    if (AvailableToggle_) AvailableToggle_->State(item != nullptr);
    if (item && ValueText_) ValueText_->Content(std::to_string(item->Level()));
}

void ItemLevelWithMaxDisplay::Describe(TypeBuilder<ItemLevelWithMaxDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("ValueText", &ItemLevelWithMaxDisplay::ValueText_);
    type.Field("AvailableToggle", &ItemLevelWithMaxDisplay::AvailableToggle_);
}

void ItemLevelWithMaxDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    // Asks for the maximum, so an item that has a level but no maximum counts as unavailable here.
    SetInstance(item.As<IItemWithMaxLevel>());
}

void ItemLevelWithMaxDisplay::SetInstance(const Ref<IItemWithMaxLevel>& item) {
    if (AvailableToggle_) AvailableToggle_->State(item != nullptr);
    if (item && ValueText_) ValueText_->Content(Format("{0}/{1}", item->Level(), item->MaxLevel()));
}

void ItemMaxLevelDisplay::Describe(TypeBuilder<ItemMaxLevelDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("ValueText", &ItemMaxLevelDisplay::ValueText_);
}

void ItemMaxLevelDisplay::HandleItemChanged(const Ref<IItemInstance>& item) {
    SetInstance(item.As<IItemWithMaxLevel>());
}

// There is no toggle in this display, so after null the last maximum stays in view unless
// something else hides it.
void ItemMaxLevelDisplay::SetInstance(const Ref<IItemWithMaxLevel>& item) {
    if (item && ValueText_) ValueText_->Content(std::to_string(item->MaxLevel()));
}

} // namespace Qorv
