/*
 * Passes an object's save requests to whatever listens to its events, and tracks how urgently a
 * dirty object wants to be saved. Setting and clearing the flag both go through ChangeFlag, which
 * reports the change.
 */
#include "framework/persistence/storage/ASaveObject.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(DirtyFlag, NoChange, Manual, OnApplicationPause, WithinOneSecond, OnEndOfFrame, Immediate);
REGISTER_TYPE(ASaveObject);
REGISTER_TYPE(ASaveObjectDirty);

void ASaveObject::Describe(TypeBuilder<ASaveObject>& type) {
    type.Implements<ISavableObject>();
}

bool ASaveObject::Save() {
    if (!saveEvent_) return false;
    saveEvent_.Invoke();
    return true;
}

bool ASaveObject::SaveAsync(const Completion& callback) {
    if (!asyncSaveEvent_) {
        Debug::LogError(Log::I(this) + "Async saving is not implemented!");
        return false;
    }
    asyncSaveEvent_.Invoke(callback);
    return true;
}

void ASaveObjectDirty::Describe(TypeBuilder<ASaveObjectDirty>& type) {
    type.Base<ASaveObject>();
    type.Implements<IDirtyFlag>();
}

void ASaveObjectDirty::SetDirty(DirtyFlag flag) {
    // Recorded even if the flag doesn't rise: asking twice for the same flag raises one event, but
    // the second request is still noted here.
    unwrittenRequest_ = std::max(unwrittenRequest_, flag);
    if (flag > flag_) ChangeFlag(flag);
}

void ASaveObjectDirty::ClearDirty() {
    if (IsDirty()) ChangeFlag(DirtyFlag::NoChange);
}

void ASaveObjectDirty::ChangeFlag(DirtyFlag flag) {
    // The exchange happens before the listeners run, so they read the new flag from the object and
    // get the old one as argument.
    onDirtyChangeEvent_.Invoke(*this, std::exchange(flag_, flag));
}

} // namespace Qorv
