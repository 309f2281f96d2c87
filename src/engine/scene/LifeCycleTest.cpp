/*
 * Checks when component hooks run and in what order, and how transforms keep their place when they
 * or their parents move. Witness components add their object's name and the hook's name to one
 * shared string, which a test takes and empties between steps, so each expectation covers just
 * what ran since the last take. Family provides a parent and a child that have already run a
 * frame, so its tests see later hooks only.
 */
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;

std::string hooks;

std::string TakeHooks() {
    return std::exchange(hooks, {});
}

struct Witness : Component {
    Action<> onFrame;
    Action<> onDestroy;

    // The space goes in only when something is noted already, so two notes read "a.create
    // b.create" with none at the ends.
    void Note(const char* hook) { hooks += (hooks.empty() ? "" : " ") + Name() + "." + hook; }
    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnDisable() override { Note("disable"); }
    void OnFrame() override {
        Note("frame");
        onFrame();
    }
    void OnDestroy() override {
        Note("destroy");
        onDestroy();
    }
};

struct Family {
    TestWorld world;
    Ref<Witness> parent = world.Add<Witness>("parent");
    Ref<Witness> child = world.Add<Witness>("child");

    Family() {
        child->GetTransform().SetParent(&parent->GetTransform());
        // Gets the creation, enable and start hooks over with; the next line then drops their
        // notes.
        world.RunFrames();
        TakeHooks();
    }
};

TEST(LifeCycle, CreationWaitsForTheFirstActivationAndComesBeforeAllEnabling) {
    TestWorld world;
    TakeHooks();
    const Ref<SceneObject> a = SceneObject::Create("a");
    const Ref<SceneObject> b = SceneObject::Create("b");
    // Switched off before it has any component, so b is inactive too once it hangs below, though
    // its own flag stays on.
    a->SetActive(false);
    b->GetTransform().SetParent(&a->GetTransform());
    a->AddComponent<Witness>();
    b->AddComponent<Witness>();
    world.RunFrames();
    EXPECT_EQ(TakeHooks(), "");

    a->SetActive(true);
    EXPECT_EQ(TakeHooks(), "a.create b.create a.enable b.enable");
    world.RunFrames();
    EXPECT_EQ(TakeHooks(), "a.start b.start a.frame b.frame");
}

TEST(LifeCycle, SwitchingOffAndOnNeitherLosesNorDoublesTheFrameHook) {
    Family family;
    family.child->Enabled(false);
    family.child->Enabled(true);
    family.parent->Enabled(false);
    family.world.RunFrames();
    // The parent has sat out a whole frame, so it comes back behind the child: the last frame
    // notes child.frame before parent.frame.
    family.parent->Enabled(true);
    family.world.RunFrames();
    EXPECT_EQ(TakeHooks(),
              "child.disable child.enable parent.disable child.frame parent.enable child.frame parent.frame");
}

TEST(LifeCycle, DestroyOnlyMarksAndTheHooksStillSeeTheObjects) {
    Family family;
    bool sawChild = false;
    // Asks from inside the parent's destroy hook whether the reference to the child still reads as
    // present.
    family.parent->onDestroy = [&] { sawChild = bool(family.child); };
    Destroy(&family.parent->GetObject());
    EXPECT_TRUE(family.parent && family.child);

    family.world.RunFrames();
    // Both still get a frame hook after the call to Destroy. Each kind of last hook then runs
    // through the whole tree, so both are disabled before either is destroyed.
    EXPECT_EQ(TakeHooks(), "parent.frame child.frame parent.disable child.disable parent.destroy child.destroy");
    EXPECT_TRUE(sawChild && !family.parent && !family.child);
}

TEST(LifeCycle, AChildCondemnedWithItsParentGoesEvenIfAHookMovesIt) {
    Family family;
    const Ref<SceneObject> pool = SceneObject::Create("pool");
    // Moves the child out of the tree while that tree is being destroyed. The child must go all
    // the same and leave no entry among the pool's children.
    family.parent->onDestroy = [&] { family.child->GetTransform().SetParent(&pool->GetTransform()); };
    DestroyNow(&family.parent->GetObject());
    EXPECT_FALSE(family.child);
    EXPECT_EQ(pool->GetTransform().ChildCount(), 0);
}

TEST(LifeCycle, AHookMayThrowOrDestroyItsOwnObject) {
    Family family;
    family.parent->onFrame = [] { throw InvalidOperationException("on purpose"); };
    family.child->onFrame = [&] { DestroyNow(&family.child->GetObject()); };
    family.world.RunFrames(2);
    // The parent throws in both frames and keeps its frame hook, which makes the two errors
    // expected below. The child is gone within the first frame, so the second has only
    // parent.frame.
    EXPECT_EQ(TakeHooks(), "parent.frame child.frame child.disable child.destroy parent.frame");
    EXPECT_EQ(family.world.TakeErrors().size(), 2u);
}

// Drawing renews the matrices, and must not change a battle by a single bit.
TEST(Transform, HasTheSamePositionBeforeAndAfterItsMatrixIsRenewed) {
    TestWorld world;
    const auto parent =
        world.Build(R"({"transform": {"position": [0.1, 7.3, -2.9], "scale": [1.7, -0.3, 2.1]}, "children": [{}]})");
    parent->GetTransform().LocalEulerAngles({10, 20, 30});
    Transform& child = parent->GetTransform().GetChild(0);
    // Fourteen positions, from 0.1 up to about 4.91. Starting above zero keeps 1 / along finite.
    for (float along = 0.1f; along < 5; along += 0.37f) {
        child.LocalPosition({along, 1 / along, along * along});
        // Must be read before LocalToWorld, which renews the matrix. The distance is compared with
        // exactly 0, so even a rounding difference fails.
        const Vector3 before = child.Position();
        EXPECT_EQ(Distance(before, child.LocalToWorld().Translation()), 0);
    }
}

TEST(Transform, KeepsItsWorldPlaceAndHearsOfAnAncestorsMove) {
    Family family;
    Transform& parent = family.parent->GetTransform();
    Transform& child = family.child->GetTransform();
    parent.LocalScale({2, 2, 2});
    child.LocalPosition({1, 0, 0});
    // Cleared after the child's own move, so that only the parent's move can set it again.
    child.HasChanged(false);
    parent.LocalPosition({0, 5, 0});
    EXPECT_TRUE(child.HasChanged());

    child.SetParent(nullptr);
    // The parent's scale and position are now the child's own: 1 * 2 + 0 = 2 along x and 0 * 2 + 5
    // = 5 along y.
    EXPECT_EQ(child.LocalPosition(), Vector3(2, 5, 0));
    EXPECT_EQ(child.LocalScale(), Vector3(2, 2, 2));
    EXPECT_THAT(Scene::Active()->Roots(), ElementsAre(&parent.GetObject(), &child.GetObject()));
}

} // namespace
} // namespace Engine
