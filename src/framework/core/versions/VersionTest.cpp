/*
 * Checks the text and number forms of a version, its ordering, and the label that shows it.
 * Expected values are written out in full, so a change of padding, clamping or packing shows up
 * here.
 */
#include "framework/core/versions/Version.h"

#include "engine/text/Text.h"
#include "framework/core/versions/GameVersion.h"
#include "testing/TestGame.h"

using namespace Qorv;

TEST(Version, WritesTextsAndCodes) {
    // The default format pads only the third part. A depth of 9 stops at four parts, and 0 leaves
    // just the prefix.
    const std::tuple<Version, VersionFormat, const char*> texts[] = {
        {{1, 2, 3, 4}, {}, "1.2.003"},
        {{12, 5, 7, 0}, {4, "v.", "0223"}, "v.12.05.07.000"},
        {{1, 2, 30, 400}, {9, "", "0004"}, "1.2.30.0400"},
        {{1, 2, 3, 4}, {2, "", ""}, "1.2"},
        {{1, 2, 3, 4}, {0, "v", ""}, "v"}};
    for (const auto& [version, format, expected] : texts)
        EXPECT_EQ(version.GetString(format), expected);

    // In the last case 5 and -1 clamp to 3 and 0: (1 * 1 + 2) * 1000 + 3 = 3003. Build 9 never
    // appears.
    for (const auto [patchDigits, minorDigits, code] :
         {std::array{3, 3, 1002003}, {2, 1, 1203}, {0, 0, 6}, {5, -1, 3003}})
        EXPECT_EQ(Version(1, 2, 3, 9).GetCode(patchDigits, minorDigits), code);
}

TEST(Version, ReadsTextsAndCodes) {
    EXPECT_EQ(Version::FromBaseString("1. 2"), Version(1, 2, 0, 0));
    EXPECT_EQ(Version::FromBaseString("1.2.3.4.x"), Version(1, 2, 3, 4));
    EXPECT_EQ(Version::FromCode(12'034'056'0078), Version(12, 34, 56, 78));
    // An empty piece between dots throws; only missing trailing parts become 0.
    EXPECT_THROW(Version::FromBaseString("1..3"), FormatException);
    EXPECT_THROW(Version::FromBaseString("3000000000"), OverflowException);
}

TEST(Version, ComparesAsNumbersDownToTheNamedPart) {
    EXPECT_GT(Version(1, 10, 0, 0), Version(1, 9, 9, 9));
    EXPECT_EQ(Version(1, 2, 9, 9).CompareTo(Version(1, 2, 0, 0), Version::Category::Minor), 0);
}

TEST(GameVersionDisplay, ShowsTheRunningGamesVersion) {
    TestGame game;
    // Patch is left out and stays 0, shown as 00.
    Assets::Define("test/version", R"({"$type": "GameVersion", "Version": {"Major": 1, "Minor": 2, "Build": 4}})");
    AGame::Instance()->GameVersion(Assets::Load<GameVersion>("test/version"));
    const auto label = game.Build(R"({"rect": {}, "components": [{"$type": "GameVersionDisplay"}]})");
    game.RunFrames();
    EXPECT_EQ(label->GetComponent<Text>()->Content(), "v.1.02.00.004");
}
