/*
 * Drives the button and toggle kinds through simulated taps and presses on small canvases built
 * from JSON. OnCanvas wraps the JSON of one child, runs frames and returns the wanted component,
 * and The then finds others under the same canvas. That canvas is the state the helpers share, so
 * The works only after OnCanvas.
 */
#include "framework/ui/buttons/Buttons.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "framework/ui/buttons/EnhancedSelectables.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "testing/Gestures.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct ButtonKinds : testing::Test, TestGame {
    template <class T> Ref<T> OnCanvas(const std::string& child) {
        canvas = Build(R"({"rect": {}, "components": [{"$type": "Canvas"}, {"$type": "CanvasGroup"}], "children": [)" +
                       child + "]}");
        RunFrames();
        return The<T>();
    }
    template <class T> Ref<T> The() { return canvas->GetComponentInChildren<T>(); }

    Ref<SceneObject> canvas;
};

TEST_F(ButtonKinds, AKitButtonAnimatesItsPressAtTimeScaleZeroAndIsAtRestWhenItComesBack) {
    const auto button = OnCanvas<Button>(R"({"template": "ui/kit/button"})");
    const Ref<Transform> content = button->GetTransform().Find("Content");
    Time::Scale(0);
    // The press is held, so the content must shrink within ten frames although the time scale is
    // zero.
    Press(*this, ScreenPointOf(button->GetObject()));
    RunFrames(10);
    EXPECT_LT(content->LocalScale().y, 0.95f);
    // Hiding the canvas in the middle of the press must bring the scale back to exactly 1, with no
    // frames run in between.
    canvas->SetActive(false);
    canvas->SetActive(true);
    EXPECT_EQ(content->LocalScale().y, 1);
}

TEST_F(ButtonKinds, AKitButtonIsGreyedAsAWholeByItsOwnSwitchOnly) {
    const auto button = OnCanvas<Button>(R"({"template": "ui/kit/gold-button", "set": {"#Icon": {"active": true}}})");
    const Ref<Image> icon = button->GetComponentsInChildren<Image>().back();
    const Color outline = The<Text>()->OutlineColor();
    // The group is switched off alone first, to show that it leaves the icon without a material.
    // The button's own switch then sets one and changes the outline of the text.
    The<CanvasGroup>()->Interactable(false);
    EXPECT_FALSE(icon->GetMaterial());
    button->Interactable(false);
    EXPECT_TRUE(icon->GetMaterial());
    EXPECT_NE(The<Text>()->OutlineColor(), outline);
    The<CanvasGroup>()->Interactable(true);
    button->Interactable(true);
    EXPECT_FALSE(icon->GetMaterial());
    EXPECT_EQ(The<Text>()->OutlineColor(), outline);
}

TEST_F(ButtonKinds, AToggleIsOnWhileItsButtonIsHeldOrFlipsAtEachPress) {
    for (const std::string actions : {"", R"(, "ActionOnPress": "Toggle", "ActionOnRelease": "None")"}) {
        const auto button = OnCanvas<ButtonWithToggleBehaviour>(R"({"components": [{"$type": "Image"},
            {"$type": "ToggleStagel"}, {"$type": "ButtonWithToggleBehaviour", "ToggleableBehaviour": "#.")" +
                                                                actions + "}]}");
        std::string states;
        button->OnToggled().Add([&](bool state) { states += state ? '1' : '0'; });
        Tap(*this, *button);
        Tap(*this, *button);
        // By default a tap turns the toggle on at the press and off at the release, so two taps
        // record 1010. With Toggle on press and None on release a tap changes it once, which gives
        // 10.
        EXPECT_EQ(states, actions.empty() ? "1010" : "10");
        // The listener refers to the local states, so the button has to go before this pass ends.
        DestroyNow(canvas);
    }
}

TEST_F(ButtonKinds, AnObserverButtonFlipsItsValueAndItsToggleFollows) {
    const auto observer = OnCanvas<ToggleObserverButton>(R"({"components": [{"$type": "Image"}, {"$type": "Button"},
        {"$type": "ToggleStagel"}, {"$type": "ToggleObserverButton", "Button": "#.", "ToggleableBehaviour": "#."}]})");
    const auto value = New<OBool>();
    observer->Observe(value);
    Tap(*this, *observer);
    EXPECT_TRUE(value->Value());
    EXPECT_TRUE(The<IToggleable>()->State());
}

TEST_F(ButtonKinds, AnInvisibleRectangleClicksOnceForATap) {
    const auto button = OnCanvas<RectButton>(R"({"components": [{"$type": "RectButton"}]})");
    int clicks = 0;
    button->OnClick().Add([&] { ++clicks; });
    Tap(*this, *button);
    EXPECT_EQ(clicks, 1);
}

TEST_F(ButtonKinds, AnEnhancedToggleGainsItsCompanionAndWorksWithoutATransition) {
    const auto toggle =
        OnCanvas<EnhancedToggle>(R"({"components": [{"$type": "Image"}, {"$type": "EnhancedToggle"}]})");
    const bool wasOn = toggle->IsOn();
    Tap(*this, *toggle);
    EXPECT_NE(toggle->IsOn(), wasOn);
    // The JSON names no companion, so the one found was added for the toggle, and further state
    // changes must not add a second.
    EXPECT_EQ(canvas->GetComponentsInChildren<EnhancedSelectableAdditionalData>().size(), 1u);
}

} // namespace
} // namespace Qorv
