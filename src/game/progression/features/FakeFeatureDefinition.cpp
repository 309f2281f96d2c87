/*
 * Registers a data asset made of a feature's analytics ID, localized name and icon, the last two
 * of which FakeFeatureWindowController puts on its window.
 */
#include "game/progression/features/FakeFeatureDefinition.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(FakeFeatureDefinition);

void FakeFeatureDefinition::Describe(TypeBuilder<FakeFeatureDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("AnalyticsID", &FakeFeatureDefinition::AnalyticsID_);
    type.Field("NameLocalized", &FakeFeatureDefinition::NameLocalized_);
    type.Field("Icon", &FakeFeatureDefinition::Icon_);
}

} // namespace Entities
