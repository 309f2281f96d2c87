#pragma once
// A persistent variable whose value is a structure: a root that holds nodes as ordinary saved members, which may hold
// further nodes. The whole tree is one entry. A node that changes raises a flag, which travels up through the parents
// that registered it to the root and its variable. Reading registers nothing: the root does that in Initialize.

#include "framework/persistence/variables/APersistentVariableDirty.h"

namespace Qorv {

class IPersistentSaveNode {
public:
    virtual ~IPersistentSaveNode() = default;
    virtual Event<DirtyFlag>& OnDirtyChangeEvent() = 0;
    virtual void SetDirty(DirtyFlag flag) = 0;
    virtual void OnRegistered() {}
    virtual void OnUnregistered() {}
};

// What roots and nodes have in common. A node that is none is passed over, and one registered twice counts once.
class SaveNodeParent {
public:
    void RegisterNode(const Ref<IPersistentSaveNode>& node);
    void UnregisterNode(const Ref<IPersistentSaveNode>& node);
    template <class Nodes> void RegisterNodes(const Nodes& nodes) {
        for (const auto& node : nodes)
            RegisterNode(node);
    }
    template <class Nodes> void UnregisterNodes(const Nodes& nodes) {
        for (const auto& node : nodes)
            UnregisterNode(node);
    }

protected:
    ~SaveNodeParent() = default;
    virtual Action<DirtyFlag> DirtyListener() = 0;
};

class APersistentSaveNode : public Object, public SaveNodeParent, public virtual IPersistentSaveNode {
public:
    Event<DirtyFlag>& OnDirtyChangeEvent() override { return onDirtyChangeEvent_; }
    void SetDirty(DirtyFlag flag) override { onDirtyChangeEvent_.Invoke(flag); }
    virtual void Dispose() { onDirtyChangeEvent_.Clear(); }

    static void Describe(TypeBuilder<APersistentSaveNode>& type);

private:
    Action<DirtyFlag> DirtyListener() final;

    Event<DirtyFlag> onDirtyChangeEvent_;
};

class APersistentSaveRoot : public APersistentVariableSaveObjectDirty, public SaveNodeParent {
public:
    // After every read, also one that ended with the default root.
    virtual void Initialize() {}

    static void Describe(TypeBuilder<APersistentSaveRoot>& type);

private:
    Action<DirtyFlag> DirtyListener() final;
    void LogUnmatchedPop() const final;
};

template <class TRoot> class APersistentTreeVariable : public APersistentVariableDirty<TRoot> {
public:
    bool TryLoadDataFromExternalString(const std::string& data, DirtyFlag flag) override {
        if (!APersistentVariableDirty<TRoot>::TryLoadDataFromExternalString(data, flag)) return false;
        this->value_->Initialize();
        return true;
    }

protected:
    void LoadValue() override {
        APersistentVariableDirty<TRoot>::LoadValue();
        this->value_->Initialize();
    }
};

} // namespace Qorv
