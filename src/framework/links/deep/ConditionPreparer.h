#pragma once
// Calls an action off while its condition doesn't hold, so that no link opens
// what the player hasn't reached yet.

#include "framework/data/logic/ICondition.h"
#include "framework/links/deep/AppStatePrepareSetup.h"

namespace Qorv {

class ConditionPreparer : public AAppStatePreparer {
public:
    static void Describe(TypeBuilder<ConditionPreparer>& type);

    Task<bool> TryPrepareState() override { co_return ConditionExtensions::TryEvaluate(Condition_); }

private:
    Ref<ICondition> Condition_;
};

} // namespace Qorv
