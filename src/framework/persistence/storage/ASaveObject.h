#pragma once
// The base of what a storage keeps in its file: a plain object whose description names its saved members. It never
// touches the file itself; its storage listens to it.

#include "engine/Engine.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

class ISavableObject {
public:
    // Gets the save object.
    using Completion = Action<Ref<ISavableObject>>;

    virtual ~ISavableObject() = default;
    virtual bool Save() = 0;
    virtual bool SaveAsync(const Completion& callback) = 0;
};

class ASaveObject : public Object, public virtual ISavableObject {
public:
    // Both are false while no storage listens.
    bool Save() override;
    bool SaveAsync(const Completion& callback) override;

    // Resets every saved member. A file is read over the result, so a list stays empty here or is described as Replace.
    virtual void WriteDefaults() = 0;
    // After every load, also one that found no file.
    virtual void OnLoaded() {}
    // Once, at the end of the storage's creation.
    virtual void OnInitialized() {}

    Event<>& SaveEvent() { return saveEvent_; }
    Event<Completion>& AsyncSaveEvent() { return asyncSaveEvent_; }

    static void Describe(TypeBuilder<ASaveObject>& type);

private:
    Event<> saveEvent_;
    Event<Completion> asyncSaveEvent_;
};

// A save object that is saved by raising its flag. None of the three hooks may do that while the storage is created.
class ASaveObjectDirty : public ASaveObject, public virtual IDirtyFlag {
public:
    void SetDirty(DirtyFlag flag) override;
    void ClearDirty() override;
    DirtyFlag DirtyFlagValue() const override { return flag_; }

    // With the previous flag.
    Event<ASaveObjectDirty&, DirtyFlag>& OnDirtyChangeEvent() { return onDirtyChangeEvent_; }

    static void Describe(TypeBuilder<ASaveObjectDirty>& type);

private:
    friend class AJsonNetDataStorageDirty;

    void ChangeFlag(DirtyFlag flag);

    DirtyFlag flag_ = DirtyFlag::NoChange;
    // The highest flag asked for since the last text was made, even if the flag stood that high already.
    DirtyFlag unwrittenRequest_ = DirtyFlag::NoChange;
    Event<ASaveObjectDirty&, DirtyFlag> onDirtyChangeEvent_;
};

using AJsonNetSaveObjectDirty = ASaveObjectDirty;

} // namespace Qorv
