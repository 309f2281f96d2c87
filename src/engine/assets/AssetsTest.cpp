/*
 * Loads assets written as inline JSON and checks what comes out: fields, references, hooks, nested
 * templates, error messages and scene changes. Small described types give the JSON something to
 * fill; the door component refers to an asset, an object stored in place and a transform, so one
 * clone shows three ways of treating a reference. Each test sets up a TestWorld before it defines
 * or loads anything, and where mistakes are expected, their messages are taken from that world.
 */
#include "engine/assets/AssetReference.h"
#include "engine/assets/SceneLoader.h"
#include "engine/reflection/Describe.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct TestRune : Object {
    int power = 1;
    static void Describe(TypeBuilder<TestRune>& type) { type.Field("power", &TestRune::power); }
};

struct TestKey : DataAsset {
    int teeth = 3;
    int teethOfTwinWhenEnabled = 0;
    Ref<TestKey> twin;
    std::vector<Ref<TestKey>> ring;

    // Records what the twin held at the moment of this hook. With a default of 3 and a file value
    // of 7, the result tells whether the twin was filled already: 7 means yes, 3 means that it had
    // only its default, 0 that there was no twin.
    void OnEnable() override { teethOfTwinWhenEnabled = twin ? twin->teeth : 0; }
    static void Describe(TypeBuilder<TestKey>& type) {
        type.Base<DataAsset>();
        type.Field("twin", &TestKey::twin);
        type.Field("teeth", &TestKey::teeth);
        type.Field("ring", &TestKey::ring);
    }
};

// No JSON here names it. It gets onto a door only through the door's Requires, which the clone
// test checks.
struct TestHinge : Component {};

struct TestDoor : Component {
    int width = 1;
    bool wasCreated = false;
    Ref<TestKey> key;
    Ref<TestRune> rune;
    Ref<Transform> handle;

    void OnCreate() override { wasCreated = true; }
    static void Describe(TypeBuilder<TestDoor>& type) {
        type.Base<Component>();
        type.Requires<TestHinge>();
        type.Field("width", &TestDoor::width);
        type.Field("key", &TestDoor::key);
        type.Field("rune", &TestDoor::rune);
        type.Field("handle", &TestDoor::handle);
    }
};

// The required key is what makes the asset check complain about a ring that is written as {}.
struct TestRing : Object {
    Ref<TestKey> key;
    static void Describe(TypeBuilder<TestRing>& type) { type.Field("key", &TestRing::key).Required(); }
};

struct TestLock : Component {
    std::vector<Ref<TestRing>> rings;
    static void Describe(TypeBuilder<TestLock>& type) {
        type.Base<Component>();
        type.Field("rings", &TestLock::rings);
    }
};

REGISTER_TYPE(TestRune);
REGISTER_TYPE(TestKey);
REGISTER_TYPE(TestHinge);
REGISTER_TYPE(TestDoor);
REGISTER_TYPE(TestRing);
REGISTER_TYPE(TestLock);

// The key names an asset by ID, the rune is an object written in place, and the handle points with
// "#" to a transform two levels down in the same template.
void DefineDoor() {
    Assets::Define("test/key", R"({"$type": "TestKey"})");
    Assets::Define("test/door", R"({
        "components": [{"$type": "TestDoor", "width": 2, "key": "test/key", "rune": {"power": 5}, "handle": "#Handle"}],
        "children": [{"name": "Leaf", "children": [{"name": "Handle"}]}]})");
}

TEST(Assets, TheGamesOwnAssetsHaveNoMistakes) {
    TestWorld world;
    EXPECT_EQ(Assets::Check(), 0);
}

