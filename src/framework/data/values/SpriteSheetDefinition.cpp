/*
 * Makes the sheet known to the engine's type system as a data asset with its list of sprites.
 */
#include "framework/data/values/SpriteSheetDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SpriteSheetDefinition);

void SpriteSheetDefinition::Describe(TypeBuilder<SpriteSheetDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("Sprites", &SpriteSheetDefinition::Sprites_);
}

} // namespace Qorv
