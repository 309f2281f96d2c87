/*
 * Drives the stock views through a real parent view and checks that what they control follows it.
 * The fixture builds a parent with one child from JSON, and Show plays the part of whatever would
 * show or hide that parent. The tests then look at the child's components, the clicks that get
 * through, or the shared identifier asset.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/rendering/Camera.h"
#include "engine/widgets/Button.h"
#include "framework/view/behaviours/SingleButtonViewBehaviour.h"
#include "framework/view/behaviours/ViewIdentifier.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

class StockViews : public testing::Test {
protected:
    // Under a parent view that hasn't spoken yet.
    Ref<SceneObject> Build(const std::string& components) {
        // The given components are spliced into the child's list, so several can be passed
        // separated by commas. Each call replaces parent, and Show then acts on the newest tree.
        parent = game.Build(R"({"components": [{"$type": "ParentViewBehaviour"}],
                                "children": [{"rect": {}, "components": [)" +
                            components + "]}]}")
                     ->GetComponent<ParentViewBehaviour>();
        return &parent->GetTransform().GetChild(0).GetObject();
    }
    void Show(bool isShown) { isShown ? parent->OnShowView(nullptr) : parent->OnHideView(nullptr); }

    TestGame game;
    Ref<ParentViewBehaviour> parent;
};

TEST_F(StockViews, SwitchWhatTheyStandForWithTheirParent) {
    using IsOn = bool (*)(SceneObject&);
    // None of these lambdas captures anything, so they convert to the plain function pointer that
    // the table holds.
    const IsOn camera = [](SceneObject& object) { return object.GetComponent<Camera>()->Enabled(); };
    const IsOn group = [](SceneObject& object) {
        return object.GetComponent<CanvasGroup>()->Alpha() == 1 && object.GetComponent<CanvasGroup>()->BlocksRaycasts();
    };
    const std::pair<std::string, IsOn> cases[] = {
        {R"({"$type": "ViewCameraBehaviour"})", camera},
        {R"({"$type": "Camera"}, {"$type": "ViewComponentDisableBehaviour", "DisableTargets": ["#.:Camera"]})", camera},
        {R"({"$type": "ViewCanvasGroupBehaviour"})", group},
        {R"({"$type": "ViewCanvasBehaviour"})", group},
        {R"({"$type": "ViewStagelDeactivateBehaviour"})", [](SceneObject& object) { return object.ActiveSelf(); }}};
    for (const auto& [components, isOn] : cases) {
        const Ref<SceneObject> object = Build(components);
        // Hiding comes first, so a view must also react to a hide that no showing preceded. The
        // second round proves that it can be switched back and forth.
        for (const bool isShown : {false, true, false, true}) {
            Show(isShown);
            EXPECT_EQ(isOn(*object), isShown) << components;
            // Looked up by the base type, so the same line finds the view in every case.
            EXPECT_EQ(object->GetComponent<ABaseViewBehaviour>()->IsVisible(), isShown) << components;
        }
    }
}

TEST_F(StockViews, AButtonCountsOnlyWhileItsViewIsShown) {
    const auto object = Build(R"({"$type": "Button"}, {"$type": "SingleButtonViewBehaviour", "Button": "#."})");
    int clicks = 0;
    object->GetComponent<SingleButtonViewBehaviour>()->OnClickEvent().Add([&] { ++clicks; });
    for (const bool isShown : {true, false, true}) {
        Show(isShown);
        object->GetComponent<Button>()->OnClick().Invoke();
    }
    // The clicks in the first and third rounds count. A listener left behind by the hide would
    // also count the middle one and give at least 3.
    EXPECT_EQ(clicks, 2);
}

TEST_F(StockViews, AnIdentifierKnowsTheFirstShowingFromLaterOnes) {
    // The asset is defined before the tree is built, because the notifier refers to it by name.
    // The test then reads the same asset that the notifier updates.
    Assets::Define("view", R"({"$type": "ViewIdentifier"})");
    const auto view = Assets::Load<ViewIdentifier>("view");
    Build(R"({"$type": "ViewStateNotifier", "identifier": "view"})");
    Show(true);
    EXPECT_TRUE(view->IsFirstTimeVisible());
    Show(false);
    Show(true);
    EXPECT_TRUE(view->IsVisible());
    EXPECT_FALSE(view->IsFirstTimeVisible());
}

} // namespace
} // namespace Qorv
