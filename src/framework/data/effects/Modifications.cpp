/*
 * Registers the six modifications under the names by which saved data picks one.
 */
#include "framework/data/effects/Modifications.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("IntModAdd", IntModificationAdd);
REGISTER_TYPE_AS("IntModMult", IntModificationMultiply);
REGISTER_TYPE_AS("IntModOvrd", IntModificationOverride);
REGISTER_TYPE_AS("FloatModAdd", FloatModificationAdd);
REGISTER_TYPE_AS("FloatModMult", FloatModificationMultiply);
REGISTER_TYPE_AS("FloatModOvrd", FloatModificationOverride);

void IntModificationMultiply::Describe(TypeBuilder<IntModificationMultiply>& type) {
    // The base brings in the saved number "V", so only the rounding mode is added here.
    type.Base<AValueModification>();
    type.Field("RoundingMode", &IntModificationMultiply::RoundingMode).Saved("RM");
}

} // namespace Qorv
