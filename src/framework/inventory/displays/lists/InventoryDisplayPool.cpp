#include "framework/inventory/displays/lists/InventoryDisplayPool.h"

#include "framework/core/game/AGame.h"
#include "framework/core/pools/StagelPools.h"
#include "framework/inventory/displays/IItemInstanceDisplay.h"

namespace Qorv {

void InventoryDisplayPool::Open(const Ref<SceneObject>& tembrel, int reserve) {
    auto pools = AGame::Service<StagelPools>();
    if (!pools) AGame::RegisterService<StagelPools>(pools = New<StagelPools>());
    pool_ = pools->GetPool(tembrel->Name());
    if (!pool_) pool_ = pools->CreatePool(tembrel->Name(), tembrel, reserve, /*instantiate=*/true);
}

Ref<SceneObject> InventoryDisplayPool::TakeOut(const Ref<Transform>& parent) {
    // The reserve waits outside any canvas, so its placement in the world would be the wrong size in one.
    const Ref<SceneObject> object = pool_->TakeOut(parent, Keep::LocalPlacement);
    object->GetTransform().SetAsLastSibling();
    return object;
}

Ref<SceneObject> InventoryDisplayPool::TakeOutPlaceholder(const Ref<Transform>& parent) {
    const Ref<SceneObject> object = TakeOut(parent);
    object->GetTransform().LocalPosition({});
    object->GetTransform().LocalRotation(Quaternion::Identity());
    object->GetTransform().LocalScale({1, 1, 1});
    // It may have shown an item for another section.
    if (const auto display = object->GetComponent<IItemMasterDisplay>()) display->DisplayItemInstance(nullptr);
    return object;
}

void InventoryDisplayPool::Recycle(const Ref<SceneObject>& object) {
    if (pool_ && object) pool_->Recycle(object);
}

} // namespace Qorv
