/*
 * Connects the nodes of a save tree with their parents. Registering subscribes the parent's
 * SetDirty to the node's event, so that a flag raised deep down passes from parent to parent up to
 * the root.
 */
#include "framework/persistence/variables/SaveTree.h"

#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(APersistentSaveNode);
REGISTER_TYPE(APersistentSaveRoot);

void SaveNodeParent::RegisterNode(const Ref<IPersistentSaveNode>& node) {
    if (!node) return;
    node->OnDirtyChangeEvent().AddUnique(DirtyListener());
    // Comes after subscribing, so that a flag the node raises while registering its own children
    // already reaches this parent.
    node->OnRegistered();
}

void SaveNodeParent::UnregisterNode(const Ref<IPersistentSaveNode>& node) {
    if (!node) return;
    node->OnDirtyChangeEvent().Remove(DirtyListener());
    node->OnUnregistered();
}

void APersistentSaveNode::Describe(TypeBuilder<APersistentSaveNode>& type) {
    type.Implements<IPersistentSaveNode>();
}

Action<DirtyFlag> APersistentSaveNode::DirtyListener() {
    // Built anew for each call, so AddUnique and Remove rely on two actions for the same object
    // being equal.
    return Bind<&APersistentSaveNode::SetDirty>(this).Weak();
}

void APersistentSaveRoot::Describe(TypeBuilder<APersistentSaveRoot>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
}

Action<DirtyFlag> APersistentSaveRoot::DirtyListener() {
    return Bind<&APersistentSaveRoot::SetDirty>(this).Weak();
}

// After quit or in a reboot the variable may have disposed the root before its holders let go.
void APersistentSaveRoot::LogUnmatchedPop() const {
    if (AGame::HasInstance()) Debug::LogError(Log::I(this) + "Popping when referenceCount == 0");
}

} // namespace Qorv
