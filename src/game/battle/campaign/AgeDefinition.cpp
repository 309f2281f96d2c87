/*
 * Binds the age's assets to their field names and picks among them on request: an icon by what is
 * assigned, a unit definition by type.
 */
#include "game/battle/campaign/AgeDefinition.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/sprites/DynamicSprites.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/UnitType.h"
#include "game/battle/world/BaseDefinition.h"
#include "game/battle/world/EnemySpawnSequence.h"

namespace Entities {

REGISTER_TYPE(AgeDefinition);

void AgeDefinition::Describe(TypeBuilder<AgeDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("Icon", &AgeDefinition::Icon_);
    type.Field("LocalizedTitle", &AgeDefinition::LocalizedTitle_);
    type.Field("LocalizedDesc", &AgeDefinition::LocalizedDesc_);
    type.Field("EnemySpawnSequence", &AgeDefinition::EnemySpawnSequence_).Required();
    type.Field("BaseDefinition", &AgeDefinition::BaseDefinition_).Required();
    type.Field("SceneBackground", &AgeDefinition::SceneBackground_);
    // Required, as Icon calls into the first unit without a check once the age has no sprite of
    // its own.
    type.Field("Unit1Definition", &AgeDefinition::Unit1Definition_).Required();
    type.Field("Unit2Definition", &AgeDefinition::Unit2Definition_).Required();
    type.Field("Unit3Definition", &AgeDefinition::Unit3Definition_).Required();
}

Ref<IDynamicSpriteAssetController> AgeDefinition::Icon() const {
    if (Icon_) return New<ClassicDynamicSpriteAssetController>(Icon_);
    return Unit1Definition_->Icon();
}

// The reference leads to a member of this age, so it is valid only as long as the age is.
const Ref<UnitDefinition>& AgeDefinition::GetUnitDefinition(UnitType unitType) const {
    switch (unitType) {
    case UnitType::Unit1: return Unit1Definition_;
    case UnitType::Unit2: return Unit2Definition_;
    case UnitType::Unit3: return Unit3Definition_;
    // A unit type added to the enum lands here until it gets its own case.
    default: throw ArgumentOutOfRangeException("unitType");
    }
}

} // namespace Entities
