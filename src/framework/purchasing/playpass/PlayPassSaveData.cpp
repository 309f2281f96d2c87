/*
 * Registers the pass state and the keys of its save object.
 */
#include "framework/purchasing/playpass/PlayPassSaveData.h"

namespace Qorv {

// Saved as a number, NewlyActivated being 3, so the order matters.
REGISTER_ENUM(PlayPassState, Undefined, Active, Inactive, NewlyActivated, Expired);
REGISTER_TYPE(PlayPassSaveData);

void PlayPassSaveObject::Describe(TypeBuilder<PlayPassSaveObject>& type) {
    type.Saved("Act", &PlayPassSaveObject::PlayPassState);
    type.Saved("sDate", &PlayPassSaveObject::PlayPassStartDate);
}

} // namespace Qorv