TEST(Assets, AssetsInACircleAreAllFilledBeforeAnyWakes) {
    TestWorld world;
    Assets::Define("test/keys/a",
                   R"({"$type": "TestKey", "twin": "test/keys/b", "teeth": 7, "ring": ["test/keys/*"]})");
    // Names no teeth, so it takes 7 from its base instead of the default 3, and its empty ring
    // replaces the inherited one. The two files refer to each other, so neither can be finished
    // before the other is begun.
    Assets::Define("test/keys/b", R"({"$base": "test/keys/a", "twin": "test/keys/a", "ring": []})");
    const Ref<TestKey> a = Assets::Load<TestKey>("test/keys/a");

    EXPECT_THAT(a->ring, ElementsAre(a, a->twin));
    EXPECT_EQ(a->twin->teeth, 7);
    EXPECT_EQ(a->twin->teethOfTwinWhenEnabled, 7);
}

TEST(Assets, ACloneTurnsInnerReferencesCopiesStoredObjectsAndSharesAssets) {
    TestWorld world;
    DefineDoor();
    const Ref<TestDoor> original = Assets::Load<TestDoor>("test/door");
    const Ref<TestDoor> door = Instantiate(original);

    // The template stays inert in memory: loading it ran no creation hook, and only the copy was
    // brought to life.
    EXPECT_TRUE(door->wasCreated && !original->wasCreated);
    EXPECT_EQ(door->handle->GetObject().Path(), "/door(Clone)/Leaf/Handle");
    // The key is an asset, so both doors hold the same one. The rune was stored in place, so the
    // copy has another object with the same power.
    EXPECT_TRUE(door->key == original->key && door->rune != original->rune);
    EXPECT_EQ(door->rune->power, 5);
    EXPECT_TRUE(door->GetComponent<TestHinge>());
}

TEST(Assets, ANestedTemplateKeepsItsOwnReferencesAndTakesChanges) {
    TestWorld world;
    DefineDoor();
    const auto doors = world
                           .Build(R"({"name": "House", "children": [
        {"template": "test/door", "name": "Front", "set": {"#:TestDoor": {"rune": {"power": 9}}}},
        {"template": "test/door", "name": "Back", "set": {"#:TestDoor": {"handle": "#Bell"}, "#Leaf": {"active": false}}},
        {"name": "Bell"}]})")
                           ->GetComponentsInChildren<TestDoor>();

    EXPECT_EQ(doors[0]->handle->GetObject().Path(), "/House/Front/Leaf/Handle");
    // "#Bell" lies outside the door template, so a reference written under "set" is looked up
    // among the names of the outer tree. The handle of the front door wasn't changed and stays
    // within its own copy.
    EXPECT_EQ(doors[1]->handle->GetObject().Path(), "/House/Bell");
    // Setting the front rune to 9 must not reach the template or its other copy, which still has
    // 5. The width of 2 comes from the template too, not from the default of 1.
    EXPECT_THAT((std::array{doors[0]->rune->power, doors[1]->rune->power, doors[1]->width}), ElementsAre(9, 5, 2));
    EXPECT_FALSE(doors[1]->GetTransform().GetChild(0).GetObject().ActiveSelf());
}

TEST(Assets, AMistakeIsReportedWithItsPlace) {
    // Pairs a file with a part of the one message it must cause. The misspelt "widht" is intended,
    // and the last file is itself defined as "test/wrong", so it nests itself.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"components": [{"$type": "TestDoor", "widht": 2}]})", "components[0].widht: TestDoor has no field"},
        {R"({"components": [{"$type": "TestDoor", "width": "2"}]})", "components[0].width: Expected"},
        {R"({"components": [{"$type": "TestDoor", "key": "test/none"}]})", "components[0].key: There is no asset"},
        {R"({"components": [{"$type": "TestDoor", "key": "test/door"}]})", "neither is nor has a TestKey"},
        {R"({"components": [{"$type": "TestDoor", "rune": {"$type": "TestKey"}}]})", "TestKey is no TestRune"},
        {R"({"components": [{"$type": "TestDoor", "handle": "#Knob"}]})", "No objects are named \"Knob\""},
        {R"({"children": [{"components": [{"$type": "Gate"}]}]})", "children[0].components[0]: There is no class"},
        {R"({"children": [{"template": "test/wrong"}]})", "contains itself"},
    };
    for (const auto& [json, message] : cases) {
        TestWorld world;
        DefineDoor();
        Assets::Define("test/wrong", json);
        // A mistake costs only its own value, so the load must still give an object.
        EXPECT_TRUE(Assets::Load<SceneObject>("test/wrong"));
        // ElementsAre with a single matcher also demands that there is exactly one error, so a
        // mistake may not cause further messages.
        EXPECT_THAT(world.TakeErrors(), ElementsAre(AllOf(HasSubstr("test/wrong: "), HasSubstr(message))));
    }
}

TEST(Assets, ARequiredReferenceMayOnlyBeLeftToAFileThatIsBuiltOnThisOne) {
    TestWorld world;
    DefineDoor();
    const std::string lock = R"({"name": "Lock", "components": [{"$type": "TestLock", "rings": [{}]}]})";
    Assets::Define("test/lock", lock);
    Assets::Define("test/other-lock", lock);
    Assets::Define("test/safe", R"({"children": [
        {"template": "test/lock", "set": {"#:TestLock": {"rings": [{"key": "test/key"}]}}}]})");

    // Both lock files leave the key of their ring empty. "test/safe" builds on "test/lock" and
    // gives the key, so only "test/other-lock", which nothing builds on, is counted.
    EXPECT_EQ(Assets::Check(), 1);
    EXPECT_THAT(world.TakeErrors(), ElementsAre("test/other-lock: /Lock: TestRing needs its \"key\"."));
}

TEST(SceneLoader, ASingleLoadReplacesAllButWhatIsKept) {
    TestWorld world;
    Assets::Define("test/yard", R"({"objects": [
        {"name": "Gate", "components": [{"$type": "TestDoor", "handle": "#Post/Ring"}]},
        {"name": "Post", "children": [{"name": "Ring"}]}]})");
    const Ref<SceneObject> lost = SceneObject::Create("Lost");
    const Ref<SceneObject> kept = SceneObject::Create("Kept");
    Scene::KeepAcrossLoads(*kept);

    // The load of a missing scene must fail before it clears anything: "Lost" is still expected to
    // exist afterwards.
    EXPECT_THROW(SceneLoader::Load("test/none"), FileNotFoundException);
    // Starting the load doesn't replace the scene yet. That happens while frames run, which is why
    // "Lost" is checked both before and after them.
    const Task<Ref<Scene>> load = SceneLoader::LoadAsync("test/yard");
    EXPECT_TRUE(lost);
    world.RunFrames();

    EXPECT_TRUE(!lost && kept && Scene::Active() == load.Result());
    EXPECT_EQ(Scene::FindComponent<TestDoor>()->handle->Name(), "Ring");
}

} // namespace
} // namespace Engine
