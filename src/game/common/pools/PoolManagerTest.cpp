/*
 * Exercises the manager, the pools and the requirements together on a small test game. Destroy
 * takes effect only once frames are run, while DestroyNow acts at once, so the tests can look at a
 * pool both before and after its OnDestroy. Logged errors are collected by the game and emptied by
 * TakeErrors.
 */
#include "game/common/pools/PoolManager.h"

#include "game/common/pools/PoolingRequirements.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

class SpawnPools : public testing::Test {
protected:
    TestGame game;
    const Ref<PoolManager> manager = game.Add<PoolManager>();
    const Ref<SceneObject> spark = SceneObject::Create("Spark");
};

TEST_F(SpawnPools, AreKnownByTheirNamesForAsLongAsTheyLive) {
    int created = 0;
    manager->PoolCreatedSignal().AddListener([&](const Ref<SpawnPool>&) { ++created; });
    const Ref<SpawnPool> first = manager->GetOrCreatePool("a");
    EXPECT_EQ(manager->GetOrCreatePool("a"), first);
    // The second request above found the pool and this one is refused, so the signal has fired
    // once.
    EXPECT_FALSE(manager->CreatePool("a"));
    EXPECT_EQ(created, 1);

    const Ref<SpawnPool> authored = game.Add<SpawnPool>("b");
    EXPECT_EQ(manager->ToString(), "[a, b]");
    // The old "a" is destroyed when the frame ends, after the new one has the name; its OnDestroy
    // must not unregister the successor.
    const Ref<SpawnPool> second = manager->GetClearPool("a");
    Destroy(Ref(&authored->GetObject()));
    game.RunFrames();
    EXPECT_FALSE(first);
    EXPECT_TRUE(manager->ContainsPool(second));
    EXPECT_EQ(manager->ToString(), "[a]");

    manager->DestroyAllPools();
    game.RunFrames();
    EXPECT_FALSE(second);
    EXPECT_EQ(manager->ToString(), "[]");
}

TEST_F(SpawnPools, MistakesAreLoggedAndChangeNothing) {
    const Ref<SpawnPool> pool = manager->CreatePool("a");
    EXPECT_FALSE(manager->GetOrCreatePool(" "));
    EXPECT_FALSE(manager->DestroyPool("b"));
    EXPECT_EQ(game.TakeErrors(), (std::vector<std::string>{"Pool with empty name is not allowed!",
                                                           "PoolManager: Unable to destroy 'b'. Not in PoolManager"}));

    const Ref<SpawnPool> namesake = game.Add<SpawnPool>("a");
    EXPECT_FALSE(manager->RemovePool(namesake));
    // One error is from adding the namesake, the other from removing it, as it was never
    // registered.
    EXPECT_EQ(game.TakeErrors().size(), 2u);
    DestroyNow(Ref(&namesake->GetObject()));
    Ref<SpawnPool> found;
    EXPECT_TRUE(manager->TryGetPool("a", found));
    EXPECT_EQ(found, pool);
}

TEST_F(SpawnPools, TakeBackOnlyWhatTheyGaveOutAndOnlyOnce) {
    const Ref<SpawnPool> pool = manager->CreatePool("a");
    const Ref<SceneObject> first = pool->Spawn(spark, {1, 2, 0});
    EXPECT_EQ(first->GetTransform().Position(), Vector3(1, 2, 0));
    EXPECT_TRUE(pool->Despawn(first));
    EXPECT_FALSE(first->ActiveSelf());
    EXPECT_FALSE(pool->Despawn(first));
    EXPECT_FALSE(pool->Despawn(spark));
    EXPECT_EQ(pool->Spawn(spark), first);
    // The only returned copy is out again, so another has to be made.
    EXPECT_NE(pool->Spawn(spark), first);
    DestroyNow(first);
    EXPECT_FALSE(pool->Despawn(first));
}

TEST_F(SpawnPools, RequirementsReplaceAPoolTogetherWithWhatIsOut) {
    const Ref<Transform> canvas = &SceneObject::Create("Canvas")->GetTransform();
    const Ref<SceneObject> out = manager->CreatePool("a")->Spawn(spark, {}, Quaternion::Identity(), canvas);
    PoolingRequirements requirements;
    requirements.GetOrAddRequirement("a", spark).Count += 2;
    // Same name and template, so both lines raise one requirement: 0 + 2 + 1 = 3.
    requirements.GetOrAddRequirement("a", spark).Count += 1;
    requirements.InitializePools();

    const Ref<SpawnPool> pool = manager->GetOrCreatePool("a");
    EXPECT_FALSE(pool->Despawn(out));
    pool->Spawn(spark);
    // The spawned copy is one of the three preloaded and stays under the pool; a fourth child
    // would mean that the preloaded ones were not used.
    EXPECT_EQ(pool->GetTransform().ChildCount(), 3);
    game.RunFrames();
    // It lay under the canvas, so it went through the old pool's OnDestroy and not as a child of
    // that pool.
    EXPECT_FALSE(out);
}

TEST_F(SpawnPools, MergingChangesOnlyWhatTheTargetAsksFor) {
    using namespace PoolingRequirementsExtensions;
    PoolingRequirements target, other;
    int& count = target.GetOrAddRequirement("a", spark).Count = 5;
    other.GetOrAddRequirement("a", spark).Count = 3;
    other.GetOrAddRequirement("b", spark).Count = 2;
    EXPECT_EQ(MergeExcessive(&target, &other), &target);
    // The larger of 5 and 3; the additive merge below then gives 5 + 3 = 8.
    EXPECT_EQ(count, 5);
    MergeAdditive(&target, &other);
    EXPECT_EQ(count, 8);
    EXPECT_EQ(target.Requirements().size(), 1u);
    EXPECT_EQ(MergeAdditive(nullptr, &other), &other);
    EXPECT_EQ(Merge(&target, &other, {}), nullptr);
}

} // namespace
} // namespace Entities
