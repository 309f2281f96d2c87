/*
 * Tests how unlockers, condition toggles and legacy requirements react as a star count changes.
 * The tests build objects from JSON, move the shared "stars" variable and check the state of a
 * StarGate, of its unlocker or of the object itself. StarsRequirement ties the variable to the
 * requirement system by listening to its change event. Several tests end by counting the listeners
 * left on that event, which must be none once all owners are gone.
 */
#include "framework/data/logic/BaseUnlocker.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/data/logic/LegacyRequirements.h"
#include "framework/data/variables/Variables.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/state/ConditionToggles.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

IntVariable& Stars() {
    // Defined at first use, so that the tests and StarsRequirement reach the same variable
    // whichever comes first.
    if (!Assets::Exists("stars")) Assets::Define("stars", R"({"$type": "IntVariable"})");
    return *Assets::Load<IntVariable>("stars");
}

struct StarsRequirement : AIntRequirement {
    void RegisterListeners() override { Stars().OnChangedEvent().Add(Bind<&StarsRequirement::OnChanged>(this)); }
    // Has to bind the same method and object as RegisterListeners, or the listener counts at the
    // end of the tests would not reach 0.
    void UnregisterListeners() override { Stars().OnChangedEvent().Remove(Bind<&StarsRequirement::OnChanged>(this)); }
    void OnChanged(IntVariable&) { DispatchStateChanged(); }
    bool TryGetValue(int& value) const override { return value = Stars().Value(), true; }
    // Not capped here: 2 stars against an ActivationVal of 1 give 2.
    float GetRequirementProgress(bool) const override { return static_cast<float>(Stars().Value()) / ActivationVal_; }
};

// Keeps the saved state in a plain field, so it outlasts Terminate and Initialize but not the
// object.
struct RememberingUnlocker : APersistentUnlocker {
    bool GetSavedState() const override { return saved; }
    void SetSavedState(bool isUnlocked) override { saved = isUnlocked; }
    bool saved = false;
};

// Serves both as the holder through which JSON can create an unlocker and as a toggle target whose
// State() the tests read.
struct StarGate : AToggleableBehaviour {
    static void Describe(TypeBuilder<StarGate>& type) {
        type.Base<AToggleableBehaviour>();
        type.Field("Unlocker", &StarGate::unlocker);
    }
    void UpdateState(bool) override {}

    Ref<BaseUnlocker> unlocker;
};

REGISTER_TYPE(StarsRequirement);
REGISTER_TYPE(RememberingUnlocker);
REGISTER_TYPE(StarGate);

// At 2 stars the first requirement is at 2/4 with weight 3, and the last is capped at 1 with the
// default weight 1: (0.5 × 3 + 1 × 1) / 4 = 0.625. The empty entry between them adds neither
// progress nor weight. At 4 stars both are full, which gives the 1.
TEST(Unlockers, WeighProgressAndOnlyThePersistentOneStaysUnlocked) {
    const std::pair<std::string, std::string> cases[] = {
        {"BaseUnlocker", "0.625 1 open new 0 shut | "},
        {"RememberingUnlocker", "0.625 1 open new | open "},
    };
    for (const auto& [kind, expected] : cases) {
        TestWorld world;
        const auto gate = world.Build(R"({"components": [{"$type": "StarGate", "Unlocker": {"$type": ")" + kind +
                                      R"(", "UnlockRequirements": [
            {"Requirement": {"$type": "StarsRequirement", "ActivationVal": 4}, "ProgressWeight": 3}, {},
            {"Requirement": {"$type": "StarsRequirement", "ActivationVal": 1}}]}}]})");
        BaseUnlocker& unlocker = *gate->GetComponent<StarGate>()->unlocker;
        std::string heard;
        // The listeners are added before Initialize, so that whatever it announces is recorded
        // too. The text also pins the order: progress, then state, then the unlocking itself.
        unlocker.UnlockProgressChangedSignal().AddListener([&] { heard += ToText(unlocker.UnlockProgress()) + " "; });
        unlocker.UnlockedStateChangedSignal().AddListener([&] { heard += unlocker.IsUnlocked() ? "open " : "shut "; });
        unlocker.UnlockedSignal().AddListener([&] { heard += "new "; });

        unlocker.Initialize();
        for (const int stars : {2, 4, 0})
            Stars().Value(stars);
        unlocker.Terminate();
        heard += "| ";
        // Starts again with 0 stars. The plain unlocker is already shut and stays silent, while
        // the remembering one announces "open" from its saved state, without "new" because it
        // isn't unlocked afresh.
        unlocker.Initialize();
        EXPECT_EQ(heard, expected);
    }
}

