/*
 * Describes how the yes-or-no and the text condition appear in authored data and in saves.
 */
#include "framework/data/logic/ACondition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ABoolCondition);
REGISTER_TYPE(AStringCondition);

void ABoolCondition::Describe(TypeBuilder<ABoolCondition>& type) {
    type.Implements<ICondition>();
    // Authored data and saves use different keys for the rule, so renaming one leaves the other as
    // it is.
    type.Field("ActivationRule", &ABoolCondition::ActivationRule_).Saved("AtcRl").SavedWas("activationRule");
}

void AStringCondition::Describe(TypeBuilder<AStringCondition>& type) {
    type.Implements<ICondition>();
    type.Field("ActivationVal", &AStringCondition::ActivationVal_).Saved();
}

} // namespace Qorv
