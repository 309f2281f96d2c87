/*
 * Checks the order of reuse, the replacement of destroyed objects and the end of a pool, all with
 * pools made by the registry.
 */
#include "framework/core/pools/StagelPools.h"

#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(StagelPools, HandsOutWhatCameBackLastAndReplacesTheDestroyed) {
    TestWorld world;
    const Ref<Transform> shelf = &SceneObject::Create("Shelf")->GetTransform();
    StagelPools pools;
    const auto pool = pools.CreatePool("coin", SceneObject::Create("Coin"), 2, true, shelf);
    EXPECT_FALSE(pools.CreatePool("coin", SceneObject::Create("Other"), 2, true));
    EXPECT_FALSE(shelf->GetChild(1).GetObject().ActiveSelf());

    const auto first = pool->TakeOut(), second = pool->TakeOut(nullptr, Keep::WorldPlacement);
    pool->RecycleToParentTransform(true);
    pool->Recycle(first);
    pool->Recycle(second);
    // The second object left the shelf when it was taken out without a parent; recycling brought
    // it back beside the first.
    EXPECT_EQ(shelf->ChildCount(), 2);
    EXPECT_EQ(pool->TakeOut(Vector3(1, 2)), second);
    EXPECT_TRUE(second->ActiveSelf());
    EXPECT_EQ(second->GetTransform().Position(), Vector3(1, 2));

    DestroyNow(first);
    // The idle entry of the first object is empty now, so the pool makes a new one under the
    // shelf.
    EXPECT_EQ(pool->TakeOut()->GetTransform().Parent(), shelf);
}

TEST(StagelPools, ADestroyedPoolTakesOnlyItsIdleObjectsWithIt) {
    TestWorld world;
    EXPECT_THROW(PooledObjects().TakeOut(), Exception);
    StagelPools pools;
    const auto pool = pools.CreatePool("coin", SceneObject::Create("Coin"), 2, false);
    const auto idle = pool->TakeOut(), out = pool->TakeOut();
    pool->Recycle(idle);
    pools.DestroyPool("coin");
    // The pool has ended already, so it neither keeps nor deactivates the object.
    pool->Recycle(out);
    world.RunFrames();
    EXPECT_FALSE(idle);
    EXPECT_TRUE(out->ActiveSelf());
    EXPECT_FALSE(pools.GetPool("coin"));
}

} // namespace
} // namespace Qorv
