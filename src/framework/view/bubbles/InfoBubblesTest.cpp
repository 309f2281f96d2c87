/*
 * Checks the choice of placement on its own, and the bubbles in a running test game. The fixture
 * loads a window manager and then the bubble manager; its helpers define hints, add buttons and
 * read back the tip, words and number of bubbles. Many waits are there to let a show or hide
 * animation end before the state is checked.
 */
#include "framework/view/bubbles/InfoBubbleButtons.h"
#include "framework/view/bubbles/InfoBubbleManager.h"
#include "framework/view/bubbles/InfoBubblePopupTransform.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"
#include "engine/events/EventSystem.h"
#include "engine/rendering/Camera.h"
#include "engine/text/Text.h"
#include "framework/ui/state/MultiStateBehaviours.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/Gestures.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using enum InfoBubblePlacement;

class InfoBubbles : public testing::Test {
protected:
    InfoBubbles() {
        // Without animations, a bubble from this template is hidden and idle as soon as HideBubble
        // returns, and some tests rely on that.
        Assets::Define("test/plain-bubble", R"({"base": "ui/bubbles/simple",
            "set": {"#:SimpleInfoBubbleController":
                {"ShowAnimation": null, "HideAnimation": null, "ArrowStatePresetBehaviour": null}}})");
        Assets::Define("test/hint", R"({"$type": "SimpleInfoBubbleDefinition", "Tembrel": "ui/bubbles/simple",
            "Title": "settings/title", "Description": "settings/music"})");
        windows = game.Build(R"({"base": "services/window-manager", "set": {"#:WindowManager":
            {"PreloadEnabled": false, "DisableTopUIDuringLoading": false}}})")
                      ->GetComponent<WindowManager>();
        game.Finish(windows->Load({}));
        // Built and loaded after the window manager, which its LoadRoutine looks up and
        // dereferences.
        manager = game.Build(R"({"base": "services/info-bubbles"})")->GetComponent<InfoBubbleManager>();
        game.Finish(manager->Load({}));
        game.RunFrames();
    }

    // The test hint, with these keys changed.
    Ref<InfoBubbleDefinition> Hint(const std::string& keys = R"("ShowDuration": 2)") {
        // A fresh id keeps the hints apart. The count starts anew for each test, so buttons can
        // name test/hint-1 and test/hint-2.
        const std::string id = "test/hint-" + std::to_string(++hintCount);
        Assets::Define(id, R"({"$base": "test/hint", )" + keys + "}");
        return Assets::Load<InfoBubbleDefinition>(id);
    }

    Ref<SceneObject> AddButton(const std::string& component, int x) {
        const Ref<SceneObject> button =
            game.Build(R"({"layer": "UI", "rect": {"size": [96, 96], "position": [)" + std::to_string(x) +
                       R"(, 0]}, "components": [{"$type": "Image"}, )" + component + "]}");
        button->GetTransform().SetParent(windows->MainUI(), Keep::LocalPlacement);
        return button;
    }

    Vector2 TipOf(const Component& bubble) const {
        return windows->MainCamera()->WorldToScreenPoint(bubble.GetTransform().Find("Arrow/Tip")->Position()).XY();
    }

    // Takes the first text for the title and the second for the description; a bubble with fewer
    // makes at() throw.
    static std::string WordsOf(const Component& bubble) {
        const std::vector<Ref<Text>> texts = bubble.GetComponentsInChildren<Text>();
        return texts.at(0)->Content() + "|" + texts.at(1)->Content();
    }

    std::vector<Ref<ABaseInfoBubbleController>> Bubbles(Search search = Search::ActiveOnly) const {
        return windows->TopUI()->GetComponentsInChildren<ABaseInfoBubbleController>(search);
    }

    static constexpr Vector2 Middle{360, 640}, Elsewhere{20, 20};

    TestGame game;
    Ref<WindowManager> windows;
    Ref<InfoBubbleManager> manager;
    int hintCount = 0;
};

