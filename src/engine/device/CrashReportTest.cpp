#include "engine/device/CrashReport.h"

#include "engine/device/Files.h"
#include "engine/device/Folders.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(CrashReport, ACrashLeavesTheLatestKeysAndStillEndsTheProcess) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // The process that dies runs this test anew, and would have a data folder of its own.
    setenv("CRASH_TEST_FOLDER", Folders::Data().c_str(), false);
    const auto crash = [] {
        Folders::Data(getenv("CRASH_TEST_FOLDER"));
        CrashReport::Install();
        CrashReport::SetKey("Window", "Settings");
        CrashReport::SetKey("Window", "Shop");
        std::abort();
    };
    EXPECT_DEATH(crash(), "Window: Shop\n");
    EXPECT_TRUE(Files::ReadBytes(Folders::Data() / "crash.txt").ends_with("Window: Shop\n"));
}

} // namespace
} // namespace Engine
