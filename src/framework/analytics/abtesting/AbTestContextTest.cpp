/*
 * Checks that the record of A/B assignments survives a restart and that the config describes
 * itself. The first test assigns entries in one game, reads the saved text, and loads the record
 * again in a second game.
 */
#include "framework/analytics/abtesting/ABTestContextSO.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

TEST(AbTestContext, EachPastAssignmentIsKeptOnceAndOutlastsTheRun) {
    const ABTestConfigSaveEntry first{"A", ABTestVariant::V1}, second{"A", ABTestVariant::V2};
    {
        TestGame game;
        LoadGlobalData(game);
        const auto record = Assets::Load<AbTestContextVariable>("analytics/ab-test-assigned")->GetValue();
        EXPECT_FALSE(record->HasTestAssigned());
        for (const ABTestConfigSaveEntry& entry : {first, second, first})
            record->SetAssignedAbTest(entry);
        // The record is saved at the end of a frame, so frames must pass before the entry can be
        // read.
        game.RunFrames(2);
        // Variants are saved as numbers: 2 is V1 and 3 is V2. The third assignment files V2 and
        // makes V1 current, so V1 stands in both places.
        EXPECT_EQ(ReadEntry("abTestContext"), R"({"pastTests":[{"testVar":2,"testId":"A"},{"testVar":3,"testId":"A"}],)"
                                              R"("assignedTest":{"testVar":2,"testId":"A"}})");
    }
    TestGame nextRun;
    LoadGlobalData(nextRun);
    const auto record = Assets::Load<AbTestContextVariable>("analytics/ab-test-assigned")->GetValue();
    EXPECT_EQ(record->CurrentlyAssignedTest(), first);

    // Clearing files the current V1 as well, but it is already among the past entries, so there
    // are still two.
    record->SetAssignedAbTest(std::nullopt);
    EXPECT_FALSE(record->HasTestAssigned());
    EXPECT_THAT(record->PastAssignedTests(), testing::ElementsAre(first, second));
}

TEST(AbTestContext, TheConfigSaysWhichTestItIsIn) {
    TestGame game;
    Assets::Define("test/ab", R"({"$type": "AbTestContextConfig", "TestName": "A", "VariantId": "V10",
                                  "VariantDesc": "cheap", "TargetUsers": "new_users"})");
    EXPECT_EQ(Assets::Load<AbTestContextConfig>("test/ab")->ToString(),
              "Is in ab test: A\n Variant: V10 \n Desc: cheap");
    // A config made without data has the default variant NotInTesting.
    EXPECT_EQ(Assets::Create<AbTestContextConfig>()->ToString(), "Not a part of AB test");
}

} // namespace
} // namespace Qorv
