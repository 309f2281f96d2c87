#pragma once
// A persistent variable whose value is a save object that knows it, so that the object can ask for a save by itself.

#include "framework/persistence/variables/ABasePersistentVariable.h"

namespace Qorv {

// Its flag is its variable's. Without a variable it is never dirty.
class APersistentVariableSaveObjectDirty : public Object, public virtual IDirtyFlag {
public:
    Ref<IPersistentDataContainer> PersistentDataContainer() const { return containerWeakReference_.Lock(); }
    void PersistentDataContainer(const Ref<IPersistentDataContainer>& container);

    void SetDirty(DirtyFlag flag) override;
    void ClearDirty() override;
    DirtyFlag DirtyFlagValue() const override;

    // For those who hold the object for a while: between the two it keeps its variable alive. Both give the count.
    int PushReferenceCount();
    int PopReferenceCount();
    void ClearReferenceCount();

    // Called on a new object when the variable had no entry.
    virtual void WriteDefaults() {}
    // Called when the variable is unloaded or cleared, before its last text is made. An override calls the base.
    virtual void Dispose();

    static void Describe(TypeBuilder<APersistentVariableSaveObjectDirty>& type);

protected:
    virtual void LogUnmatchedPop() const;

private:
    void ReferenceCount(int count);

    WeakRef<IPersistentDataContainer> containerWeakReference_;
    Ref<IPersistentDataContainer> heldContainer_;
    int referenceCount_ = 0;
};

template <class T> class APersistentVariableDirty : public APersistentVariable<T> {
protected:
    void TakeValue(Ref<T> value) override {
        if (value) value->PersistentDataContainer(this);
        APersistentVariable<T>::TakeValue(std::move(value));
    }
    void WriteValueDefaults() override {
        // Defaults are no change that would need saving.
        this->value_->PersistentDataContainer(nullptr);
        this->value_->WriteDefaults();
        this->value_->PersistentDataContainer(this);
    }
    void Unload() override {
        if (this->value_) this->value_->Dispose();
        APersistentVariable<T>::Unload();
    }
};

} // namespace Qorv
