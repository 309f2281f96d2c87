/*
 * Connects a save object with the variable that holds it, and passes flag calls on to that
 * variable. The link is weak, because the variable already holds the object and a permanent strong
 * link back would keep both alive. A strong one exists only while the reference count is above
 * zero.
 */
#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Qorv {

REGISTER_TYPE(APersistentVariableSaveObjectDirty);

void APersistentVariableSaveObjectDirty::Describe(TypeBuilder<APersistentVariableSaveObjectDirty>& type) {
    type.Implements<IDirtyFlag>();
}

void APersistentVariableSaveObjectDirty::PersistentDataContainer(const Ref<IPersistentDataContainer>& container) {
    containerWeakReference_ = container;
    // Repeats the current count so that a strong reference already held moves to the new
    // container, or is dropped for null.
    ReferenceCount(referenceCount_);
}

void APersistentVariableSaveObjectDirty::SetDirty(DirtyFlag flag) {
    // While WriteDefaults runs the link is null, so setters that call this leave the variable's
    // flag alone.
    if (containerWeakReference_) containerWeakReference_->SetDirty(flag);
}

void APersistentVariableSaveObjectDirty::ClearDirty() {
    if (containerWeakReference_) containerWeakReference_->ClearDirty();
}

DirtyFlag APersistentVariableSaveObjectDirty::DirtyFlagValue() const {
    return containerWeakReference_ ? containerWeakReference_->DirtyFlagValue() : DirtyFlag::NoChange;
}

int APersistentVariableSaveObjectDirty::PushReferenceCount() {
    ReferenceCount(referenceCount_ + 1);
    return referenceCount_;
}

int APersistentVariableSaveObjectDirty::PopReferenceCount() {
    if (referenceCount_ == 0) LogUnmatchedPop();
    // An unmatched pop is logged and leaves the count at 0, not -1, so the next push still holds
    // the variable.
    const int count = std::max(referenceCount_ - 1, 0);
    ReferenceCount(count);
    return count;
}

void APersistentVariableSaveObjectDirty::LogUnmatchedPop() const {
    Debug::LogErrorFormat("[{0}].PopReferenceCount - popping when referenceCount == 0", TypeName());
}

void APersistentVariableSaveObjectDirty::ClearReferenceCount() {
    ReferenceCount(0);
}

void APersistentVariableSaveObjectDirty::Dispose() {
    containerWeakReference_ = nullptr;
    ClearReferenceCount();
}

void APersistentVariableSaveObjectDirty::ReferenceCount(int count) {
    referenceCount_ = count;
    heldContainer_ = count > 0 ? containerWeakReference_.Lock() : nullptr;
}

} // namespace Qorv
