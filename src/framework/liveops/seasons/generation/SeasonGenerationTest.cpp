/*
 * Checks which seasons the presets propose at a given time, which definition nested resolvers pick
 * for an index, and when two identifiers stand for one season. The fixture loads the definitions
 * a, b and c before each test. Presets and resolvers are then read from JSON, so the saved field
 * names are exercised as well.
 */
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/liveops/seasons/SeasonDefinition.h"
#include "framework/liveops/seasons/generation/IndexDefinitionResolvers.h"
#include "framework/liveops/seasons/generation/SeasonPresets.h"
#include "testing/TestGame.h"
#include "testing/TestGlobalData.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

struct SeasonGeneration : testing::Test {
    SeasonGeneration() {
        // The loop variable is a std::string because two plain literals can't be joined with +.
        for (const std::string id : {"a", "b", "c"})
            Assets::Define("test/themes/" + id, R"({"$type": "SeasonDefinition", "UniqueID": ")" + id + "\"}");
        Assets::Define("test/seasons", R"({"$type": "SeasonDefinitionTranslator",
            "Definitions": ["test/themes/a", "test/themes/b", "test/themes/c"]})");
        // Loading comes last, since it needs the assets defined above.
        LoadGlobalData(game, {"test/seasons"});
    }

    template <class T> static Ref<T> Read(const std::string& json) {
        return JsonNetDataStorageUtils::GetJsonSerializer().Deserialize<Ref<T>>(json);
    }
    // The extra settings go in right after the duration, so they must begin with a comma.
    static Ref<IIndexedSeasonPreset> Weekly(const std::string& more = "") {
        return Read<IIndexedSeasonPreset>(R"({"$type": "PeriodicSeasonPreset", "id": "w", "Start": "2024-01-01",
            "Duration": "7.00:00:00")" + more +
                                          "}");
    }

    // Each prototype as its identifier and the day of January 2024 on which it starts.
    static std::string Proposals(const ISeasonPreset& preset, double day, double daysAhead = 0) {
        // Day 1 is midnight on 1 January, so 0.5 is noon on 31 December and 10.5 is noon on the
        // 10th.
        const DateTime now = DateTime(2024, 1, 1, 0, 0, 0, DateTimeKind::Utc).AddDays(day - 1);
        std::string text;
        for (const SeasonPrototype& prototype : preset.GeneratePrototypes({now, TimeSpan::FromDays(daysAhead)}))
            text += Format("[{0} {1}]", prototype.ID, prototype.StartDate.Day());
        return text;
    }

    TestGame game;
};

TEST_F(SeasonGeneration, APeriodicPresetProposesTheRunningCycleAndTheNextOnceThatIsNear) {
    // Cycle 2 starts on the 15th: at day 10.5 that is 4.5 days off and too far, at day 11 exactly
    // four and near enough. A cooldown of two days makes the period nine days, so on day 8 cycle 0
    // is over and only cycle 1, from the 10th, is proposed. With End on the 15th, day 14 still
    // proposes the cycle that starts then, but day 15 proposes nothing.
    const std::tuple<std::string, double, std::string> cases[] = {{"", 0.5, ""},
                                                                  {"", 1, "[w:0 1]"},
                                                                  {"", 10.5, "[w:1 8]"},
                                                                  {"", 11, "[w:1 8][w:2 15]"},
                                                                  {R"(, "Cooldown": "2.00:00:00")", 8, "[w:1 10]"},
                                                                  {R"(, "IdxOffset": 10)", 2, "[w:10 1]"},
                                                                  {R"(, "End": "2024-01-15")", 14, "[w:1 8][w:2 15]"},
                                                                  {R"(, "End": "2024-01-15")", 15, ""}};
    for (const auto& [settings, day, expected] : cases)
        EXPECT_EQ(Proposals(*Weekly(settings), day), expected) << settings << " on day " << day;
}

