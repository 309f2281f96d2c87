#pragma once
// The root of an equipment set's save tree, and the variable that stores it. The set's controller is
// `variable->GetValue()->SlotsSaveDataNode()`. The two bases serve roots that save their node under another key.

#include "framework/inventory/slots/EquipSlotsSaveDataNode.h"

namespace Qorv {

template <class TNode> class AEquipmentSlotsSaveData : public APersistentSaveRoot {
public:
    const Ref<TNode>& SlotsSaveDataNode() const { return slotsSaveDataNode_; }

    void Initialize() override {
        APersistentSaveRoot::Initialize();
        // A damaged save may have put null in its place.
        if (!slotsSaveDataNode_) slotsSaveDataNode_ = New<TNode>();
        RegisterNode(slotsSaveDataNode_);
    }

    void Dispose() override {
        UnregisterNode(slotsSaveDataNode_);
        APersistentSaveRoot::Dispose();
    }

protected:
    // A subclass describes this under its key.
    Ref<TNode> slotsSaveDataNode_ = New<TNode>();
};

template <class TSlot, class TItem>
class EquipmentSlotsSaveData : public AEquipmentSlotsSaveData<EquipSlotsSaveDataNode<TSlot, TItem>> {
public:
    static void Describe(TypeBuilder<EquipmentSlotsSaveData>& type) {
        type.template Base<APersistentSaveRoot>();
        type.Saved("ESSD", &EquipmentSlotsSaveData::slotsSaveDataNode_);
    }
};

template <class TRoot> class AEquipDataVariable : public APersistentTreeVariable<TRoot> {
public:
    // One damaged entry must not empty all the other slots.
    AEquipDataVariable() { this->DontThrowSerializationExceptions_ = true; }
};

template <class TSlot, class TItem>
class EquipDataVariable : public AEquipDataVariable<EquipmentSlotsSaveData<TSlot, TItem>> {};

} // namespace Qorv
