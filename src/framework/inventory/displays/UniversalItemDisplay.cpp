/*
 * Delegates an item to the first variant that accepts it. DisplayItemInstance picks that variant
 * through FindVariantFor, hands it the item and then sets which variant objects are active. Item
 * and ChildDisplays answer from the variant chosen last, and answer with nothing while there is
 * none.
 */
#include "framework/inventory/displays/UniversalItemDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"

namespace Qorv {

REGISTER_TYPE(UniversalItemDisplay);

void UniversalItemDisplay::Describe(TypeBuilder<UniversalItemDisplay>& type) {
    type.Base<Component>();
    type.Implements<IItemMasterDisplay>();
    type.Implements<IItemInstanceDisplay>();
    type.Field("ItemDisplayVariants", &UniversalItemDisplay::ItemDisplayVariants_);
}

Ref<IItemInstance> UniversalItemDisplay::Item() const {
    return currentlyActiveMasterDisplay_ ? currentlyActiveMasterDisplay_->Item() : nullptr;
}

std::span<const Ref<Component>> UniversalItemDisplay::ChildDisplays() const {
    if (!currentlyActiveMasterDisplay_) return {};
    return currentlyActiveMasterDisplay_->ChildDisplays();
}

bool UniversalItemDisplay::CanDisplay(const Ref<IItemInstance>& item) const {
    return FindVariantFor(item) != nullptr;
}

void UniversalItemDisplay::DisplayItemInstance(const Ref<IItemInstance>& item) {
    currentlyActiveMasterDisplay_ = FindVariantFor(item);
    // A variant that was off gets the item before its object is switched on below.
    if (currentlyActiveMasterDisplay_) currentlyActiveMasterDisplay_->DisplayItemInstance(item);
    // Without a match the current variant is null, which equals no variant tested here, so they
    // are switched off.
    for (const Ref<AItemMasterDisplay>& variant : ItemDisplayVariants_)
        if (variant) variant->GetObject().SetActive(variant == currentlyActiveMasterDisplay_);
}

Ref<AItemMasterDisplay> UniversalItemDisplay::FindVariantFor(const Ref<IItemInstance>& item) const {
    for (const Ref<AItemMasterDisplay>& variant : ItemDisplayVariants_)
        if (variant && variant->CanDisplay(item)) return variant;
    return nullptr;
}

} // namespace Qorv