TEST(InfoBubbleFit, LeadsAwayFromTheSidesThatOverflow) {
    // The bounds are x, y, width and height. {8, 2, 4, 4} ends at x 12, 2 past the area, so the
    // answer turns left and, with no vertical overflow, stays below. {2, -1, 4, 12} sticks out by
    // 1 at both ends, and the tie goes to the top.
    const struct {
        InfoBubblePlacement preferred;
        Rect bounds;
        InfoBubblePlacement expected;
    } cases[] = {
        {TopLeft, {0, 0, 10, 10}, TopLeft},       {TopLeft, {2, 8, 4, 4}, BottomMiddle},
        {BottomMiddle, {8, 2, 4, 4}, BottomLeft}, {BottomMiddle, {-1, 2, 4, 4}, BottomRight},
        {BottomLeft, {2, -1, 4, 12}, TopMiddle},  {TopMiddle, {-1, 8, 4, 4}, BottomRight},
        {BottomMiddle, {8, -1, 4, 4}, TopLeft},   {TopRight, {-1, 2, 12, 4}, TopMiddle},
    };
    for (const auto& [preferred, bounds, expected] : cases)
        EXPECT_EQ(InfoBubblePlacementExtensions::Fit(preferred, bounds, {0, 0, 10, 10}), expected)
            << bounds.x << ", " << bounds.y;
}

TEST_F(InfoBubbles, PointAtTheirSpotAndStayInTheSafeArea) {
    Screen::Metrics({.insets = {0, 40, 0, 120}});
    game.RunFrames();
    const auto wide = Hint(R"("Description": "windows/quit")");
    // The points lie near the edges as well as in the middle, so that TopMiddle does not fit for
    // all of them.
    for (const float x : {52, 230, 360, 490, 668})
        for (const float y : {60, 640, 1050}) {
            const auto bubble = manager->ShowBubble(wide, Vector2(x, y), TopMiddle);
            game.RunSeconds(0.25);
            EXPECT_LT((TipOf(*bubble) - Vector2(x, y)).Magnitude(), 0.5f) << x << ", " << y;
            for (const Vector3 corner : bubble->GetComponent<RectTransform>()->WorldCorners())
                EXPECT_TRUE(Screen::SafeArea().Contains(windows->MainCamera()->WorldToScreenPoint(corner).XY()))
                    << x << ", " << y;
        }
    // One hides while the next shows, and the one before is back by then.
    EXPECT_EQ(Bubbles(Search::IncludeInactive).size(), 2u);
}

TEST_F(InfoBubbles, FollowATargetInTheWorldAndItsCamera) {
    const auto camera = game.Build(R"({"tag": "MainCamera", "transform": {"position": [0, 0, -10]},
                                       "components": [{"$type": "Camera"}]})")
                            ->GetComponent<Camera>();
    const Ref<Transform> target = &SceneObject::Create("Unit")->GetTransform();
    const auto bubble = manager->ShowBubble(Hint(), target, TopMiddle);
    game.RunFrames(2);
    // First the target moves, then the camera. Both times the tip has to land where the camera now
    // sees the target.
    for (const Ref<Transform>& moved : {target, Ref(&camera->GetTransform())}) {
        moved->Position(moved->Position() + Vector3(1, 0.5f, 0));
        game.RunFrames();
        EXPECT_LT((TipOf(*bubble) - camera->WorldToScreenPoint(target->Position()).XY()).Magnitude(), 0.5f);
    }

    // This showing hides the first bubble, which is idle again after 0.3 seconds and gets reused.
    // It must then stay at Middle when its old target moves.
    manager->ShowBubble(Hint(), Vector2(300, 300), TopMiddle);
    game.RunSeconds(0.3);
    EXPECT_EQ(manager->ShowBubble(Hint(), Middle, TopMiddle), bubble);
    target->Position({2, 2, 0});
    game.RunFrames();
    EXPECT_LT((TipOf(*bubble) - Middle).Magnitude(), 0.5f);
}

