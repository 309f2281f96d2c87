/*
 * Builds small object trees from JSON in a TestGame, drives them by hand through frames, shows,
 * hides and activation, and checks what ends up active or set. Trees are made by Build, while
 * shared pieces such as a row, a star or a variable are first defined as assets under a name that
 * the JSON then refers to. The expected results are mostly short strings, one character per
 * question, row or star, so that a failure shows the whole sequence at once.
 */
#include "engine/reflection/Describe.h"
#include "framework/data/variables/Variables.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "game/common/views/ConditionalView.h"
#include "game/common/views/StarLevelDisplay.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// It is never met, and notes each question in a diary.
struct NotedCondition : Object, virtual ICondition {
    // The JSON below names this type in "$type", so it needs a description and a registration like
    // any game type.
    static void Describe(TypeBuilder<NotedCondition>& type) { type.Implements<ICondition>(); }
    bool Evaluate() const override {
        diary += "?";
        return false;
    }
    // Static, because the instance is created from JSON and the test holds no reference to it.
    static inline std::string diary;
};
REGISTER_TYPE(NotedCondition);

// Each bar in the expected text ends a step. "?||?|?" for "Awake, OnShow" reads: asked at
// creation, not in the frames, once at the show, and once more when the object is switched back
// on.
TEST(ConditionalView, AsksAtTheChosenMomentsOnly) {
    // The steps are: creation, first frame, show, and switching off and on.
    const std::pair<std::string, std::string> cases[] = {{"Awake", "?|||"},   {"OnLinked", "?|||"},
                                                         {"Start", "|?||"},   {"OnEnable", "?|||?"},
                                                         {"OnShow", "||?|?"}, {"Awake, OnShow", "?||?|?"}};
    TestGame game;
    for (const auto& [trigger, questions] : cases) {
        // This must come before Build, since the Awake, OnLinked and OnEnable cases ask their
        // first question while the tree is being built.
        NotedCondition::diary.clear();
        const auto root = game.Build(R"({"components": [{"$type": "ParentViewBehaviour"}], "children": [
            {"name": "Offer"}, {"components": [{"$type": "ConditionalView", "Target": "#Offer",
                "Condition": {"$type": "NotedCondition"}, "Trigger": ")" +
                                     trigger + R"("}]}]})");
        NotedCondition::diary += "|";
        game.RunFrames();
        NotedCondition::diary += "|";
        root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
        NotedCondition::diary += "|";
        // Child 1 carries the ConditionalView; child 0 is the "Offer" it targets. Switching off
        // and on is what makes the OnEnable case ask a second time.
        root->GetTransform().GetChild(1).GetObject().SetActive(false);
        root->GetTransform().GetChild(1).GetObject().SetActive(true);
        EXPECT_EQ(NotedCondition::diary, questions) << trigger;
        // The condition is false, so the target is off whichever trigger asked.
        EXPECT_FALSE(root->GetTransform().GetChild(0).GetObject().ActiveSelf());
    }
}

TEST(FirstInList, TheTopmostRowThatShowsTheButtonHasItsToggleOn) {
    TestGame game;
    Assets::Define("test/row", R"({"name": "Row", "components": [
        {"$type": "FirstInList", "Toggle": "#."}, {"$type": "ToggleStagel", "OnStagel": "#Gold"}],
        "children": [{"name": "Gold"}]})");
    const auto list = game.Build(R"({"rect": {}, "components": [{"$type": "ScrollView"}],
        "children": [{"template": "test/row"}, {"template": "test/row"}, {"template": "test/row"}]})");
    const auto goldRows = [&] {
        std::string rows;
        // Collects the indices of the rows whose "Gold" child can be seen. It asks for the state
        // in the hierarchy because a row that is switched off hides its child without changing the
        // child's own flag.
        for (int row = 0; row < list->GetTransform().ChildCount(); ++row)
            if (list->GetTransform().GetChild(row).GetChild(0).GetObject().ActiveInHierarchy())
                rows += std::to_string(row);
        return rows;
    };
    EXPECT_EQ(goldRows(), "0");
    // With row 0 gone, row 1 takes over at once, without a frame in between, and gives the place
    // back when row 0 returns.
    list->GetTransform().GetChild(0).GetObject().SetActive(false);
    EXPECT_EQ(goldRows(), "1");
    list->GetTransform().GetChild(0).GetObject().SetActive(true);
    EXPECT_EQ(goldRows(), "0");
}

TEST(ViewBehaviourVariableSetter, TakesNoHideForOneBeforeItsViewWasShown) {
    TestGame game;
    Assets::Define("seen", R"({"$type": "BoolVariable"})");
    const auto seen = Assets::Load<BoolVariable>("seen");
    const auto view = game.Build(R"({"components": [
        {"$type": "ViewBehaviourBoolVariableSetter", "Variable": "seen", "EventType": "OnHide", "SetTo": true}]})")
                          ->GetComponent<AViewBehaviour>();
    // This first hide has no show before it, so the variable must still be false after the show
    // that follows. Only the second hide sets it.
    view->OnHideView(nullptr);
    view->OnShowView(nullptr);
    EXPECT_FALSE(seen->GetValue());
    view->OnHideView(nullptr);
    EXPECT_TRUE(seen->GetValue());
}

TEST(StarLevelDisplay, FillsAStarForEachLevelAndMayMarkTheNext) {
    TestGame game;
    Assets::Define("star", R"({"components": [{"$type": "StarDisplay", "MultiStateBehaviour": "#"},
        {"$type": "MultiStateStagelBehaviour", "CurrentState": "Full",
         "StatePresets": {"Full": [], "Next": [], "Empty": []}}]})");
    // The letters are the initials of Full, Next and Empty. Level 1 fills one star and marks the
    // second only if allowed. Level -1 marks no next star even though that is allowed, and 9 is
    // more than the three stars can show, so all are full.
    const std::tuple<int, std::string, std::string> cases[] = {
        {1, "true", "FNE"}, {1, "false", "FEE"}, {-1, "true", "EEE"}, {9, "true", "FFF"}};
    for (const auto& [level, allowsNext, expected] : cases) {
        const auto row = game.Build(R"({"children": [{"template": "star", "name": "A"},
            {"template": "star", "name": "B"}, {"template": "star", "name": "C"}], "components": [
            {"$type": "StarLevelDisplay", "Stars": ["#A", "#B", "#C"], "AllowNextState": )" +
                                    allowsNext + "}]}");
        row->GetComponent<StarLevelDisplay>()->SetLevel(level);
        std::string initials;
        for (const Transform* star : row->GetTransform().Children())
            initials += ToString(star->GetComponent<StarDisplay>()->State()).front();
        EXPECT_EQ(initials, expected);
    }
}

} // namespace
} // namespace Entities
