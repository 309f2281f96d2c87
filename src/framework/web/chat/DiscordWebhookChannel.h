#pragma once
// A chat channel to which the game posts messages, with text files attached. Whoever knows its address can post there,
// so that is never logged. A failure is logged, and nothing is tried again.

#include "engine/device/WebRequest.h"
#include "framework/data/definitions/ADefinitionsProvider.h"
#include "framework/web/chat/ChatMessage.h"

namespace Qorv {

class DiscordWebhookChannel : public AUniqueDefinition {
public:
    using Message = ChatMessage::Message;
    using TextFile = ChatMessage::TextFile;

    struct WebRequestResult : Object {
        WebResult Result = WebResult::InProgress;
        std::string Response;
    };

    static void Describe(TypeBuilder<DiscordWebhookChannel>& type);

    // For the caller to start. Stopping it gives the request up.
    Routine Send(Message message, std::vector<TextFile> textFiles = {}, Ref<WebRequestResult> result = nullptr) const;
    void SendAndForget(Message message, std::vector<TextFile> textFiles = {}) const;

private:
    WebRequest MakeRequest(const Message& message, const std::vector<TextFile>& textFiles) const;
    bool CheckAttachment(const TextFile& file, std::size_t index) const;
    void LogFailure(const WebResponse& response, const Message& message) const;

    std::string WebHook_;
};

class DiscordWebhookChannelProvider
    : public ADefinitionsProvider<DiscordWebhookChannel, DiscordWebhookChannelProvider> {};

} // namespace Qorv
