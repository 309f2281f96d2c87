/*
 * Registers the config and describes its two requirements, whose saved keys differ from the field
 * names and must stay as they are for saved data to match.
 */
#include "game/inventory/InventoryConfig.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(InventoryConfig);

void InventoryConfig::Describe(TypeBuilder<InventoryConfig>& type) {
    type.Base<DataAsset>();
    type.Field("UnlockRequirement", &InventoryConfig::UnlockRequirement_).Saved("unlockCond").Replace();
    type.Field("HeroEquipUnlockRequirement", &InventoryConfig::HeroEquipUnlockRequirement_)
        .Saved("heroEquipUnlockReq")
        .Replace();
}

} // namespace Entities
