/*
 * Runs Write, Batch and CleanUp on real files in the data folder and checks the contents as well
 * as the number of entries, since a forgotten draft or mark shows only in the count. The counts
 * need a data folder that is empty when a test starts.
 */
#include "engine/device/Files.h"

#include "engine/base/Exceptions.h"
#include "engine/device/Folders.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

auto CountEntries(const std::filesystem::path& folder) {
    return std::distance(std::filesystem::directory_iterator(folder), {});
}

TEST(Files, WritingReplacesTheWholeFileAndLeavesNothingBeside) {
    const auto file = Folders::Data() / "Saves" / "wallet";
    Files::Write(file, std::string(100'000, 'x'));
    EXPECT_EQ(Files::ReadBytes(file).size(), 100'000u);

    Files::Write(file, "\xEF\xBB\xBFshort");
    EXPECT_EQ(Files::ReadText(file), "short");
    EXPECT_EQ(CountEntries(file.parent_path()), 1);
}

TEST(Files, ABatchIsPutInPlaceAtItsEnd) {
    const auto price = Folders::Data() / "price", goods = Folders::Data() / "goods";
    Files::Write(price, "unpaid");
    {
        const Files::Batch batch;
        Files::Write(price, "promised");
        {
            // This one isn't the thread's current batch, so its end moves nothing: "paid" lands in
            // the draft of the outer batch.
            const Files::Batch inner;
            Files::Write(price, "paid");
        }
        Files::Write(goods, "a cart");
        EXPECT_EQ(Files::ReadBytes(price), "unpaid");
    }
    EXPECT_EQ(Files::ReadBytes(price) + Files::ReadBytes(goods), "paida cart");
    EXPECT_EQ(CountEntries(Folders::Data()), 2);
}

TEST(Files, ABatchThatWasCutShortIsCompletedAlsoAfterTheClockWasSetBack) {
    // Above the highest process ID that Linux gives out, so CleanUp takes the writer for dead.
    constexpr const char* DeadWriter = "999999999-0";
    const auto price = Folders::Data() / "price", goods = Folders::Data() / "goods";
    // The state after a death between two renames: price is in place already, goods still has its
    // draft.
    Files::Write(price, "new");
    Files::Write(goods, "old");
    // Newer than the draft but ahead of the clock, so it must not count as written since.
    std::filesystem::last_write_time(goods, std::filesystem::file_time_type::clock::now() + std::chrono::hours(1));
    Files::Write(goods.string() + "." + DeadWriter + ".tmp", "new");
    Files::Write(Folders::Data() / (std::string(DeadWriter) + ".batch"), "");

    Files::CleanUp(price);
    EXPECT_EQ(Files::ReadBytes(price) + Files::ReadBytes(goods), "newnew");
    EXPECT_EQ(CountEntries(Folders::Data()), 2);
}

TEST(Files, FailuresThrowAndLeaveNoDraft) {
    const auto folder = Folders::Data() / "taken";
    Files::Write(folder / "inside", "");

    EXPECT_THROW(Files::ReadText(folder / "missing"), FileNotFoundException);
    EXPECT_THROW(Files::ReadText(folder), IOException);
    // A file can't be renamed over a folder, so this fails only after the draft was written.
    EXPECT_THROW(Files::Write(folder, "text"), IOException);
    EXPECT_EQ(CountEntries(Folders::Data()), 1);
}

} // namespace
} // namespace Engine
