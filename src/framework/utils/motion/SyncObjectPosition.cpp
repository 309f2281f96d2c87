/*
 * Copies the target's position to its own object on each late frame, or at once through SyncNow;
 * rotation and scale stay as they are.
 */
#include "framework/utils/motion/SyncObjectPosition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SyncObjectPosition);

void SyncObjectPosition::Describe(TypeBuilder<SyncObjectPosition>& type) {
    type.Base<Component>();
    type.Field("TargetTransform", &SyncObjectPosition::TargetTransform).Required();
    type.Method<&SyncObjectPosition::SyncNow>("SyncNow");
}

void SyncObjectPosition::SyncNow() {
    // TargetTransform must be set, as it is read without a check.
    GetTransform().Position(TargetTransform->Position());
}

void SyncObjectPosition::OnLateFrame() {
    SyncNow();
}

} // namespace Qorv
