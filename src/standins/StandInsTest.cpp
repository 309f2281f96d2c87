#include "standins/StandIns.h"

#include "engine/app/Application.h"
#include "engine/device/Files.h"
#include "standins/Journal.h"
#include "standins/network/NetworkStandIn.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace StandIns {
namespace {

using testing::HasSubstr;

// GoogleTest makes a new fixture for each test, so each has its own two components. The network
// also lends itself as the owner of the routines that WhenDue starts.
class StandInsTest : public testing::Test, protected TestGame {
protected:
    WebResponse Fetch(WebRequest request) { return Finish(Web::Send(std::move(request))); }

    const Ref<NetworkStandIn> network = Add<NetworkStandIn>();
    const Ref<JournalWriter> writer = Add<JournalWriter>();
};

TEST_F(StandInsTest, TheModeThatHoldsWhenAnAnswerIsDueDecides) {
    // Answers are timed by the unscaled clock, so they must come even while the game's time stands
    // still.
    Time::Scale(0);
    // The call is made under "ok", but no answer comes before a later frame. By then "fail:1"
    // holds, and this call uses up its only failure.
    const Task<Outcome> first = WhenDue(*network, Service::Store);
    Set("store=fail:1");
    EXPECT_FALSE(first.IsDone());
    EXPECT_EQ(Finish(first), Outcome::Failure);
    EXPECT_EQ(Finish(WhenDue(*network, Service::Store)), Outcome::Success);

    Set("store=slow:0.5");
    const Task<Outcome> held = WhenDue(*network, Service::Store);
    RunSeconds(0.4);
    // At 0.4 of 0.5 seconds the answer isn't due yet. Silence then holds it well past that time,
    // and "ok" releases it, since the delay is gone.
    Set("store=silent");
    RunSeconds(1);
    EXPECT_FALSE(held.IsDone());
    Set("store=ok");
    EXPECT_EQ(Finish(held), Outcome::Success);

    // In turn: no "=", an unknown service, no number, something after the number, and a count that
    // isn't positive.
    for (const char* wrong : {"store", "shop=ok", "store=slow", "store=slow:2s", "store=fail:0"})
        EXPECT_THROW(Set(wrong), FormatException) << wrong;
}

TEST_F(StandInsTest, RequestsReachNothingButTheServedFolder) {
    // A query doesn't matter to the file that is found, and no path may climb out of the folder,
    // encoded or not. In the last two the host isn't a test one: what precedes the "@" is user
    // info, and the other has ".test" only in its path.
    const std::pair<std::string, WebResult> cases[] = {
        {"https://any.test/notice.png?size=2", WebResult::Success},
        {"https://any.test/missing.png", WebResult::ProtocolError},
        {"https://any.test/../../version.json", WebResult::ProtocolError},
        {"https://any.test/%2e%2e%2f%2e%2e%2fversion.json", WebResult::ProtocolError},
        {"https://any.test//etc/passwd", WebResult::ProtocolError},
        {"https://any.test@example.org/notice.png", WebResult::ConnectionError},
        {"https://localhost.example.org/.test", WebResult::ConnectionError},
    };
    for (const auto& [url, result] : cases) {
        const WebResponse response = Fetch({.url = url});
        EXPECT_EQ(response.result, result) << url;
        if (response.IsSuccess()) EXPECT_THAT(response.body, testing::StartsWith("\x89PNG"));
        if (result == WebResult::ConnectionError) EXPECT_THAT(response.error, HasSubstr("leave this machine"));
    }
}

TEST_F(StandInsTest, ARequestToASilentNetworkTimesOut) {
    // Nothing will answer, so only the request's own limit of one second can end it.
    Set("network=silent");
    EXPECT_THAT(Fetch({.url = "https://any.test", .timeoutSeconds = 1}).error, HasSubstr("Timeout"));
}

TEST_F(StandInsTest, APostIsWrittenAtThePauseWithoutItsAddressAndFiles) {
    // The same word stands in the address and in the attached file, so one check covers both.
    Fetch({.url = "https://chat.test/secret", .method = "POST", .form = {{"text", "Hi"}, {"log", "secret", "a.txt"}}});
    Application::NotifyPause(true);
    EXPECT_THAT(Files::ReadText(Folder() / "journal.jsonl"), AllOf(HasSubstr("Hi"), Not(HasSubstr("secret"))));
}

TEST_F(StandInsTest, TheJournalKeepsTwoFilesAndWarnsOnceWhenItCannotWrite) {
    for (int count = 1; count <= 5; ++count) {
        // An entry takes a little over half a full file, so two fill one. After five, 1 and 2 are
        // gone with the oldest file, and 3, 4 and 5 are left.
        Record("test", std::to_string(count), std::string(JournalWriter::FullFileSize / 2, 'x'));
        Application::NotifyPause(true);
    }
    const std::vector<JsonValue> lines = Journal("test");
    ASSERT_EQ(lines.size(), 3u);
    EXPECT_EQ(lines.front()["call"].AsString(), "3");

    std::filesystem::remove_all(Folder());
    // With a file where the folder should be, no journal can be opened in it. Two entries are
    // lost, but only the first may warn.
    Files::Write(Folder(), "a file in the folder's place");
    Record("test", "lost");
    Record("test", "lost too");
    EXPECT_EQ(TakeWarnings().size(), 1u);
}

} // namespace
} // namespace StandIns
