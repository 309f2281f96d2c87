/*
 * Registers the slot assets and their translator, and decides whether an item fits a slot of one
 * type. The decision first needs the item to have a type at all and then compares that type with
 * the slot's.
 */
#include "framework/inventory/slots/BaseEquipmentSlotDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/slots/EquipmentSlotDefinitionsTranslator.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Either side of a failed comparison can lack a type, and the warning must still be printable.
std::string PrintItemType(const Ref<IItemTypeDefinition>& type) {
    return type ? type->UniqueID() : "null";
}

} // namespace

REGISTER_TYPE(BaseEquipmentSlotDefinition);
REGISTER_TYPE(BaseTypeEquipmentSlotDefinition);
REGISTER_TYPE(EquipmentSlotDefinitionsTranslator);

void BaseEquipmentSlotDefinition::Describe(TypeBuilder<BaseEquipmentSlotDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IEquipmentSlotDefinition>();
}

void BaseTypeEquipmentSlotDefinition::Describe(TypeBuilder<BaseTypeEquipmentSlotDefinition>& type) {
    type.Base<BaseEquipmentSlotDefinition>();
    type.Field("ItemType", &BaseTypeEquipmentSlotDefinition::ItemType_);
}

bool BaseTypeEquipmentSlotDefinition::IsItemEquippable(const Ref<IItemInstance>& item) const {
    // A null item ends up here too, and is refused like one without a type.
    const auto typed = item.As<IItemWithType>();
    if (!typed) {
        Debug::LogWarningFormat("[{0}].IsItemEquippable() item ({1}) is not of target type 'IItemWithType'", TypeName(),
                                item ? item.AsObject()->TypeName() : "null");
        return false;
    }
    // Only the very same type matches; no kinship between types is looked at.
    if (typed->Type() == ItemType_) return true;
    Debug::LogWarningFormat("[{0}].IsItemEquippable() item not equippable: {1} != {2}", TypeName(),
                            PrintItemType(typed->Type()), PrintItemType(ItemType_));
    return false;
}

} // namespace Qorv
