/*
 * Registers the kinds of visual ID and their translator. The kinds add no fields and share the
 * base's description, so their C++ type alone tells them apart.
 */
#include "framework/ui/visuals/VisualID.h"

#include "engine/reflection/Describe.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"

namespace Qorv {

REGISTER_TYPE(ABaseVisualID);
void ABaseVisualID::Describe(TypeBuilder<ABaseVisualID>& type) {
    type.Base<SavedDefinition>();
}

REGISTER_TYPE(ColorVisualID);
REGISTER_TYPE(GradientVisualID);
REGISTER_TYPE(MaterialVisualID);
REGISTER_TYPE(TembrelVisualID);
REGISTER_TYPE(SpriteVisualID);
REGISTER_TYPE(StringVisualID);
REGISTER_TYPE(SpriteNameVisualID);
REGISTER_TYPE(SpriteSheetVisualID);

// Passes itself to its base as a template argument, which a plain alias could not do.
class VisualIDTranslator : public ADefinitionsTranslator<ABaseVisualID, ColorVisualID, VisualIDTranslator> {};
REGISTER_TYPE(VisualIDTranslator);

} // namespace Qorv
