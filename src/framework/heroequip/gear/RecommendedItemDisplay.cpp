/*
 * Switches two toggles for the current item: one for whether there is an item at all, the other
 * for whether it is recommended. The second combines the recommendation module's cached answer for
 * the item's type with the rarity of the item itself. Both are set when an item arrives, and again
 * when the module reports that type while the display is shown.
 */
#include "framework/heroequip/gear/RecommendedItemDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/inventory/rarities/InventoryUtils.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(RecommendedItemDisplay);

void RecommendedItemDisplay::Describe(TypeBuilder<RecommendedItemDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Implements<IItemInstanceDisplay>();
    type.Field("IsRecommendedToggle", &RecommendedItemDisplay::IsRecommendedToggle_).Required();
    type.Field("EquipmentSetDefinition", &RecommendedItemDisplay::EquipmentSetDefinition_);
    type.Field("AvailableToggle", &RecommendedItemDisplay::AvailableToggle_);
}

void RecommendedItemDisplay::SetInstance(const Ref<IItemInstanceWithType>& item) {
    item_ = item;
    UpdateMarks();
}

void RecommendedItemDisplay::OnShow() {
    AViewBehaviour::OnShow();
    if (const auto module = FindModule())
        module->OnEquipmentInfoChangedEvent().AddListener(Bind<&RecommendedItemDisplay::HandleInfoChanged>(this));
}

void RecommendedItemDisplay::OnHide() {
    AViewBehaviour::OnHide();
    if (const auto module = FindModule())
        module->OnEquipmentInfoChangedEvent().RemoveListener(Bind<&RecommendedItemDisplay::HandleInfoChanged>(this));
}

// Null if there is no inventory manager, or if it finds no such module, so each caller checks.
Ref<IItemRecommendationModule> RecommendedItemDisplay::FindModule() {
    Ref<IItemRecommendationModule> module;
    if (const auto manager = AGame::Service<IInventoryManager>()) manager->TryGetModule(module);
    return module;
}

void RecommendedItemDisplay::HandleInfoChanged(const Ref<IItemTypeDefinition>& type, const EquipmentTypeCachedInfo&) {
    if (item_ && item_->Type() == type) UpdateMarks();
}

void RecommendedItemDisplay::UpdateMarks() {
    // This toggle is optional, while the other is marked as required and so is used unchecked.
    if (AvailableToggle_) AvailableToggle_->State(item_ != nullptr);
    // IsRecommended reads the item's type and so needs an item. Without one, this toggle keeps its
    // last state.
    if (item_) IsRecommendedToggle_->State(IsRecommended());
}

bool RecommendedItemDisplay::IsRecommended() const {
    const auto module = FindModule();
    if (!module || module->EquipmentSetDefinition() != EquipmentSetDefinition_) return false;

    EquipmentTypeCachedInfo info;
    if (!module->TryGetEquipmentTypeInfo(item_->Type(), info) || !info.IsRecommendationAvailable) return false;
    // A recommendation for the type needn't mean this item. With 2 as the worst worn rarity and 4
    // as the best owned, an item of 3 is marked, and one of 2 isn't. While a slot is empty the
    // worst is null, which has to rank below the item's rarity.
    return info.WorstEquippedRarity < InventoryUtils::GetRarity(item_);
}

} // namespace Qorv
