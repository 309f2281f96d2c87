/*
 * Tests the log history and its ring buffer, the system report and the build server messages. The
 * buffer is tested alone, while the console runs as a service built from JSON in a test game and
 * is fed through the ordinary logger. Messages are compared with the exact lines on the standard
 * output.
 */
#include "framework/core/diagnostics/ConsoleLoggingManager.h"
#include "framework/core/diagnostics/SystemInformationService.h"
#include "framework/core/diagnostics/TeamCityServiceMessages.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

#include <thread>

namespace Qorv {
namespace {

using testing::ElementsAre;

TEST(CircularBuffer, GivesWayAtTheOtherEnd) {
    CircularBuffer<int> buffer(3, {1, 2, 3});
    buffer.PushBack(4);
    EXPECT_THAT(buffer.ToArray(), ElementsAre(2, 3, 4));
    // Pushing at the front of the full buffer drops the 4 and then the 3 from the back.
    buffer.PushFront(1);
    buffer.PushFront(0);
    EXPECT_THAT(buffer.ToArray(), ElementsAre(0, 1, 2));
    buffer.PopFront();
    EXPECT_EQ(buffer.Back(), 2);
    EXPECT_THROW(buffer[2], IndexOutOfRangeException);
    buffer.Clear();
    EXPECT_THROW(buffer.PopBack(), InvalidOperationException);
}

TEST(ConsoleLoggingManager, CountsWhatItStillHoldsSinceTheLastClear) {
    TestGame game;
    game.Build(R"({"components": [{"$type": "ConsoleLoggingManager", "MaximumConsoleEntries": 3}]})");
    const auto console = AGame::Service<ConsoleLoggingManager>();
    const auto counts = [&] {
        return std::vector{console->ErrorCount(), console->WarningCount(), console->InfoCount()};
    };
    Logger::Warning("gone soon");
    Logger::Write(LogType::Assert, "first\nsecond");
    std::thread([] { Logger::Info("from afar"); }).join();
    EXPECT_THAT(counts(), ElementsAre(1, 1, 1));
    // The fourth line in a ring of three pushes out the warning, and the assert, an error to the
    // counters, becomes the oldest.
    Logger::Info("more");
    EXPECT_THAT(counts(), ElementsAre(1, 0, 2));
    EXPECT_EQ(console->AllEntries().front().MessagePreview(), "first");

    console->Clear();
    // The ring now holds "from afar", "more" and "after", but only the last came after the
    // clearing.
    Logger::Error("after");
    EXPECT_THAT(counts(), ElementsAre(1, 0, 0));
    EXPECT_EQ(console->AllEntries().front().Message, "from afar");
    game.TakeErrors();
}

TEST(SystemInformationService, KeepsPrivateRowsBackAndSurvivesAFailingOne) {
    using namespace SystemInformationService;
    TestWorld world;
    const Report report = CreateReport(false);
    EXPECT_FALSE(report.at("System").contains("Device Name"));
    // The same title is private in one category and public in another, since the flag belongs to
    // the entry.
    EXPECT_TRUE(report.at("Graphics - Device").contains("Device Name"));
    EXPECT_TRUE(CreateReport(true).at("System").contains("Device Name"));
    EXPECT_EQ(report.at("Display").at("Orientation"), InfoValue("Portrait"));
    EXPECT_EQ(InfoEntry("DPI", []() -> InfoValue { throw IOException(); }).Value(), InfoValue("Error (IOException)"));
}

TEST(TeamCityServiceMessages, EscapeTheirValues) {
    using namespace TeamCityServiceMessages;
    testing::internal::CaptureStdout();
    MessageLog("a'b", ServiceMessageLogType::Warning);
    // Both characters get a bar of their own, so two become four.
    BeginMessageBlock("|]");
    MessageSetParameter("A", "[1", ParameterType::EnvironmentVariable);
    EXPECT_EQ(testing::internal::GetCapturedStdout(), "##teamcity[message text='a|'b' status='WARNING']\n"
                                                      "##teamcity[blockOpened name='|||]']\n"
                                                      "##teamcity[setParameter name='env.A' value='|[1']\n");
}

} // namespace
} // namespace Qorv
