/*
 * Tests the variable components on small scenes written as JSON. The fixture provides two variable
 * assets, which the scenes refer to as "score" and "flag". A test builds an object from a list of
 * components, then changes a variable or sends a click, and compares the text, the toggle or the
 * variable. In the scenes, "#" stands for the fitting component on the same object.
 */
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/data/variables/Variables.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/variables/VariableDisplays.h"
#include "testing/Gestures.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct VariableViews : testing::Test, TestGame {
    // Defines an asset that holds only its type, then loads it, so that the test has a handle on
    // the variable that a scene names by the same ID.
    template <class T> static Ref<T> Define(const std::string& id) {
        Assets::Define(id, R"({"$type": ")" + std::string(TypeName(typeid(T))) + "\"}");
        return Assets::Load<T>(id);
    }
    Ref<SceneObject> With(const std::string& components) {
        return Build(R"({"rect": {}, "components": [)" + components + "]}");
    }

    // As members these are made before the test body runs, so the assets exist by the time With
    // builds a scene that names them.
    Ref<IntVariable> score = Define<IntVariable>("score");
    Ref<BoolVariable> flag = Define<BoolVariable>("flag");
};

// With the format "0.0" and the prefix "x", 3 is shown as "x3.0". The 4 set while the view is
// inactive is not shown until the view is active again, and then without a further change.
TEST_F(VariableViews, ATextFollowsItsVariableWhileItIsActive) {
    const auto view = With(R"({"$type": "Text"}, {"$type": "VariableDisplay", "TextField": "#",
        "PropertyToDisplay": "score", "FormatString": "0.0", "UseTextAdditions": true, "Prefix": "x"})");
    const auto text = view->GetComponent<Text>();
    score->SetValue(3);
    EXPECT_EQ(text->Content(), "x3.0");
    view->SetActive(false);
    score->SetValue(4);
    EXPECT_EQ(text->Content(), "x3.0");
    view->SetActive(true);
    EXPECT_EQ(text->Content(), "x4.0");
}

// The test itself never reads the variable, so the 7 can only appear if the view causes the saved
// entry to be read.
TEST_F(VariableViews, ASavedVariableIsReadInOrderToBeShown) {
    LoadGlobalData(*this);
    WriteEntry("wins", "7");
    Assets::Define("wins", R"({"$type": "PersistentIntVariable", "SaveID": "wins",
                               "DataContainerDefinition": "saves/game"})");
    const auto view = With(R"({"$type": "Text"},
        {"$type": "VariableDisplay", "TextField": "#", "PropertyToDisplay": "wins"})");
    EXPECT_EQ(view->GetComponent<Text>()->Content(), "7");
}

TEST_F(VariableViews, ABadFormatIsLoggedAndTheValueShownPlainly) {
    const auto view = With(R"({"$type": "Text"},
        {"$type": "VariableDisplay", "TextField": "#", "PropertyToDisplay": "score", "FormatString": "Q"})");
    // Building the view has already formatted the variable once with the bad format. That error is
    // taken away here, so that the check below sees just the one from SetValue.
    TakeErrors();
    score->SetValue(3);
    EXPECT_EQ(view->GetComponent<Text>()->Content(), "3");
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("'Q' is no format for 'score'")));
}

// Whoever sets the variable must not suffer for a view that has lost its text.
TEST_F(VariableViews, WhatIsMissingIsPassedOver) {
    // Each component stands here once with nothing set and once with only its variable, so the
    // changes below reach views that have no text or toggle to write to.
    With(R"({"$type": "VariableDisplay"}, {"$type": "VariableDisplay", "PropertyToDisplay": "score"},
            {"$type": "BoolVariableToggleButton"}, {"$type": "BoolVariableToggleButton", "BoolVariable": "flag"})");
    score->SetValue(3);
    flag->SetValue(true);
    EXPECT_TRUE(TakeErrors().empty());
}

// "N" stands twice: the text ends up with the second entry's "07", while GetParameterValue answers
// from the first, which has no format. After hiding, the 8 no longer reaches the text but is still
// found by name.
TEST_F(VariableViews, VariablesFillTheGapsOfALocalizedTextWhileItIsShown) {
    Assets::Define("texts/test", R"({"$type": "StringTable", "entries": {"score": {"en": "{N} points"}}})");
    const auto params = With(R"({"$type": "Text"}, {"$type": "TextBinder", "term": "test/score"},
        {"$type": "VariableDisplayLocalizationParamsManager", "paramValues": [
            {"name": "N", "variable": "score"}, {"name": "N", "variable": "score", "formatString": "00"}]})")
                            ->GetComponent<VariableDisplayLocalizationParamsManager>();
    params->OnShowView(nullptr);
    score->SetValue(7);
    params->OnHideView(nullptr);
    score->SetValue(8);
    EXPECT_EQ(params->GetComponent<Text>()->Content(), "07 points");
    EXPECT_EQ(params->GetParameterValue("N"), "8");
    EXPECT_EQ(params->GetParameterValue("n"), std::nullopt);
}

// The button is switched on twice. Were the first subscription left behind, one click would flip
// the flag from true to false and back, and both last checks would fail. The flag is set while the
// view is off, so the toggle's first check also shows that enabling alone brings it up to date.
TEST_F(VariableViews, AToggleButtonFlipsOncePerClickHoweverOftenItWasSwitchedOn) {
    const auto view = With(R"({"$type": "Button"}, {"$type": "ToggleState"},
        {"$type": "BoolVariableToggleButton", "BoolVariable": "flag", "Button": "#", "Toggle": "#"})");
    const auto toggle = view->GetComponent<AToggleableBehaviour>();
    view->SetActive(false);
    flag->SetValue(true);
    view->SetActive(true);
    EXPECT_TRUE(toggle->State());
    view->GetComponent<Button>()->OnClick().Invoke();
    EXPECT_FALSE(flag->GetValue());
    EXPECT_FALSE(toggle->State());
}

// The tap is a gesture on the child, not a direct call of OnPointerClick, hence the canvas, the
// raycaster and the image.
TEST_F(VariableViews, ATapSetsAVariable) {
    const auto canvas = Build(R"({"rect": {}, "components": [{"$type": "Canvas"}, {"$type": "Raycaster"}],
        "children": [{"components": [
            {"$type": "Image"}, {"$type": "SetIntVariableValueOnClick", "Variable": "score", "ValueToSet": 5}]}]})");
    RunFrames();
    Tap(*this, canvas->GetTransform().GetChild(0));
    EXPECT_EQ(score->GetValue(), 5);
}

} // namespace
} // namespace Qorv
