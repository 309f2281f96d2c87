/*
 * Gestures are played into a small scene with a button, a toggle and a slider, and the tests check
 * what the controls report and how they look. The fixture is itself the world, so the gesture
 * helpers take it directly. Clicks are counted by a component that the scene's data names as the
 * target, so the authored event is tested along with the button.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "testing/Gestures.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

// Registered, with its method described, so that the scene below can name both.
struct Doorbell : Component {
    static void Describe(TypeBuilder<Doorbell>& type) {
        type.Base<Component>();
        type.Method<&Doorbell::Ring>("Ring");
    }
    void Ring() { ++rings; }

    int rings = 0;
};
REGISTER_TYPE(Doorbell);

struct Controls : testing::Test, TestWorld {
    template <class T> Ref<T> The() { return canvas->GetComponentInChildren<T>(); }

    Ref<SceneObject> canvas = Build(R"({"rect": {},
        "components": [{"$type": "Canvas"}, {"$type": "CanvasGroup"}, {"$type": "Doorbell"}], "children": [
        {"rect": {"size": [600, 100]}, "components": [{"$type": "Image", "sprite": "ui/button-primary"},
            {"$type": "Button", "disabledSprite": "ui/button-disabled",
             "onClick": [{"target": "#:Doorbell", "method": "Ring"}]}]},
        {"rect": {"size": [80, 80], "position": [0, 300]},
         "components": [{"$type": "Image"}, {"$type": "Toggle", "check": "#Check"}],
         "children": [{"name": "Check", "components": [{"$type": "Image"}]}]},
        {"rect": {"size": [400, 40], "position": [0, -300]},
         "components": [{"$type": "Image"}, {"$type": "Slider", "max": 10, "fill": "#.", "handle": "#Handle"}],
         "children": [{"name": "Handle", "rect": {"size": [60, 60]}, "components": [{"$type": "Image"}]}]}]})");
    Ref<Button> button = The<Button>();
};

TEST_F(Controls, AButtonHeldAtItsEdgeShrinksStillClicksAndSpringsBackAtTimeScaleZero) {
    Time::Scale(0);
    button->GetTransform().LocalScale({1.1f, 1.1f, 1});
    // At scale 1.1 the button is 660 wide and reaches from 30 to 690, so 32 is just inside. Shrunk
    // to 0.94 of that, its edge moves to about 50, yet the release at the same point must still
    // click.
    Press(*this, {32, 640});
    RunFrames(20);
    EXPECT_NEAR(button->GetTransform().LocalScale().x, 1.1f * 0.94f, 1e-4f);
    Release(*this);
    RunFrames(20);
    EXPECT_EQ(The<Doorbell>()->rings, 1);
    EXPECT_EQ(button->GetTransform().LocalScale().x, 1.1f);
    // No widening of the touch area may be left over once the button is at rest.
    EXPECT_EQ(button->TargetGraphic()->HitPadding(), Edges());
}

TEST_F(Controls, AGroupSilencesAButtonButOnlyItsOwnSwitchGreysIt) {
    const Ref<Image> image = button->GetComponent<Image>();
    // The group makes the button deaf, but it keeps its usual sprite.
    The<CanvasGroup>()->Interactable(false);
    Tap(*this, *button);
    EXPECT_EQ(button->State(), SelectionState::Disabled);
    EXPECT_EQ(image->GetSprite()->Name(), "button-primary");

    button->Interactable(false);
    The<CanvasGroup>()->Interactable(true);
    // Now only the button's own switch is off. The count of rings below covers this tap and the
    // earlier one.
    Tap(*this, *button);
    EXPECT_EQ(The<Doorbell>()->rings, 0);
    EXPECT_EQ(image->GetSprite()->Name(), "button-disabled");

    button->Interactable(true);
    EXPECT_EQ(image->GetSprite()->Name(), "button-primary");
}

TEST_F(Controls, AButtonThatIsHiddenWhileHeldComesBackAtRest) {
    Press(*this, ScreenPointOf(button->GetObject()));
    RunFrames(10);
    canvas->SetActive(false);
    // The finger is lifted while the button is hidden, so the button has to come to rest without
    // this release.
    Release(*this);
    canvas->SetActive(true);
    EXPECT_EQ(button->State(), SelectionState::Normal);
    EXPECT_EQ(button->GetTransform().LocalScale(), Vector3::One());
    EXPECT_EQ(button->TargetGraphic()->Tint(), Color::White());
}

TEST_F(Controls, AToggleTellsOnlyOfChanges) {
    const Ref<Toggle> toggle = The<Toggle>();
    std::vector<bool> told;
    toggle->OnValueChanged().Add([&](bool isOn) { told.push_back(isOn); });
    EXPECT_EQ(toggle->CheckGraphic()->Tint().a, 0);
    Tap(*this, *toggle);
    // The tap has already switched it on, so this is no change and adds nothing to the list.
    toggle->IsOn(true);
    RunSeconds(0.2);
    EXPECT_EQ(toggle->CheckGraphic()->Tint().a, 1);
    toggle->SetIsOnWithoutNotify(false);
    EXPECT_THAT(told, testing::ElementsAre(true));
}

TEST_F(Controls, ASliderJumpsToAPressButIsTakenByItsHandleWithoutAJump) {
    const Ref<Slider> slider = The<Slider>();
    Tap(*this, *slider);
    EXPECT_EQ(slider->Value(), 5);
    // The slider reaches from 160 to 560, and its handle stands at 360 after the tap. The press at
    // 380 grips it off its middle; 80 of 400 pixels add 2 to the 5. A jump to the finger would
    // give 7.5.
    Drag(*this, {380, 340}, {460, 100});
    Release(*this);
    EXPECT_NEAR(slider->Value(), 7, 1e-4f);
    EXPECT_NEAR(slider->GetComponent<Image>()->FillAmount(), 0.7f, 1e-4f);

    float told = 0;
    slider->OnValueChanged().Add([&](float value) { told = value; });
    // The value of 7 no longer fits, and the listener hears of the one it is cut to.
    slider->MaxValue(3);
    EXPECT_EQ(told, 3);
}

} // namespace
} // namespace Engine
