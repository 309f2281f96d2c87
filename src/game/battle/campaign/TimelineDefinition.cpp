/*
 * Binds a timeline's asset fields and picks one of its ages by position.
 */
#include "game/battle/campaign/TimelineDefinition.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/collections/CollectionUtils.h"

namespace Entities {

REGISTER_TYPE(TimelineDefinition);

void TimelineDefinition::Describe(TypeBuilder<TimelineDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("Icon", &TimelineDefinition::Icon_);
    type.Field("LocalizedTitle", &TimelineDefinition::LocalizedTitle_);
    type.Field("AgeDefinitions", &TimelineDefinition::AgeDefinitions_);
}

Ref<AgeDefinition> TimelineDefinition::GetAge(int index) const {
    // Clamping needs at least one element, so the empty list is answered first. With three ages,
    // index 5 then gives the last.
    if (AgeDefinitions_.empty()) return nullptr;
    return CollectionUtils::GetClamp(AgeDefinitions_, index);
}

} // namespace Entities