TEST_F(SeasonGeneration, APeriodicPresetGivesAnyCycleWithinItsDates) {
    SeasonPrototype prototype;
    const auto preset = Weekly(R"(, "IdxOffset": 10, "End": "2024-01-15")");
    // The offset makes 10 the first index, so 9 lies before Start, and 12 would start on the 15th,
    // which is End itself.
    EXPECT_FALSE(preset->TryGeneratePrototype(9, prototype));
    EXPECT_FALSE(preset->TryGeneratePrototype(12, prototype));
    // Two billion weeks are some 38 million years, so an index this large has to be refused rather
    // than overflow the date.
    EXPECT_FALSE(Weekly()->TryGeneratePrototype(2'000'000'000, prototype));
    ASSERT_TRUE(preset->TryGeneratePrototype(11, prototype));
    EXPECT_EQ(prototype.ID->ToString(), "w:11");
    EXPECT_EQ(prototype.StartDate, DateTime(2024, 1, 8));
}

TEST_F(SeasonGeneration, AUniquePresetProposesItsSeasonFromFourDaysAheadUntilItsEnd) {
    const auto preset = Read<ISeasonPreset>(
        R"({"$type": "UniqueSeasonPreset", "id": "u", "Start": "2024-01-10T00:00:00Z", "Duration": "2.00:00:00"})");
    // The start is five days off, one more than the four days of lookahead; the extra day in the
    // next check closes the gap. The season ends at day 12, and that moment no longer counts.
    EXPECT_EQ(Proposals(*preset, 5), "");
    EXPECT_EQ(Proposals(*preset, 5, 1), "[u 10]");
    EXPECT_EQ(Proposals(*preset, 11.9), "[u 10]");
    EXPECT_EQ(Proposals(*preset, 12), "");
}

TEST_F(SeasonGeneration, TheFirstResolverWithARealDefinitionDecides) {
    // Index 1 skips the record without a definition and takes c. Index 2 finds only "gone" there
    // and falls through to the sequence, which also gives c. Indexes -1 and 3 both land on the
    // sequence's fourth entry, "gone", and so get nothing.
    const auto resolver = Read<AIndexDefinitionResolver>(R"({"$type": "IndexMultiDefinitionResolver", "resolvers": [
        {"resolver": null},
        {"resolver": {"$type": "SequenceDefinitionResolver"}},
        {"resolver": {"$type": "SpecificDefinitionResolver",
                      "definitions": [{"index": 1}, {"index": 1, "def": "c"}, {"index": 2, "def": "gone"}]}},
        {"resolver": {"$type": "SequenceDefinitionResolver", "definitions": ["a", "b", "c", "gone"]}}]})");
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    std::string picks;
    Ref<SeasonDefinition> definition;
    for (int index = -2; index <= 5; ++index)
        picks += resolver->TryGetDefinition(index, definition) ? definition->UniqueID() : "-";
    EXPECT_EQ(picks, "c-acc-ab");
}

TEST_F(SeasonGeneration, IdentifiersAreTheSameOnlyInClassNameAndIndex) {
    const Ref<SeasonIdentifier> ids[] = {
        New<SeasonIdentifier>("x"), New<IndexedSeasonIdentifier>("x", 0), New<IndexedSeasonIdentifier>("x", -1),
        New<SeasonIdentifier>(" "), New<IndexedSeasonIdentifier>("x", 0), New<SeasonIdentifier>("x")};
    SeasonMap map;
    // Six identifiers leave four seasons, as the second "x" and the second "x" with index 0
    // refresh those already there. The negative index and the blank name stay in the map but come
    // out as Invalid.
    for (const Ref<SeasonIdentifier>& id : ids)
        map.AddOrRefresh({id, {}, {}}, Assets::Load<SeasonDefinition>("test/themes/a"));
    std::string text;
    for (const Ref<SeasonInstance>& season : map.Seasons())
        text += season->Validate() ? season->TimerID() + " " : ToString(season->CurrentState()) + " ";
    EXPECT_EQ(text, "SeasonEvent_x SeasonEvent_x:0 Invalid Invalid ");
}

} // namespace
} // namespace Qorv
