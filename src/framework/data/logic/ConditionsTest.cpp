/*
 * Checks conditions, overridable fields, the evaluator and requirements mostly as authors meet
 * them: JSON is read into objects, which are then evaluated. The tests pin down how missing
 * entries and missing variables count, which former names are still read, and how a change travels
 * from a nested requirement to a listener at the top. ScoreRequirement serves the last of these;
 * its static score and event let the test drive an instance that was created from JSON.
 */
#include "framework/data/logic/Conditions.h"

#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/core/versions/GameVersion.h"
#include "framework/data/logic/ConditionEvaluator.h"
#include "framework/data/logic/OverridableField.h"
#include "framework/data/logic/Requirements.h"
#include "framework/data/logic/SharedRequirement.h"
#include "framework/data/variables/Variables.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(Conditions, AuthoredOnesGiveTheirVerdict) {
    TestWorld world;
    Assets::Define("four", R"({"$type": "IntVariable", "InitialValue": 4})");
    // Each fragment starts with the type name and leaves its object open; the loop puts it behind
    // "$type" and closes it. An empty list holds under the default match type and fails under Any,
    // and null entries count for neither side. The Android and iOS rows expect the first check to
    // hold here and the second to fail.
    const std::pair<std::string, bool> cases[] = {
        {R"("CompoundCondition")", true},
        {R"("CompoundCondition", "MatchType": "Any")", false},
        {R"("CompoundCondition", "ActivationRule": "IsFalse")", false},
        {R"("CompoundCondition", "Conditions": [null, {"$type": "IsAndroidCondition"}])", true},
        {R"("CompoundCondition", "Conditions": [{"$type": "IsAndroidCondition"}, {"$type": "IsIOSCondition"}])", false},
        {R"("CompoundCondition", "MatchType": "Any", "Conditions": [null])", false},
        {R"("IntVariableCondition", "Variable": "four", "ActivationValue": 4)", true},
        {R"("IntVariableCondition", "Variable": "four", "ActivationValue": 4, "ActivationRule": "GreaterThan")", false},
        {R"("IntVariableCondition", "Variable": "four", "ActivationValue": 5, "ActivationRule": "LessThan")", true},
        {R"("IntVariableCondition", "ActivationValue": 5, "ActivationRule": "NotEqualsTo")", false},
        {R"("ConditionAsRequirement")", true},
        {R"("CompoundConditionAsRequirement", "MatchType": "Any")", false},
    };
    for (const auto& [json, expected] : cases) {
        // An id derived from the fragment gives each case an asset of its own, so that no case
        // loads the one defined before it.
        const std::string id = Format("case{0}", std::hash<std::string>()(json));
        Assets::Define(id, R"({"$type": "SharedConditionOstrel", "Condition": {"$type": )" + json + "}}");
        EXPECT_EQ(Assets::Load<SharedConditionOstrel>(id)->Condition()->Evaluate(), expected) << json;
    }
}

TEST(Conditions, FormerNamesAreReadButNotWritten) {
    JsonSerializer serializer;
    // All the names here are former ones: operator becomes Op, conditions becomes Conds,
    // activationRule becomes AtcRl, and SimpleCondition becomes ConstantBooleanCondition.
    const auto condition = serializer.Deserialize<Ref<ICondition>>(
        R"({"$type": "CompoundCondition", "operator": 1, "conditions": [{"$type": "SimpleCondition", "activationRule": 1}]})");
    // The closing brace is left off so that more fields can be appended below. The outer AtcRl is
    // written as 0 although the input didn't give it.
    const std::string present =
        R"({"$type":"CompoundCondition","AtcRl":0,"Op":1,"Conds":[{"$type":"ConstantBooleanCondition","AtcRl":1}])";
    EXPECT_EQ(serializer.Serialize(condition), present + "}");

    // A null under a former name must not wipe what the present name has already set.
    const auto unchanged = serializer.Deserialize<Ref<ICondition>>(
        present + R"(,"activationRule":null,"operator":null,"conditions":null})");
    EXPECT_EQ(serializer.Serialize(unchanged), present + "}");
}

