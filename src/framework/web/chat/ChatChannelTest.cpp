/*
 * Checks the JSON a chat message turns into and the form a webhook channel posts. Message cases go
 * straight through the serializer. Channel cases run inside a test game, where a handler for hosts
 * ending in ".test" records the request and sends back a prepared answer. Both sit in the fixture,
 * so a test sets the answer before it sends and reads the request afterwards.
 */
#include "engine/device/Device.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/web/chat/DiscordWebhookChannel.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using ChatMessage::Message;
using ChatMessage::TextFile;
using testing::ElementsAre;
using testing::EndsWith;
using testing::FieldsAre;
using testing::StartsWith;

TEST(ChatMessage, WhatIsEmptyIsLeftOut) {
    Message silent{.Content_ = "Hi"};
    EXPECT_EQ(silent.Flags(), 0);
    // The flag is kept as text, which is why the JSON below has "4096" in quotes.
    silent.SetSilent();
    EXPECT_EQ(silent.Flags(), 4096);
    const auto card = [](ChatMessage::Embed embed) { return Message{.Embed_ = {embed}}; };

    // Whole texts are compared, so the order of the keys counts as well. Field "a" has an empty
    // value and keeps its key, while "b" has none and loses it.
    const std::pair<Message, const char*> cases[] = {
        {silent, R"({"content":"Hi","flags":"4096"})"},
        {card({.Title_ = "T"}), R"({"embeds":[{"title":"T"}]})"},
        {card({.EmbedAuthor_ = {.IconUrl_ = "i"}}), R"({"embeds":[{"author":{"icon_url":"i"}}]})"},
        {card({.Thumbnail_ = {"t"}, .Footer_ = {"f"}}),
         R"({"embeds":[{"thumbnail":{"url":"t"},"footer":{"text":"f"}}]})"},
        {card({.Fields_ = {{"a", ""}, {"b", std::nullopt, true}}}),
         R"({"embeds":[{"fields":[{"name":"a","value":""},{"name":"b","inline":true}]}]})"}};
    for (const auto& [message, json] : cases)
        EXPECT_EQ(JsonSerializer().Serialize(message), json);
}

// Takes the response by value, so the coroutine holds its own copy and a later change of the
// fixture's answer cannot reach it.
Task<WebResponse> Reply(WebResponse response) {
    co_return response;
}

class ChatChannel : public testing::Test {
protected:
    ChatChannel() {
        Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
        Web::Serve(".test", [this](WebRequest request) {
            received = std::move(request);
            return Reply(answer);
        });
    }
    // The handler has captured this fixture, so it must go before the fixture does.
    ~ChatChannel() override { Web::Serve(".test", nullptr); }

    TestGame game;
    Ref<DiscordWebhookChannel> channel = Assets::Load<DiscordWebhookChannel>("chat/purchase-logs");
    WebRequest received;
    WebResponse answer{.result = WebResult::Success, .body = "thanks"};
};

TEST_F(ChatChannel, PostsTheMessageWithTheFilesThatAreComplete) {
    const auto result = New<DiscordWebhookChannel::WebRequestResult>();
    // Two of the four are incomplete: index 0 has no name and index 2 no data.
    const std::vector<TextFile> files{
        {"", "lost"}, {"a.txt", "log"}, {"b.txt", ""}, {"c.xml", "<c/>", TextFile::ContentType::xml}};
    AGame::Instance()->StartRoutine(channel->Send({.Content_ = "Hi"}, files, result));
    ASSERT_TRUE(game.RunUntil([&] { return result->Result == WebResult::Success; }));

    EXPECT_EQ(result->Response, "thanks");
    EXPECT_EQ(received.method, "POST");
    EXPECT_THAT(received.form, ElementsAre(FieldsAre("payload_json", R"({"content":"Hi"})", "", "application/json"),
                                           FieldsAre("a.txt", "log", "a.txt", "text/plain"),
                                           FieldsAre("c.xml", "<c/>", "c.xml", "text/xml")));
    // The index counts the list as it was passed in, so b.txt is 2 although the file at 0 was
    // skipped. A missing name is an error, missing data only a warning.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(EndsWith("index 0 has null or empty field '_Filename'")));
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(EndsWith("index 2 has null or empty field '_Data'")));
}

TEST_F(ChatChannel, AFailureIsLoggedAlsoWhenNobodyWaits) {
    for (const auto& [result, kind] :
         {std::pair{WebResult::ConnectionError, "Error"}, {WebResult::ProtocolError, "HTTP Error"}}) {
        answer = {.result = result, .body = "no", .error = "refused"};
        channel->SendAndForget({.Content_ = "Hi"});
        // With no result object to watch, the test simply gives the request a few frames to end.
        game.RunFrames(5);
        EXPECT_THAT(
            game.TakeErrors(),
            ElementsAre(StartsWith(Format("[DiscordWebhookChannel] {0}: refused Response: no Json: vvvvv\n", kind))));
    }
}

} // namespace
} // namespace Qorv
