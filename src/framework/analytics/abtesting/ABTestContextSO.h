#pragma once
// The saved record of the A/B test that this installation has last reported, and of those it reported before. With it,
// an assignment is reported when it changes, and not at every start.

#include "framework/analytics/abtesting/AbTestContextConfig.h"
#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Qorv {

struct ABTestConfigSaveEntry {
    static void Describe(TypeBuilder<ABTestConfigSaveEntry>& type);

    bool operator==(const ABTestConfigSaveEntry&) const = default;

    std::string TestId;
    ABTestVariant TestVariant = ABTestVariant::NotInTesting;
};

class ABTestContextSO : public APersistentVariableSaveObjectDirty {
public:
    static void Describe(TypeBuilder<ABTestContextSO>& type);

    bool HasTestAssigned() const { return currentlyAssignedTest_.has_value(); }
    const std::optional<ABTestConfigSaveEntry>& CurrentlyAssignedTest() const { return currentlyAssignedTest_; }
    const std::vector<ABTestConfigSaveEntry>& PastAssignedTests() const { return pastAssignedTests_; }

    // The entry that was current joins the past ones, unless it is among them. None leaves no test assigned.
    void SetAssignedAbTest(std::optional<ABTestConfigSaveEntry> entry);

private:
    std::vector<ABTestConfigSaveEntry> pastAssignedTests_;
    std::optional<ABTestConfigSaveEntry> currentlyAssignedTest_;
};

class AbTestContextVariable : public APersistentVariableDirty<ABTestContextSO> {};

} // namespace Qorv
