#include "framework/inventory/items/AItemInstance.h"

#include "framework/core/game/AGame.h"
#include "framework/inventory/items/IInventoryManager.h"

namespace Qorv {

REGISTER_TYPE(AItemInstance<>);

void AItemInstance<>::Describe(TypeBuilder<AItemInstance>& type) {
    type.Base<APersistentSaveNode>();
    type.Implements<IItemInstance, IItemInstanceProvider>();
    type.Saved("Id", &AItemInstance::uniqueID_);
}

int AItemInstance<>::UniqueID() const {
    if (HasUniqueID()) return uniqueID_;
    // Callers cannot tell a late ID from one that was always there, so asking for it counts as reading.
    auto& self = const_cast<AItemInstance&>(*this);
    self.TakeNewID();
    self.SetDirty(DirtyFlag::OnEndOfFrame);
    return uniqueID_;
}

void AItemInstance<>::TakeNewID() {
    if (const auto manager = AGame::Service<IInventoryManager>()) {
        uniqueID_ = manager->TakeNextItemID();
        return;
    }
    Debug::LogErrorFormat("Inventory manager not initialized! {0} will be assigned ID = -1 for now...",
                          PrintItemInfo());
    uniqueID_ = -1;
}

bool AItemInstance<>::IsValid() const {
    const auto definition = BaseDefinition();
    return definition && definition->IsValid();
}

std::string AItemInstance<>::PrintItemInfo() const {
    const auto definition = BaseDefinition();
    return definition ? "Item '" + definition->UniqueID() + "'" : "Item with null definition";
}

void AItemInstance<>::UpdateState(bool setDirty) {
    if (setDirty) SetDirty(DirtyFlag::OnEndOfFrame);
    // Even if a listener fails, whoever changes the item has to finish, such as the claim of a reward.
    Logger::Guard([this] { stateUpdatedSignal_.Dispatch(this); });
}

void AItemInstance<>::Dispose() {
    APersistentSaveNode::Dispose();
    stateUpdatedSignal_.RemoveAllListeners();
}

} // namespace Qorv
