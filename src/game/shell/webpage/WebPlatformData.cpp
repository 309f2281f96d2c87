/*
 * Registers the conditions and the language table under the names that assets use for them.
 */
#include "game/shell/webpage/WebPlatformData.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE_AS("SpellSyncCondition", SpellSyncCondition);
REGISTER_TYPE_AS("SpellSyncPlatformCondition", SpellSyncPlatformCondition);
REGISTER_TYPE(SpellSyncLanguageToLocale);

void SpellSyncPlatformCondition::Describe(TypeBuilder<SpellSyncPlatformCondition>& type) {
    type.Base<ABoolCondition>();
    // Read from the asset, but without effect on the answer here.
    type.Field("Platforms", &SpellSyncPlatformCondition::Platforms_);
}

} // namespace Entities
