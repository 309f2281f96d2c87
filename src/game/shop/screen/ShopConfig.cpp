/*
 * Binds the shop's settings to the keys under which data stores them: one unlock requirement, and
 * a list of sections with a name and a flag each.
 */
#include "game/shop/screen/ShopConfig.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/IRequirement.h"

namespace Entities {

REGISTER_TYPE(ShopConfig);

void ShopSectionHandler::Describe(TypeBuilder<ShopSectionHandler>& type) {
    type.Field("SectionName", &ShopSectionHandler::SectionName_).Saved("sectionName");
    // The flag starts as false, so a section listed without it counts as locked, while one that
    // isn't listed at all is unlocked.
    type.Field("IsUnlocked", &ShopSectionHandler::IsUnlocked_).Saved("isUnlocked");
}

void ShopConfig::Describe(TypeBuilder<ShopConfig>& type) {
    type.Base<DataAsset>();
    type.Field("UnlockRequirement", &ShopConfig::UnlockRequirement_).Saved("unlockCond");
    type.Field("ShopSections", &ShopConfig::ShopSections_).Saved("shopSections").Replace();
}

} // namespace Entities