TEST_F(InfoBubbles, RefuseATargetOnAnOverlayAndASecondShowing) {
    const auto bubble = manager->ShowBubble(Hint(), Middle, TopMiddle);
    // Called past the manager, which would have hidden the bubble first. A bubble that is already
    // up turns the call down.
    EXPECT_FALSE(bubble->ShowBubble({}, Hint(), *windows->MainCamera(), TopMiddle));

    const auto overlay = game.Build(R"({"rect": {}, "components": [{"$type": "Canvas", "mode": "Overlay"},
                                        {"$type": "InfoBubblePopupTransform", "InfoBubbleTransform": "#"}]})");
    // An overlay has no camera to translate by, so the manager logs an error and returns null, but
    // only after it has hidden the earlier bubble.
    EXPECT_FALSE(manager->ShowBubble(Hint(), overlay->GetComponent<IInfoBubblePopupTransform>()->InfoBubbleTransform(),
                                     TopLeft));
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"Unable to translate position to window space"});
    game.RunSeconds(0.2);
    EXPECT_FALSE(bubble->IsVisible());
    // Hidden or not, this bubble needs a SimpleInfoBubbleDefinition, and the plain base has no
    // texts to give.
    EXPECT_FALSE(bubble->ShowBubble({}, New<InfoBubbleDefinition>(), *windows->MainCamera(), TopMiddle));
}

TEST_F(InfoBubbles, CloseAfterAPressElsewhereWhenTheirDefinitionSays) {
    // Each row holds the timing, then whether the bubble is up while the press is held and after
    // its release.
    for (const auto& [timing, isUpWhileHeld, isUpAfterwards] :
         {std::tuple{"OnPointerUp", true, false}, {"Immediately", false, false}, {"None", true, true}}) {
        const auto bubble = manager->ShowBubble(Hint(Format(R"("CloseOnDeselect": "{0}")", timing)), Middle, TopMiddle);
        Press(game, Elsewhere);
        game.RunSeconds(0.3);
        EXPECT_EQ(bubble->IsVisible(), isUpWhileHeld) << timing;
        Release(game);
        game.RunSeconds(0.2);
        EXPECT_EQ(bubble->IsVisible(), isUpAfterwards) << timing;
    }
    // The bubble with the timing None is still up here. A tap on the bubble itself, 100 above its
    // tip, closes it.
    Tap(game, Middle + Vector2(0, 100));
    game.RunSeconds(0.2);
    EXPECT_TRUE(Bubbles().empty());
}

TEST_F(InfoBubbles, HideByGameTimeAndSaySoOnce) {
    const auto bubble = manager->ShowBubble(Hint(R"("HideAfterTime": true)"), Middle, TopMiddle);
    std::vector<bool> heard;
    bubble->VisibilityChanged().AddListener([&](bool isVisible) { heard.push_back(isVisible); });
    Time::Scale(0);
    // At scale 0 these 2.5 seconds use up none of the default duration of 2, yet the show
    // animation finishes. Later, 1.95 seconds fall just short of the end and 0.3 more go past it.
    game.RunSeconds(2.5);
    EXPECT_EQ(bubble->GetTransform().LocalScale(), Vector3::One());
    Time::Scale(1);
    game.RunSeconds(1.95);
    EXPECT_TRUE(heard.empty());
    game.RunSeconds(0.3);
    // The bubble has hidden by itself, so this second call must not be heard.
    bubble->HideBubble();
    game.RunSeconds(0.3);
    EXPECT_EQ(heard, std::vector{false});
}

TEST_F(InfoBubbles, OneThatAListenerOfTheHideShowsStaysUp) {
    const auto first = manager->ShowBubble(Hint(), Middle, TopMiddle);
    Ref<ABaseInfoBubbleController> second;
    first->VisibilityChanged().AddListener([&](bool isVisible) {
        if (!isVisible) second = manager->ShowBubble(Hint(), Middle, TopMiddle);
    });
    // The second showing starts from within this hide. Half a second later it must still be up
    // with its texts, untouched by the end of the first.
    first->HideBubble();
    game.RunSeconds(0.5);
    EXPECT_TRUE(second->IsVisible());
    EXPECT_EQ(WordsOf(*second), "Settings|Music");
}

TEST_F(InfoBubbles, OneThatAListenerClosesAtOnceForgetsItsTarget) {
    const auto hint = Hint(R"("Tembrel": "test/plain-bubble")");
    const auto bubble = manager->GetInfoBubble(hint);
    // Acts on the show alone, and hides the bubble while the manager's ShowBubble is still
    // running.
    bubble->VisibilityChanged().AddOnce([&](bool) { bubble->HideBubble(); });
    manager->ShowBubble(hint, &AddButton(R"({"$type": "InfoBubbleButton"})", 200)->GetTransform(), TopMiddle);
    EXPECT_FALSE(bubble->IsVisible());

    EXPECT_EQ(manager->ShowBubble(hint, Middle, TopMiddle), bubble);
    game.RunFrames();
    // Had the manager let the bubble follow the button after the early close, the tip would be
    // there and not at Middle.
    EXPECT_LT((TipOf(*bubble) - Middle).Magnitude(), 0.5f);
}

