/*
 * Registers the four concrete localizers with reflection and describes the one field that only one
 * of them has.
 */
#include "framework/modifiers/ModifierLocalizers.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Qorv {

REGISTER_TYPE(SimpleModifierLocalizer);
REGISTER_TYPE(TotalLevelableModifierLocalizer);
REGISTER_TYPE(IncrementLevelableModifierLocalizer);
REGISTER_TYPE(ExplicitLevelLevelableModifierLocalizer);

void ExplicitLevelLevelableModifierLocalizer::Describe(TypeBuilder<ExplicitLevelLevelableModifierLocalizer>& type) {
    // The bare name means the levelable base that this class derives from, whose own description
    // covers the formatter.
    type.Base<AModifierLocalizer>();
    type.Field("Level", &ExplicitLevelLevelableModifierLocalizer::Level_);
}

} // namespace Qorv
