/*
 * Tests the state and toggle components by loading small views from JSON and looking at what they
 * change. Most tests build a view with View, switch a state and compare the active children or the
 * image and text with what is expected. The fixture keeps the current view, which The and Active
 * search, so a view has to be built before either is used. Errors that loading or applying logs
 * are collected through TakeErrors.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/data/variables/Variables.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/ObjectToggles.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

enum class Chest { Locked, Open };
// Registered so that ApplyState can take Chest::Open and find the state "Open" by the enum's name.
REGISTER_ENUM(Chest, Locked, Open);

// Keeps one view at a time; building another replaces the one that the helpers look at.
struct States : testing::Test, TestWorld {
    // A view with an image A, a text B and a bare object C.
    template <class T> Ref<T> View(const std::string& component) {
        // The component text is spliced into the root's list, so it may hold several components
        // separated by commas.
        view = Build(R"({"rect": {}, "components": [)" + component + R"(], "children": [
            {"name": "A", "rect": {"size": [50, 80]}, "components": [{"$type": "Image", "color": "#ff0000"}]},
            {"name": "B", "components": [{"$type": "Text"}]}, {"name": "C"}]})");
        view->Name("View");
        return view->GetComponent<T>();
    }
    // Inactive objects are searched too, because many cases switch off the very object that is
    // then examined.
    template <class T> Ref<T> The() { return view->GetComponentInChildren<T>(Search::IncludeInactive); }
    std::string Active() {
        std::string names;
        // Looks at the direct children and their own active flags, and joins the names in child
        // order, so "AB" means that C is off.
        for (const Transform* child : view->GetTransform().Children())
            if (child->GetObject().ActiveSelf()) names += child->Name();
        return names;
    }

    Ref<SceneObject> view;
};

TEST_F(States, AStateSetsEachValueOnTheComponentThatItIsForAndResetsNothing) {
    // CurrentState is "Locked" in the data, so the first expectations check that loading alone
    // applies that state.
    const auto states = View<AMultiStateBehaviour>(R"({"$type": "MultiStatePresetBehaviour", "CurrentState": "Locked",
        "StatePresets": {
            "Locked": {"#A": {"alpha": 0.5, "width": 200}, "#B": {"text": "Locked"}, "#C": {"active": false}},
            "Open": {"#A": {"sprite": "ui/panel", "offsets": {"Left": 10, "Right": 20, "Top": 30, "Bottom": 40}},
                     "#B:Text": {"enabled": false, "localRotation": [0, 0, 90]}}}})");
    const auto rect = The<Image>()->GetComponent<RectTransform>();
    // Setting alpha keeps the red that the image was built with.
    EXPECT_EQ(The<Image>()->GetColor(), Color(1, 0, 0, 0.5f));
    // The width goes from 50 to 200 while the height stays at 80.
    EXPECT_EQ(rect->SizeDelta(), Vector2(200, 80));
    EXPECT_EQ(The<Text>()->Content(), "Locked");

    EXPECT_TRUE(states->ApplyState(Chest::Open));
    EXPECT_TRUE(The<Image>()->GetSprite());
    // Left and Bottom go into the minimum corner as they are. Right and Top go into the maximum
    // corner negated, so 20 and 30 become -20 and -30.
    EXPECT_EQ(rect->OffsetMin(), Vector2(10, 40));
    EXPECT_EQ(rect->OffsetMax(), Vector2(-20, -30));
    EXPECT_FALSE(The<Text>()->Enabled());
    EXPECT_NEAR(The<Text>()->GetTransform().LocalEulerAngles().z, 90, 1e-3f);
    // C is still off: "Locked" switched it off and "Open" does not mention it.
    EXPECT_EQ(Active(), "AB");

    // IDs are case-sensitive, so "open" is not "Open". The call fails and logs an error, yet
    // CurrentState keeps the ID that was asked for.
    EXPECT_FALSE(states->ApplyState("open"));
    EXPECT_EQ(states->CurrentState(), "open");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("No state with ID 'open' at object '/View'")));
}

TEST_F(States, MistakesInTheShortFormAreReportedWhenItIsLoaded) {
    // In turn: a misspelt property, a color for an object without a graphic, "enabled" without
    // saying which component is meant, and values without the "on" or "off" level.
    const std::pair<std::string, std::string> mistakes[] = {
        {R"("#A": {"on": {"colour": "#ffffff"}})", "No state can set \"colour\""},
        {R"("#C": {"on": {"color": "#ffffff"}})", "has no Graphic"},
        {R"("#A": {"on": {"enabled": true}})", "Say which component"},
        {R"("#A": {"color": "#ffffff"})", "Expected \"on\" or \"off\""},
    };
    for (const auto& [presets, error] : mistakes) {
        View<Component>(R"({"$type": "ToggleState", "Presets": {)" + presets + "}}");
        // ElementsAre with one matcher demands exactly one error, so a follow-up error would fail
        // the case too.
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(error)));
    }
}

TEST_F(States, AnObjectIsActiveExactlyInTheStatesThatListIt) {
    // "Few" lists B alone, so A and C, which were built active, must be switched off at load.
    const auto states = View<AMultiStateBehaviour>(R"({"$type": "MultiStateStagelBehaviour", "CurrentState": "Few",
        "StatePresets": {"Many": ["#A", "#B"], "Few": ["#B"], "Other": ["#C"]}})");
    EXPECT_EQ(Active(), "B");
    states->CurrentState("Many");
    EXPECT_EQ(Active(), "AB");
}

TEST_F(States, EveryKindOfToggleShowsBothStatesButNotTheOneThatItWasStoredWith) {
    const std::string white = R"({"Color": "#ffffff"})";
    // Each case has the toggle's fields, the look when on and the look when off. The fields start
    // with the bare type name, because the text put before them ends in "$type":. In the last case
    // the image stays white when off, since the off list just deactivates A and nothing restores
    // the red.
    const std::array<std::string, 3> cases[] = {
        {R"("ToggleActiveObjects", "OnTargets": ["#A", "#B"], "OffTargets": ["#B", "#C"])", "AB red", "BC red"},
        {R"("ToggleStagel", "OnStagel": "#A", "OffStagel": "#C")", "AB red", "BC red"},
        {R"("ToggleBehaviour", "TargetBehaviour": "#A:Image")", "ABC red", "ABC hidden"},
        {R"("ToggleImage", "image": "#A", "ChangeColor": true, "VisibleOffState": false)", "ABC white", "ABC hidden"},
        {R"("ToggleImageStyle", "image": "#A", "ChangeColor": true, "OffColor": )" + white, "ABC red", "ABC white"},
        {R"("ToggleList", "Toggles": [{"target": "#A", "ChangeVisibility": true, "OnStateSet": "Deactivate",
            "OffStateSet": "Activate", "ChangeColor": true, "OnColor": )" +
             white + R"(, "OffColor": )" + white + "}]",
         "BC red", "ABC white"},
        {R"("ToggleState", "Presets": {"#A": {"on": {"color": "#ffffff"}, "off": {"active": false}}})", "ABC white",
         "BC white"},
    };
    // Gives the active children and then the image: "hidden" if its component is disabled, "white"
    // for exactly white and "red" for any other color.
    const auto look = [&] {
        const Ref<Image> image = The<Image>();
        return Active() + (!image->Enabled() ? " hidden" : image->GetColor() == Color::White() ? " white" : " red");
    };
    for (const auto& [fields, on, off] : cases) {
        SCOPED_TRACE(fields);
        const auto toggle = View<AToggleableBehaviour>(R"({"$type": )" + fields + "}");
        // Loading must leave the view as built, even though the toggle starts off. Applying that
        // state here would already give "BC" in the first case.
        EXPECT_EQ(look(), "ABC red");
        toggle->State(true);
        EXPECT_EQ(look(), on);
        // Off is tested after on, so it also shows what the on state leaves behind.
        toggle->State(false);
        EXPECT_EQ(look(), off);
    }
}

TEST_F(States, AnEmptyValuePresetIsLoggedAndOneForAnotherKindOfTargetIsPassedOver) {
    // The list mixes a preset for another kind of target, an empty entry and a valid one. The
    // valid one comes last to show that neither of the others stops the loop.
    View<AToggleableBehaviour>(R"({"$type": "ToggleState", "Presets": [{"Target": "#A:Image", "OnStateValuePresets": [
        {"$type": "StagelActivePreset"}, null, {"$type": "ImageFillAmountPreset", "presetState": 0.25}]}]})")
        ->State(true);
    // One error in all: the empty entry is reported, the unsuitable preset is not.
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Value preset in 'A' at index 1 is null!")));
    EXPECT_EQ(The<Image>()->FillAmount(), 0.25f);
    EXPECT_EQ(Active(), "ABC");
}

TEST_F(States, AVariableAButtonAndACheckBoxEachDriveAToggle) {
    Assets::Define("flag", R"({"$type": "BoolVariable"})");
    // Pairs a driver's fields with the action that should switch its toggle on.
    const std::pair<std::string, std::function<void()>> drivers[] = {
        {R"("ToggleByBoolVariable", "Variable": "flag")", [] { Assets::Load<BoolVariable>("flag")->SetValue(true); }},
        {R"("ToggleByButton", "Button": "#")", [&] { The<Button>()->OnClick().Invoke(); }},
        {R"("ToggleByOrmunToggle", "Toggle": "#")", [&] { The<Toggle>()->IsOn(true); }},
    };
    for (const auto& [fields, switchOn] : drivers) {
        SCOPED_TRACE(fields);
        // The button, the check box and the toggle are present in each case, so just the driver
        // differs. The toggle shows its state through C, which is active while it is off.
        View<Component>(R"({"$type": "Button"}, {"$type": "Toggle"}, {"$type": "ToggleStagel", "OffStagel": "#C"},
            {"ToggleableBehaviour": "#", "$type": )" +
                        fields + "}");
        // Lets the components start, as the check box driver first passes on its value in OnStart.
        RunFrames();
        EXPECT_EQ(Active(), "ABC");
        switchOn();
        EXPECT_EQ(Active(), "AB");
    }
}

TEST_F(States, AGroupSwitchesOnARunOfItsItems) {
    // "#." points at the object that holds the component, so an item that is on shows up as an
    // active child.
    const std::string item = R"("components": [{"$type": "ToggleStagel", "OnStagel": "#."}]})";
    // Built directly instead of through View, because the children need toggles of their own.
    view = Build(R"({"components": [{"$type": "ToggleItemsGroup", "Items": ["#A", "#B", "#C"]}], "children": [
        {"name": "A", )" +
                 item + R"(, {"name": "B", )" + item + R"(, {"name": "C", )" + item + "]}");
    // Start, count and the expected children: a negative count runs to the end, a count past the
    // end stops there, and a count of zero switches everything off.
    const std::tuple<int, int, std::string> cases[] = {{1, -1, "BC"}, {0, 2, "AB"}, {2, 5, "C"}, {1, 0, ""}};
    for (const auto& [start, count, active] : cases) {
        // The group's own state stays false throughout, which shows that it has no say in which
        // items are on.
        The<ToggleItemsGroup>()->Setup(false, start, count);
        EXPECT_EQ(Active(), active);
    }
}

TEST_F(States, AnAnimatorRestartsOnlyWhenItsToggleIsTurnedOn) {
    const auto toggle = View<AToggleableBehaviour>(R"(
        {"$type": "Animator", "controller": {"states": [{"name": "Rest"}, {"name": "Wave"}]}},
        {"$type": "ToggleAnimator", "TargetAnimator": "#", "RestartAnimWhenTurnedOn": true, "StateName": "Wave"})");
    // Turned off first, so that the next call is a real change from off to on.
    toggle->State(false);
    EXPECT_FALSE(The<Animator>()->Enabled());
    toggle->State(true);
    EXPECT_EQ(The<Animator>()->StateName(), "Wave");
    // Moves away from "Wave", so that an unwanted restart by the repeated State(true) would be
    // seen.
    The<Animator>()->Play("Rest");
    toggle->State(true);
    EXPECT_EQ(The<Animator>()->StateName(), "Rest");
}

} // namespace
} // namespace Qorv