TEST(Conditions, VersionsCompareAsNumbers) {
    TestGame game;
    const auto version = Assets::Create<GameVersion>();
    AGame::Instance()->GameVersion(version);
    // Rule 4 must hold for a lower version and fail for an equal one. As text, 1.2.10 would sort
    // before 1.2.3, so the first check below passes only if the parts are compared as numbers.
    const auto isOlder = JsonSerializer().Deserialize<Ref<ICondition>>(
        R"({"$type": "GameVersionCondition", "_ActivationRule": 4, "Version": )" +
        JsonSerializer().Serialize(Version(1, 2, 10, 0)) + "}");
    // The condition already exists when the version changes, so it has to read the game's version
    // at each Evaluate.
    version->Version({1, 2, 3, 0});
    EXPECT_TRUE(isOlder->Evaluate());
    version->Version({1, 2, 10, 0});
    EXPECT_FALSE(isOlder->Evaluate());
}

TEST(OverridableField, TheFirstOverrideThatHoldsWins) {
    const auto field = JsonSerializer().Deserialize<OverridableField<int>>(R"({"default": 1, "overrides": [
        {"Value": 2},
        {"Value": 3, "Condition": {"$type": "ConstantBooleanCondition", "AtcRl": 1}},
        {"Value": 4, "Condition": {"$type": "ConstantBooleanCondition"}},
        {"Value": 5, "Condition": {"$type": "ConstantBooleanCondition"}}]})");
    // 2 has no condition and is passed over, 3 has a rule that turns its constant true into false,
    // and 4 is the first that holds. 5 would hold too, but comes later.
    EXPECT_EQ(field.GetValue(), 4);
    // Counts the entries that have a condition, so 3 of the 4, whether they hold or not.
    EXPECT_EQ(field.GetOverrideCount(), 3);
}

TEST(ConditionEvaluator, AFailingCheckGivesTheDefault) {
    TestWorld world;
    ConditionEvaluator evaluator;
    evaluator.RegisterCondition([]() -> bool { throw InvalidOperationException("broken"); });
    EXPECT_FALSE(evaluator.Evaluate());
    // The exception doesn't leave Evaluate, but the one failing check must leave two errors
    // behind.
    EXPECT_EQ(world.TakeErrors().size(), 2u);
}

class ScoreRequirement : public AIntRequirement {
public:
    static inline int score = 0;
    static inline Event<> onScored;

    void RegisterListeners() override { onScored.Add(Bind<&ARequirement::DispatchStateChanged>(this)); }
    // Removal needs a binding to the same method and the same object as the one that was added.
    void UnregisterListeners() override { onScored.Remove(Bind<&ARequirement::DispatchStateChanged>(this)); }

protected:
    // The comma operator assigns the score first and then returns true, meaning that a value is
    // available.
    bool TryGetValue(int& value) const override { return value = score, true; }
};
REGISTER_TYPE(ScoreRequirement);

TEST(Requirements, ChangesRiseThroughSharedAndCompoundOnes) {
    TestWorld world;
    Assets::Define(
        "five",
        R"({"$type": "SharedRequirementDefinition", "Requirement": {"$type": "ScoreRequirement", "ActivationVal": 5}})");
    // Under Any, only the entry that refers to "five" can make the whole hold: one neighbour is
    // null and the other has no definition.
    Assets::Define("any", R"({"$type": "SharedRequirementDefinition", "Requirement": {
        "$type": "CompoundRequirement", "MatchType": "Any", "Requirements": [
            null, {"$type": "SharedRequirement", "RequirementDefinition": "five"}, {"$type": "SharedRequirement"}]}})");
    const Ref<IRequirement> requirement = Assets::Load<SharedRequirementDefinition>("any")->Requirement();
    std::vector<bool> verdicts;
    // The listener evaluates the outermost requirement, so a verdict is recorded only if the
    // signal has risen through both shared requirements and the compound one.
    requirement->StateChangedSignal()->AddListener([&] { verdicts.push_back(requirement->Evaluate()); });

    requirement->RegisterListeners();
    for (const int score : {4, 5}) {
        ScoreRequirement::score = score;
        ScoreRequirement::onScored.Invoke();
    }
    requirement->UnregisterListeners();
    // After unregistering, this call must add no third verdict.
    ScoreRequirement::onScored.Invoke();

    // Score 4 misses the threshold of 5 and score 5 meets it. Registering adds no verdict of its
    // own.
    EXPECT_EQ(verdicts, (std::vector{false, true}));
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{"Requirement missing!"});
}

} // namespace
} // namespace Qorv
