/*
 * Checks how a whole panel follows its master controller, with real components built from JSON.
 * The fixture defines the states, builds the panel and runs frames, so each test begins in the
 * second state. The parts list only the first state and therefore begin switched off. The tests
 * then change the state by the master or by a click, let time pass and compare what each part
 * shows.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/widgets/Button.h"
#include "framework/ui/multiview/MultiViewMasterController.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// A panel with two pages, of which the second is the default, and one part for each kind of component.
struct MultiViewTest : testing::Test, TestGame {
    // The states and the definition are defined before the panel that names them is built.
    MultiViewTest() {
        for (const char* id : {"test/first", "test/second"})
            Assets::Define(id, R"({"$type": "MultiViewStateID"})");
        // The second state is listed first on purpose: the walk over all states then ends on the
        // first one, and the default that follows makes that the previous state.
        Assets::Define("test/pages",
                       R"({"$type": "MultiViewDefinition", "Collection": ["test/second", "test/first"]})");
        panel = Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"},
            {"$type": "MultiViewMasterController", "Definition": "test/pages", "DefaultState": "test/second",
             "IterateAllStatesOnInit": true}],
            "children": [
              {"name": "Page", "rect": {}, "components": [
                {"$type": "MultiViewActivateComponent", "MasterController": "#", "ViewStates": ["test/first"], "HideDelay": 0.5}]},
              {"name": "Mark", "rect": {}, "components": [
                {"$type": "MultiViewAnchoredPositionComponent", "MasterController": "#", "ViewStates": ["test/first"],
                 "ActivePosition": [100, 0], "DisabledPosition": [20, 0], "ShowTweenData": {"Ease": {"EaseType": "Curve"}}}]},
              {"name": "Veil", "rect": {}, "components": [{"$type": "CanvasGroup"},
                {"$type": "MultiViewCanvasGroupAlphaComponent", "MasterController": "#", "ViewStates": ["test/first"]}]},
              {"name": "Lamp", "rect": {}, "components": [
                {"$type": "MultiViewPresetTweenComponent", "MasterController": "#",
                 "Presets": [{"ViewStates": ["test/first"], "TweenAnimation": [
                   {"Do": "TransformScale", "On": "#Lamp", "To": 3, "Duration": 1, "Ease": "Linear"}]}],
                 "DisabledTweenAnimation": [{"Do": "TransformScale", "On": "#Lamp", "To": 1, "Duration": 1, "Ease": "Linear"}]}]},
              {"name": "Tab", "rect": {}, "components": [{"$type": "Button"},
                {"$type": "ChangeMultiViewStateButton", "MasterController": "#", "TargetState": "test/first"}]}]})");
        master = panel->GetComponent<MultiViewMasterController>();
        // Lets the controller's OnStart run, which walks through the states and sets the default.
        RunFrames();
    }

    // The result of Find is used unchecked, so the name has to be that of one of the panel's
    // children.
    SceneObject& Part(std::string_view name) { return panel->GetTransform().Find(name)->GetObject(); }
    float MarkX() { return RectTransform::Of(Part("Mark").GetTransform())->AnchoredPosition().x; }
    float LampSize() { return Part("Lamp").GetTransform().LocalScale().x; }
    Ref<CanvasGroup> Veil() { return Part("Veil").GetComponent<CanvasGroup>(); }

    Ref<SceneObject> panel;
    Ref<MultiViewMasterController> master;
};

TEST_F(MultiViewTest, TakesItsDefaultStateAtOnce) {
    EXPECT_FALSE(Part("Page").ActiveSelf());
    EXPECT_EQ(MarkX(), 20);
    EXPECT_EQ(Veil()->Alpha(), 0);
    EXPECT_FALSE(Veil()->BlocksRaycasts());
    // There is a previous state although no test code has set one, because the walk at the start
    // visited the first state just before the default.
    master->SetPreviousState(/*immediately=*/true);
    EXPECT_EQ(master->CurrentState(), Assets::Load<MultiViewStateID>("test/first"));
}

TEST_F(MultiViewTest, GlidesToAnotherStateAndBack) {
    // Goes the way of a real click, through ChangeMultiViewStateButton. Its ChangeImmediately is
    // left at false, so the parts glide.
    Part("Tab").GetComponent<Button>()->OnClick().Invoke();
    // No time has passed yet: the page is shown without delay, and the veil takes input from the
    // start of its fade in.
    EXPECT_TRUE(Part("Page").ActiveSelf());
    EXPECT_TRUE(Veil()->BlocksRaycasts());
    RunSeconds(0.5);
    // Half of the way is done. The mark goes from 20 to 100, so it stands near 20 + 80 / 2 = 60,
    // and the lamp goes linearly from 1 to 3, so its size is near 2.
    EXPECT_NEAR(MarkX(), 60, 3);
    EXPECT_NEAR(Veil()->Alpha(), 0.5f, 0.05f);
    EXPECT_NEAR(LampSize(), 2, 0.1f);
    // Sets the current state once more in the middle of the glide, which must not start the lamp's
    // animation over. After 0.5 + 0.6 = 1.1 seconds the one-second animation is complete; begun
    // anew, it would have run for only 0.6 seconds.
    master->CurrentState(master->CurrentState());
    RunSeconds(0.6);
    EXPECT_EQ(MarkX(), 100);
    EXPECT_EQ(LampSize(), 3);

    master->SetPreviousState(/*immediately=*/false);
    // Still within the page's HideDelay of 0.5 seconds, and before the end of the fade out, which
    // is when the veil lets go of input.
    RunSeconds(0.4);
    EXPECT_TRUE(Part("Page").ActiveSelf());
    EXPECT_TRUE(Veil()->BlocksRaycasts());
    // Now 0.4 + 0.7 = 1.1 seconds have passed, more than the delay and the lamp's one second.
    RunSeconds(0.7);
    EXPECT_FALSE(Part("Page").ActiveSelf());
    EXPECT_FALSE(Veil()->BlocksRaycasts());
    EXPECT_EQ(LampSize(), 1);
}

TEST_F(MultiViewTest, AReturnWithinTheDelayKeepsTheObject) {
    // A copy, because CurrentState() returns a reference to a member that the next call changes.
    const Ref<MultiViewStateID> second = master->CurrentState();
    master->SetPreviousState(/*immediately=*/false);
    // Starts the hide with its delay of 0.5 seconds. The return to the first state comes after 0.3
    // seconds and has to stop it. The check follows 0.9 seconds after the hide began, so a routine
    // that was still alive would have switched the page off by then.
    master->CurrentState(second);
    RunSeconds(0.3);
    master->SetPreviousState(/*immediately=*/false);
    RunSeconds(0.6);
    EXPECT_TRUE(Part("Page").ActiveSelf());
}

} // namespace
} // namespace Qorv
