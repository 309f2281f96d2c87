/*
 * Saves the current A/B assignment and the earlier ones, each as a test ID with a variant.
 */
#include "framework/analytics/abtesting/ABTestContextSO.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(ABTestContextSO);
REGISTER_TYPE(AbTestContextVariable);

void ABTestConfigSaveEntry::Describe(TypeBuilder<ABTestConfigSaveEntry>& type) {
    type.Saved("testVar", &ABTestConfigSaveEntry::TestVariant);
    type.Saved("testId", &ABTestConfigSaveEntry::TestId);
}

void ABTestContextSO::Describe(TypeBuilder<ABTestContextSO>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    type.Saved("pastTests", &ABTestContextSO::pastAssignedTests_);
    type.Saved("assignedTest", &ABTestContextSO::currentlyAssignedTest_);
}

void ABTestContextSO::SetAssignedAbTest(std::optional<ABTestConfigSaveEntry> entry) {
    // ID and variant are compared together. Assigning A/V1, A/V2 and A/V1 again leaves A/V1 and
    // A/V2 in the past list, and replacing the last one adds nothing.
    if (currentlyAssignedTest_ && std::ranges::count(pastAssignedTests_, *currentlyAssignedTest_) == 0)
        pastAssignedTests_.push_back(*currentlyAssignedTest_);
    // Only now, since the old entry had to be filed first.
    currentlyAssignedTest_ = std::move(entry);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Qorv
