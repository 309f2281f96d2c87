/*
 * Lends out copies of templates and takes them back. Each template has its own PooledObjects, made
 * on first use by CopiesOf, and spawned_ notes for each copy that is out which of them it came
 * from. SpawnObject adds that note and DespawnObject looks it up, which is how foreign or already
 * returned objects are told apart.
 */
#include "game/common/pools/SpawnPool.h"

#include "engine/reflection/Describe.h"
#include "game/common/pools/PoolManager.h"

namespace Entities {
namespace {

// Hands its objects out inactive, so that they are in place before their effects start.
class DormantCopies : public PooledObjects {
    void OnTakenOut(SceneObject&) override {}
};

void Notify(const SceneObject& instance, void (ISpawnCallbacks::*callback)()) {
    for (const Ref<ISpawnCallbacks>& listener :
         instance.GetComponentsInChildren<ISpawnCallbacks>(Search::IncludeInactive))
        if (listener) (*listener.*callback)();
}

} // namespace

REGISTER_TYPE(SpawnPool);

void SpawnPool::OnCreate() {
    if (const Ref<PoolManager> manager = AGame::Service<PoolManager>()) manager->AddPool(this);
}

void SpawnPool::OnDestroy() {
    const Ref<PoolManager> manager = AGame::Service<PoolManager>();
    // DestroyPool has dropped the entry by now, and a refused namesake never had one; RemovePool
    // would log an error for either.
    if (manager && manager->ContainsPool(Ref(this))) manager->RemovePool(this);
    // Copies given another parent would not go with the pool's object.
    for (const Spawned& spawned : spawned_)
        Destroy(spawned.instance);
}

void SpawnPool::AddTembrelPool(const Ref<SceneObject>& tembrel, int preloadCount) {
    CopiesOf(tembrel, preloadCount);
}

Ref<SceneObject> SpawnPool::SpawnObject(const Ref<SceneObject>& tembrel, const std::optional<Placement>& placement,
                                        const Ref<Transform>& parent) {
    const Ref<PooledObjects> copies = CopiesOf(tembrel, /*preloadCount=*/0);
    const Ref<SceneObject> instance = copies->TakeOut(parent ? parent : Ref(&GetTransform()), Keep::LocalPlacement);
    if (placement) {
        instance->GetTransform().Position(placement->position);
        instance->GetTransform().Rotation(placement->rotation);
    }
    // Copies destroyed from outside do not come back through DespawnObject, so their notes are
    // dropped here.
    std::erase_if(spawned_, [](const Spawned& spawned) { return !spawned.instance; });
    // Noted before the callbacks, so that OnSpawned can already despawn its own object.
    spawned_.push_back({instance, copies});
    instance->SetActive(true);
    Notify(*instance, &ISpawnCallbacks::OnSpawned);
    return instance;
}

bool SpawnPool::DespawnObject(const Ref<SceneObject>& instance) {
    const auto found = std::ranges::find(spawned_, instance, &Spawned::instance);
    if (found == spawned_.end()) return false;
    // Copied first, because the erase invalidates the iterator.
    const Ref<PooledObjects> home = found->home;
    spawned_.erase(found);
    // The note is gone by now, so a despawn from within a callback returns false instead of
    // recycling twice.
    Notify(*instance, &ISpawnCallbacks::OnDespawned);
    home->Recycle(instance);
    return true;
}

Ref<PooledObjects> SpawnPool::CopiesOf(const Ref<SceneObject>& tembrel, int preloadCount) {
    const auto found = std::ranges::find(tembrelPools_, tembrel, &TembrelPool::tembrel);
    if (found != tembrelPools_.end()) return found->copies;

    const Ref<PooledObjects> copies = New<DormantCopies>();
    copies->RecycleToParentTransform(true);
    copies->Initialize(tembrel->Name(), tembrel, preloadCount, /*instantiate=*/true, &GetTransform());
    tembrelPools_.push_back({tembrel, copies});
    return copies;
}

} // namespace Entities
