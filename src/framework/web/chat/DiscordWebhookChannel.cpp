/*
 * Posts a chat message and its text files to the channel's address as one form. Send builds the
 * request, looks once a frame whether the call is done, then fills in the caller's result and logs
 * a failure. Incomplete files are reported and dropped while the request is built, and the message
 * goes out without them.
 */
#include "framework/web/chat/DiscordWebhookChannel.h"

#include "engine/serialization/JsonSerializer.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE_AS("DiscordWebhookChannel", DiscordWebhookChannel);
REGISTER_TYPE(DiscordWebhookChannelProvider);

void DiscordWebhookChannel::Describe(TypeBuilder<DiscordWebhookChannel>& type) {
    type.Base<AUniqueDefinition>();
    type.Field("WebHook", &DiscordWebhookChannel::WebHook_);
}

void DiscordWebhookChannel::SendAndForget(Message message, std::vector<TextFile> textFiles) const {
    AGame::Instance()->StartRoutine(Send(std::move(message), std::move(textFiles)));
}

// The message and files come by value because the routine runs on after the caller's statement has
// ended. The channel itself is reached only through this, so it must outlive the routine.
Routine DiscordWebhookChannel::Send(Message message, std::vector<TextFile> textFiles,
                                    Ref<WebRequestResult> result) const {
    // The call lives in the routine's frame and goes away with it.
    WebCall call(MakeRequest(message, textFiles));
    while (!call.IsDone())
        co_await Wait::NextFrame();

    const WebResponse& response = call.Response();
    // Result stays InProgress until here. Both fields are set without a wait between them, so a
    // routine that polls Result finds Response filled in too.
    if (result) {
        result->Result = response.result;
        result->Response = response.body;
    }
    if (!response.IsSuccess()) LogFailure(response, message);
}

WebRequest DiscordWebhookChannel::MakeRequest(const Message& message, const std::vector<TextFile>& textFiles) const {
    WebRequest request{.url = WebHook_, .method = "POST"};
    request.form.push_back(
        {.name = "payload_json", .content = JsonSerializer().Serialize(message), .contentType = "application/json"});
    for (std::size_t index = 0; index < textFiles.size(); ++index) {
        const TextFile& file = textFiles[index];
        // One incomplete file does not hold back the others.
        if (!CheckAttachment(file, index)) continue;
        // The file's name is also the name of the form part, so two files of one name give two
        // parts of that name.
        request.form.push_back({.name = file.Filename_,
                                .content = file.Data_,
                                .fileName = file.Filename_,
                                .contentType = file.GetContentTypeMIME()});
    }
    return request;
}

bool DiscordWebhookChannel::CheckAttachment(const TextFile& file, std::size_t index) const {
    constexpr std::string_view Complaint = "[{0}].Send() - textFile at index {1} has null or empty field '{2}'";
    // The name is checked first, so a file that lacks both is reported once, as an error.
    if (file.Filename_.empty()) {
        Debug::LogErrorFormat(Complaint, TypeName(), index, "_Filename");
        return false;
    }
    if (file.Data_.empty()) {
        Debug::LogWarningFormat(Complaint, TypeName(), index, "_Data");
        return false;
    }
    return true;
}

// Serializes the message again, this time indented for reading. Attached files are not part of the
// message and do not show up in the log.
void DiscordWebhookChannel::LogFailure(const WebResponse& response, const Message& message) const {
    Debug::LogErrorFormat("{0}{1}: {2} Response: {3} Json: vvvvv\n{4}", Log::I(this),
                          response.result == WebResult::ProtocolError ? "HTTP Error" : "Error", response.error,
                          response.body, JsonSerializer().Serialize(message, JsonFormatting::Indented));
}

} // namespace Qorv
