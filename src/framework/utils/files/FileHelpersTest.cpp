/*
 * Exercises files, paths, sizes and queries against expected results. The first test takes one
 * path through its states in order: missing, written in several encodings, locked, and finally
 * removed with its folder. The company-name switch is global, so the test that turns it on also
 * turns it off again.
 */
#include "engine/device/Folders.h"
#include "framework/utils/files/FileHelper.h"
#include "framework/utils/files/StandardPaths.h"
#include "framework/utils/files/UriUtils.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

#include <sys/file.h>

namespace Qorv {
namespace {

using namespace std::string_view_literals;
using testing::ElementsAre;
using testing::Pair;

TEST(FileHelper, ReadsEveryUnicodeFormAndSeesLocks) {
    TestWorld world;
    const auto path = StandardPaths::SaveDataDirectory() / "new/note.txt";
    std::string text = "old";
    EXPECT_TRUE(!FileHelper::LoadData(path, text) && text.empty());
    EXPECT_TRUE(FileHelper::IsFileLocked(path));
    EXPECT_THAT(world.TakeErrors(), ElementsAre(testing::StartsWith("File not found!")));

    // Each entry is the euro sign, U+20AC: plain, with a UTF-8 mark, in UTF-16 of both byte orders
    // and in UTF-32. The last starts with the same FF FE as UTF-16, so the longer mark has to be
    // tried first. The sv suffix keeps the zero bytes, at which a C string would end.
    for (const auto bytes :
         {"€"sv, "\xEF\xBB\xBF€"sv, "\xFF\xFE\xAC\x20"sv, "\xFE\xFF\x20\xAC"sv, "\xFF\xFE\0\0\xAC\x20\0\0"sv}) {
        FileHelper::SaveData(path, bytes);
        EXPECT_TRUE(FileHelper::LoadData(path, text));
        EXPECT_EQ(text, "€");
    }

    EXPECT_FALSE(FileHelper::IsFileLocked(path));
    std::FILE* held = std::fopen(path.c_str(), "r");
    // A shared lock on another open handle is enough to deny exclusive use. Closing the file gives
    // it up.
    flock(fileno(held), LOCK_SH);
    EXPECT_TRUE(FileHelper::IsFileLocked(path));
    std::fclose(held);
    std::filesystem::remove_all(path.parent_path());
}

TEST(FileHelper, NamesSizesAndPaths) {
    // 1,288,490,189 divided by 1024 in whole steps gives 1,258,291 and then 1228, and 1228 / 1024
    // is 1.199. INT64_MIN has no positive counterpart, so its sign cannot simply be dropped.
    for (const auto& [bytes, text] : {std::pair<std::int64_t, const char*>{1023, "1023 B"},
                                      {1536, "1.5 KB"},
                                      {1 << 20, "1 MB"},
                                      {1'288'490'189, "1.199 GB"},
                                      {INT64_MIN, "-8 EB"}})
        EXPECT_EQ(FileUtils::GetReadableBytesSize(bytes), text);

    EXPECT_TRUE(FileHelper::ArePathsEqual("a/../Save", "save"));
    EXPECT_EQ(PathUtility::GetProjectRelativePath(PathUtility::GetAbsolutePath("assets/a.json")), "assets/a.json");
    // Starts with the same letters as the asset folder, yet is a different folder.
    EXPECT_EQ(PathUtility::GetProjectRelativePath(PathUtility::GetAbsolutePath("assets-old/a.json")), "");

    StandardPaths::IncludeCompanyName(true);
    const auto saves = StandardPaths::DirectoriesOn(PlatformKind::Windows).saveData;
    StandardPaths::IncludeCompanyName(false);
    EXPECT_THAT(saves.string(), testing::EndsWith(Format("My Games/{0}/{1}/Saves", Application::CompanyName(),
                                                         Application::ProductName())));
}

TEST(UriUtils, ReadsAndWritesQueries) {
    EXPECT_THAT(UriUtils::DecodeParameters("page?x=1&y=&=z&w&x=a=b&x=%20"),
                ElementsAre(Pair("x", "1"), Pair("y", ""), Pair("x2", "a=b"), Pair("x3", "%20")));
    EXPECT_EQ(UriUtils::Encode(UriUtils::DecodeParameters("name=a b&to=é/%"), "app"), "app?name=a%20b&to=%C3%A9/%25");
    EXPECT_EQ(UriUtils::Encode({}), "");
    EXPECT_THAT(UriUtils::DecodeAndUnescape("good=a%20b+%c3%A9%2520&bad=%zz%-1%4x%4"),
                ElementsAre(Pair("good", "a b+é%20"), Pair("bad", "%zz%-1%4x%4")));
}

// Trying a2, a3 and so on afresh for each repeat would take about 200 million lookups here.
TEST(UriUtils, ALongLinkThatRepeatsAKeyIsReadAtOnce) {
    std::string link = "act=shop";
    for (int index = 0; index < 20'000; ++index)
        link += "&a=";
    const auto start = std::chrono::steady_clock::now();
    EXPECT_TRUE(UriUtils::DecodeParameters(link).contains("a20000"));
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5)); // Not a minute.
}

} // namespace
} // namespace Qorv