TEST_F(InfoBubbles, GoWithTheWindowOrScreenThatTheyPointInto) {
    // The first round hides the button's view and keeps it, the second destroys the button. The
    // bubble has to go both times.
    for (const bool isKept : {true, false}) {
        const Ref<SceneObject> button = AddButton(R"({"$type": "ParentViewBehaviour"})", 200);
        const auto view = button->GetComponent<ParentViewBehaviour>();
        view->OnShowView(nullptr);
        const auto bubble = manager->ShowBubble(Hint(), &button->GetTransform(), TopMiddle);
        game.RunSeconds(0.3);
        EXPECT_TRUE(bubble->IsVisible());
        isKept ? view->OnHideView(nullptr) : Destroy(button);
        game.RunSeconds(0.3);
        EXPECT_FALSE(bubble->IsVisible());
    }
}

TEST_F(InfoBubbles, ASecondButtonReusesTheBubbleAndASecondTapClosesIt) {
    // These become test/hint-1 and test/hint-2. The empty description of the second shows whether
    // the words of the first are cleared.
    Hint(R"("Tembrel": "test/plain-bubble")");
    Hint(R"("Tembrel": "test/plain-bubble", "Title": "settings/effects", "Description": "")");
    const auto left = AddButton(R"({"$type": "InfoBubbleButton", "Definition": "test/hint-1"})", -200);
    const auto right = AddButton(R"({"$type": "InfoBubbleButton", "Definition": "test/hint-2"})", 200);
    Tap(game, *left);
    EXPECT_EQ(WordsOf(*Bubbles().at(0)), "Settings|Music");

    Tap(game, *right);
    game.RunSeconds(0.2);
    // The left button let go of the bubble when it hid, so this must not close what the right
    // button now shows.
    left->GetComponent<InfoBubbleButton>()->TryHideBubble();
    EXPECT_EQ(WordsOf(*Bubbles().at(0)), "Sound|");
    EXPECT_EQ(Bubbles(Search::IncludeInactive).size(), 1u);

    // The same tap must not open the bubble again after closing it.
    Tap(game, *right);
    EXPECT_TRUE(Bubbles().empty());
}

TEST_F(InfoBubbles, HaveTheTemplateOfTheirDefinition) {
    const auto hidden = manager->GetInfoBubble(Hint());
    const auto plain = Hint(R"("Tembrel": "test/plain-bubble")");
    const auto bubble = manager->GetInfoBubble(plain);
    EXPECT_NE(bubble, hidden);
    EXPECT_EQ(manager->GetInfoBubble(plain), bubble);
    EXPECT_EQ(manager->GetInfoBubble(Hint()), hidden);
}

TEST_F(InfoBubbles, TheUniversalButtonFillsTheGaps) {
    Hint(R"("Tembrel": "ui/bubbles/with-parameters", "Description": "upgrades/level")");
    const auto button = AddButton(R"({"$type": "UniversalInfoBubbleButton", "BaseDefinition": "test/hint-1"})", 0)
                            ->GetComponent<UniversalInfoBubbleButton>();
    button->AddParameter("LEVEL", "3");
    // A key given twice keeps the last value, so the text reads 7.
    button->AddParameter("LEVEL", "7");
    Tap(game, *button);
    EXPECT_EQ(WordsOf(*Bubbles().at(0)), "Settings|Lv 7");
}

TEST_F(InfoBubbles, AreMadeAheadForTheListedDefinitions) {
    DestroyNow(Ref(&manager->GetObject()));
    const auto preloading = game.Build(R"({"base": "services/info-bubbles",
        "set": {"#:InfoBubbleManager": {"PreloadDefinitions": ["test/hint"]}}})");
    game.Finish(preloading->GetComponent<InfoBubbleManager>()->Load({}));
    // PRELOAD_COUNT makes two for the one listed definition, and neither is active before a
    // showing.
    EXPECT_EQ(Bubbles(Search::IncludeInactive).size(), 2u);
    EXPECT_TRUE(Bubbles().empty());
}

} // namespace
} // namespace Qorv
