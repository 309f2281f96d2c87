/*
 * Keeps the list free of duplicates by searching it before adding, and marks itself dirty only
 * after an addition.
 */
#include "game/common/PersistentVersionListVariable.h"

namespace Entities {

REGISTER_TYPE(PersistentVersionListVariable);
REGISTER_TYPE(PersistentListSaveObject<Version>);

bool PersistentVersionListVariable::TryRegisterPlayedVersion(const Version& version) {
    // Without this, registering one version twice would lengthen the list.
    if (HasPlayedVersion(version)) return false;
    List().push_back(version);
    SetDirty(DirtyFlag::OnEndOfFrame);
    return true;
}

bool PersistentVersionListVariable::HasPlayedVersion(const Version& version) {
    return std::ranges::count(List(), version) > 0;
}

} // namespace Entities