// Both owners refer to the one "starred" definition, so its owner count goes to 2 and falls back
// to 1 when the first leaves. The requirement must go on listening at that point, which the drop
// to 0 stars shows by shutting the remaining unlocker.
TEST(Unlockers, ASharedRequirementServesItsLastOwnerAndTheNextBoot) {
    TestGame game;
    Assets::Define("starred", R"({"$type": "SharedRequirementDefinition", "Requirement": {
        "$type": "CompoundRequirement", "Requirements": [{"$type": "StarsRequirement", "ActivationVal": 1}]}})");
    const auto start = [&](const std::string& kind) {
        const auto gate = game.Build(R"({"components": [{"$type": "StarGate", "Unlocker": {"$type": ")" + kind +
                                     R"(", "UnlockRequirements": [
            {"Requirement": {"$type": "SharedRequirement", "RequirementDefinition": "starred"}}]}}]})");
        const Ref<BaseUnlocker> unlocker = gate->GetComponent<StarGate>()->unlocker;
        unlocker->Initialize();
        return unlocker;
    };
    const auto leaving = start("RememberingUnlocker");
    const auto staying = start("BaseUnlocker");
    Stars().Value(1);
    leaving->Terminate();
    EXPECT_TRUE(staying->IsUnlocked());
    Stars().Value(0);
    EXPECT_FALSE(staying->IsUnlocked());

    // The staying unlocker never terminates, so its owner is still counted here. Unless that count
    // is cleared, the next owner would not be the first and its requirement would never hear of
    // the star.
    game.Reboot();
    const auto next = start("BaseUnlocker");
    Stars().Value(1);
    EXPECT_TRUE(next->IsUnlocked());
    next->Terminate();
    EXPECT_EQ(Stars().OnChangedEvent().Count(), 0);
}

// The root's toggle asks while the object is built, with 1 star, and so leaves the Once gate on
// for good. The toggle on Always and the enabler on Shelf ask again at each show, so they follow
// the star count that showWith sets.
TEST(ConditionToggles, SomeAskOnceAndOthersAtEveryShow) {
    TestWorld world;
    Stars().Value(1);
    const std::string condition =
        R"("Condition": {"$type": "IntVariableCondition", "Variable": "stars", "ActivationValue": 1})";
    const auto object = world.Build(R"({"components": [
        {"$type": "AwakeConditionToggle", "Toggle": "#Once:StarGate", )" +
                                    condition + R"(}], "children": [
        {"name": "Once", "components": [{"$type": "StarGate"}]},
        {"name": "Always", "components": [{"$type": "StarGate"},
            {"$type": "OnShowConditionToggle", "Toggle": "#Always:StarGate", )" +
                                    condition + R"(}]},
        {"name": "Shelf", "components": [{"$type": "OnShowConditionEnabler", "ObjectToEnable": "#Once", )" +
                                    condition + "}]}]}");
    // Taken once, before the first show makes the Once object inactive. In order of the children,
    // gates[0] is Once and gates[1] is Always.
    const auto gates = object->GetComponentsInChildren<StarGate>();
    const auto showWith = [&](int stars) {
        Stars().Value(stars);
        for (const auto& view : object->GetComponentsInChildren<ParentViewBehaviour>()) {
            view->OnShowView(nullptr);
            // Hiding ends this showing, so that the next showWith is a new one.
            view->OnHideView(nullptr);
        }
        return std::tuple(gates[0]->State(), gates[1]->State(), gates[0]->GetObject().ActiveSelf());
    };
    EXPECT_EQ(showWith(0), std::tuple(true, false, false));
    EXPECT_EQ(showWith(1), std::tuple(true, true, true));
}

TEST(ConditionToggles, ARequirementIsFollowedOnlyWhileItsViewIsShown) {
    TestWorld world;
    const auto object = world.Build(R"({"components": [{"$type": "StarGate"},
        {"$type": "OnShowRequirementToggle", "Toggle": "#.:StarGate", "Requirement": {"$type": "StarsRequirement", "ActivationVal": 1}}]})");
    const auto gate = object->GetComponent<StarGate>();
    const auto view = object->GetComponent<OnShowRequirementToggle>();

    view->OnShowView(nullptr);
    Stars().Value(1);
    EXPECT_TRUE(gate->State());
    // While hidden the view must miss the fall to 0 stars, so the gate keeps its old state until
    // the next show evaluates the requirement again.
    view->OnHideView(nullptr);
    Stars().Value(0);
    EXPECT_TRUE(gate->State());
    view->OnShowView(nullptr);
    EXPECT_FALSE(gate->State());

    // The view is still shown here, so its listener has to go with the object and not through
    // OnHideView. The frames give the destruction time to happen.
    Destroy(object);
    world.RunFrames();
    EXPECT_EQ(Stars().OnChangedEvent().Count(), 0);
}

TEST(ConditionToggles, AMissingConditionStopsOnlyTheDisabler) {
    TestWorld world;
    EXPECT_FALSE(world.Build(R"({"components": [{"$type": "ConditionalDisabler"}]})")->ActiveSelf());
    EXPECT_TRUE(world.Build(R"({"components": [{"$type": "AwakeConditionEnabler"}]})")->ActiveSelf());
}

// The requirement wants 5 wins counted from a start of 10. A count of 14 is 4 wins, hence the
// ratio 4/5 = 0.8, and 15 makes the fifth. The later count of 0 is far below the start, yet the
// same object stays unlocked.
TEST(LegacyRequirements, CountFromTheirStartAndStayUnlocked) {
    struct Wins : ALegacyIntRequirement {
        Wins() : ALegacyIntRequirement(ComparisonActivationRule::GreaterOrEqualsTo, 5, 10) {}
        int SourceValue() const override { return count; }
        int count = 14;
    } wins;
    EXPECT_FALSE(wins.CheckUnlocked(false));
    EXPECT_FLOAT_EQ(wins.GetUnlockedRatio(), 0.8f);
    for (const int count : {15, 0}) {
        wins.count = count;
        EXPECT_TRUE(wins.CheckUnlocked(false));
    }
}

} // namespace
} // namespace Qorv
