/*
 * Lets data set the condition, which TryPrepareState evaluates anew at each request and without
 * waiting.
 */
#include "framework/links/deep/ConditionPreparer.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ConditionPreparer);

void ConditionPreparer::Describe(TypeBuilder<ConditionPreparer>& type) {
    type.Base<AAppStatePreparer>();
    type.Field("Condition", &ConditionPreparer::Condition_);
}

} // namespace Qorv
