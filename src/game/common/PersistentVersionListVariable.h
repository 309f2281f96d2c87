#pragma once
// The versions of the game that have run on this device.

#include "framework/core/versions/Version.h"
#include "framework/persistence/variables/PersistentListVariables.h"

namespace Entities {

class PersistentVersionListVariable : public APersistentListVariable<Version> {
public:
    // False if it is there already.
    bool TryRegisterPlayedVersion(const Version& version);
    bool HasPlayedVersion(const Version& version);
};

} // namespace Entities
