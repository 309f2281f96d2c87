/*
 * Collects log lines through a subscription to check how values become messages, then checks the
 * chain of causes and the fitting of headers.
 */
#include "framework/utils/logging/Debug.h"

using namespace Engine;
using namespace Qorv;

namespace {

struct Wallet : Object {};

} // namespace

TEST(Debug, WritesAnyValueAndNeverBuildsASwitchedOffMessage) {
    std::vector<std::string> lines;
    const LogSubscription subscription([&](const LogEntry& entry) { lines.push_back(entry.message); });
    const Ref<Object> wallet = New<Wallet>();

    // A message without values is not treated as a format, so its braces stay.
    Debug::LogWarning("{0} {1}");
    Debug::LogWarning(1.5);
    DebugLite::LogWarning(Ref<Object>());
    Debug::LogWarningFormat(wallet, "{0}has {1:0.0}", Log::I(wallet), 2);
    // Fails if the lambda runs at all; VERBOSE is 0 unless the build defines it otherwise.
    Debug::Log([] {
        ADD_FAILURE();
        return "verbose";
    });

    EXPECT_THAT(lines, testing::ElementsAre("{0} {1}", "1.5", "Null", "[Wallet] has 2.0"));
}

TEST(Debug, FollowsAnErrorToItsFirstCause) {
    const auto cause = std::make_exception_ptr(std::runtime_error("cause"));
    const auto outer = std::make_exception_ptr(IOException("outer", cause));
    EXPECT_THAT(ExceptionExtensions::InnerExceptionsAndSelf(outer), testing::ElementsAre(outer, cause));
}

TEST(Log, FitsAHeaderToAConstantLength) {
    // The brackets take 2 of the 10, which leaves 8: "Wallet" gets two blanks, "SavingManager"
    // keeps seven letters and a "+".
    EXPECT_EQ(Log::I("Wallet", 10), "[Wallet  ] ");
    EXPECT_EQ(Log::I("SavingManager", 10), "[SavingM+] ");
    EXPECT_THROW(Log::I("Wallet", 2), ArgumentOutOfRangeException);
}
