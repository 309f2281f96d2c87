#include "engine/device/CrashReport.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(CrashReport, ACrashPrintsTheLatestKeysAndStillEndsTheProcess) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto crash = [] {
        CrashReport::Install();
        CrashReport::SetKey("Window", "Settings");
        CrashReport::SetKey("Window", "Shop");
        std::abort();
    };
    EXPECT_DEATH(crash(), "Window: Shop\n");
}

} // namespace
} // namespace Engine
