#pragma once
// The base of what a module keeps for the length of its season. A subclass needs a default constructor and a stored
// name, and calls SetDirty when it changes.

#include "framework/persistence/variables/SaveTree.h"

namespace Qorv {

class ASeasonModuleSaveData : public APersistentSaveNode {
public:
    static void Describe(TypeBuilder<ASeasonModuleSaveData>& type);

protected:
    ASeasonModuleSaveData() = default;
};

} // namespace Qorv
