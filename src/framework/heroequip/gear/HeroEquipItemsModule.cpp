/*
 * Offers the configured definitions of hero equipment and, on Initialize, connects the saved slots
 * to the default set. RegisterEquipController then walks the slots, and KeepFilled handles those
 * that cannot be empty: it leaves a worn item that is still owned, else takes an owned item of the
 * slot's type, else grants a copy of the default. Items and slots are saved separately, so the two
 * can disagree when the game starts.
 */
#include "framework/heroequip/gear/HeroEquipItemsModule.h"

#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "framework/inventory/rarities/RarityOrderedGroupDefinition.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipItemsModule);

void HeroEquipItemsModule::Describe(TypeBuilder<HeroEquipItemsModule>& type) {
    using Self = HeroEquipItemsModule;
    type.Base<AHeroEquipItemsModule>();
    type.Field("EquipSaveDataVariable", &Self::EquipSaveDataVariable_);
    type.Field("AllItemDefinitions", &Self::AllItemDefinitions_);
    type.Field("RarityOrderedGroup", &Self::RarityOrderedGroup_);
    type.Field("EquipmentSetDefinitions", &Self::EquipmentSetDefinitions_);
    type.Field("EquipmentSlotDefinitions", &Self::EquipmentSlotDefinitions_);
    type.Field("DefaultEquipmentSet", &Self::DefaultEquipmentSet_);
}

std::vector<Ref<ABaseHeroEquipItemDefinition>> HeroEquipItemsModule::AllItemDefinitions() const {
    // A vector of refs to a derived class does not convert to one of refs to its base, so a new
    // list is built on each call.
    return {AllItemDefinitions_.begin(), AllItemDefinitions_.end()};
}

std::vector<Ref<BaseTypeEquipmentSlotDefinition>> HeroEquipItemsModule::EquipmentSlotDefinitions() const {
    return {EquipmentSlotDefinitions_.begin(), EquipmentSlotDefinitions_.end()};
}

const RarityList& HeroEquipItemsModule::AllRarityDefinitions() const {
    return RarityOrderedGroup_->Rarities();
}

std::vector<Ref<IEquipmentSetDefinition>> HeroEquipItemsModule::EquipmentSetDefinitions() const {
    return {EquipmentSetDefinitions_.begin(), EquipmentSetDefinitions_.end()};
}

auto HeroEquipItemsModule::EquipController() const -> Ref<Controller> {
    // The controller is a node of the saved value itself, so what is equipped through it goes into
    // the slots' save.
    return EquipSaveDataVariable_->GetValue()->SlotsSaveDataNode();
}

void HeroEquipItemsModule::Initialize() {
    // The base goes first because filling the slots reads the inventory and may add to it.
    AHeroEquipItemsModule::Initialize();
    RegisterEquipController(*inventoryEquipmentSetsModule_);
}

void HeroEquipItemsModule::RegisterEquipController(IInventoryEquipmentSetsModule& sets) {
    sets.RegisterSetController(DefaultEquipmentSet_, EquipController());
    for (const Ref<HeroEquipSlotDefinition>& slot : EquipmentSlotDefinitions_)
        if (slot->CannotBeEmpty()) KeepFilled(slot);
}

void HeroEquipItemsModule::KeepFilled(const Ref<HeroEquipSlotDefinition>& slot) {
    const auto controller = EquipController();
    // An ID alone isn't enough, as the slot may name an item that the inventory no longer holds.
    // With 99 in the slot and only 7 and 8 owned, the slot is filled again.
    if (int wornID = 0; controller->TryGetEquippedItemID(slot, wornID) && HasItem(wornID)) return;

    Item item = FirstItemFor(*slot);
    if (!item) item = GrantDefaultItemOf(*slot);
    // Only this slot is given up; the loop in RegisterEquipController goes on with the next. The
    // tests compare this text word for word.
    if (!item) return Debug::LogError("Missing default item for slow with forced equip", slot);
    controller->TrySetEquippedItem(slot, item, DirtyFlag::OnEndOfFrame);
}

// The item may be worn in another slot already.
auto HeroEquipItemsModule::FirstItemFor(const HeroEquipSlotDefinition& slot) const -> Item {
    // The first match in the inventory's order wins, whatever its rarity or level.
    for (const Item& item : GetAllItems())
        if (item->Type() == slot.Type()) return item;
    return nullptr;
}

auto HeroEquipItemsModule::GrantDefaultItemOf(const HeroEquipSlotDefinition& slot) -> Item {
    Item original;
    if (!slot.TryGetDefaultItem(original)) return nullptr;
    // The default belongs to the slot's asset, so the player gets a copy that can change without
    // altering the asset.
    const Item copy = original->GetCopyAs<HeroEquipItemInstance>();
    // The inventory can refuse the copy, for instance one without a definition. KeepFilled then
    // reports the default as missing.
    return AddItem(copy) ? copy : nullptr;
}

} // namespace Qorv
