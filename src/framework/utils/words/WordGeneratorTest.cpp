/*
 * Checks the generator through assets defined as JSON, plus the one for player names. Most cases
 * use sets that deal their syllables in rounds, so the expected words hold for whatever order the
 * shuffle gives.
 */
#include "framework/utils/words/WordGenerator.h"

#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::MatchesRegex;

// Without a change of case.
Ref<WordGenerator> GeneratorOf(const std::string& id, const std::string& rule) {
    // The one empty modifier keeps its defaults, Default at weight 1, and so stops the thresholds
    // from filling the list.
    Assets::Define(id, R"({"$type": "WordGenerator", "Modifiers": [{}], "GeneratorRules": [)" + rule + "]}");
    return Assets::Load<WordGenerator>(id);
}

std::string Always(const std::string& syllables) {
    return R"({"ChanceToUse": 1, "GenerationSet": {"$type": "SyllableSet", "MinimizeRepetition": true, "Syllables": [)" +
           syllables + "]}}";
}

TEST(WordGenerator, ProposesTidyPlayerNamesThatRepeatFromASeed) {
    TestWorld world;
    const auto generator = Assets::Load<WordGenerator>("names/player");
    std::set<std::string> names;
    for (int seed = 1; seed <= 100; ++seed) {
        const std::string name = *generator->GenerateRandomWord(seed);
        // A letter followed by 3 to 19 letters, digits or underscores, so 4 to 20 characters in
        // all.
        EXPECT_THAT(name, MatchesRegex("[A-Za-z][A-Za-z0-9_]{3,19}"));
        EXPECT_EQ(generator->GenerateRandomWord(seed), name);
        names.insert(name);
    }
    EXPECT_GT(names.size(), 90u);
    EXPECT_EQ(generator->GenerateRandomWord(nullptr), std::nullopt);
}

TEST(WordGenerator, RedrawsClashingTokensButNotForEver) {
    TestWorld world;
    // After "Korran", "rra" is contained in it, "Nu" touches with "n" and "anx" with "an", which
    // leaves "ro". Dealing in rounds reaches it within four draws, fewer than the six allowed.
    // "ol" then touches "ro" with "o", but its set has nothing else, so it is kept after five
    // redraws.
    const auto picky = GeneratorOf(
        "picky", R"({"PreventSimilarTokens": true, "PreventTokensTouchingWithSameLetter": true, "Units": [)" +
                     Always(R"("Korran")") + "," + Always(R"("rra", "Nu", "anx", "ro")") + "," + Always(R"("ol")") +
                     "]}");
    for (int seed = 1; seed <= 8; ++seed)
        EXPECT_EQ(picky->GenerateRandomWord(seed), "Korranrool");
}

TEST(WordGenerator, SeparatesOnlyCapitalsAndDigitsAndDealsInRounds) {
    TestWorld world;
    const auto spaced = GeneratorOf(
        "spaced",
        R"({"ChanceSeparateWithSymbols": 1, "SpecialSymbols": ["_"], "Units": [)" + Always(R"("A", "B", "C")") + "," +
            Always(R"("b")") + "," + Always(R"("É")") +
            R"(, {"ChanceToUse": 1, "GenerationSet": {"$type": "RandomNumberSet", "MinDigits": 3, "FromTo": [7.2, 7.2]}}]})");
    std::string initials;
    for (int seed = 1; seed <= 4; ++seed) {
        const std::string word = *spaced->GenerateRandomWord(seed);
        // The lower-case "b" gets no symbol, while "É" and the digits do. The number 7 is padded
        // to three digits.
        EXPECT_EQ(word.substr(1), "b_É_007");
        initials += word.front();
    }
    // The set keeps its place between words, so three words use up the three syllables and the
    // fourth begins the round again.
    EXPECT_EQ(std::set(initials.begin(), initials.end()).size(), 3u);
    EXPECT_EQ(initials.front(), initials.back());
}

TEST(WordGenerator, ThresholdsStandInForMissingModifiers) {
    TestWorld world;
    Assets::Define("quiet",
                   R"({"$type": "WordGenerator", "ChanceThresholdForAllUpper": 0, "ChanceThresholdForAllLower": 0,
        "ChanceThresholdForFirstLower": 1, "GeneratorRules": [{"Units": [)" +
                       Always(R"("ÉLAN")") + "]}]}");
    // The weights come to 0 for Default, AllUpper and AllLower and 1 for FirstLower, so the result
    // is certain without a seed.
    EXPECT_EQ(Assets::Load<WordGenerator>("quiet")->GenerateRandomWord(), "éLAN");
}

} // namespace
} // namespace Qorv
