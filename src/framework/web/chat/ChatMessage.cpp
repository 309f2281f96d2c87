/*
 * Maps the parts of a chat message to JSON keys and decides when each is left out. Plain values
 * drop out at their default, while nested objects and lists bring a condition of their own, so an
 * unused author or list does not appear as {} or []. The flags are kept as text and converted on
 * reading and writing.
 */
#include "framework/web/chat/ChatMessage.h"

#include "engine/base/NumberText.h"
#include "engine/reflection/Describe.h"

namespace Qorv::ChatMessage {

void EmbedAuthor::Describe(TypeBuilder<EmbedAuthor>& type) {
    type.Saved("name", &EmbedAuthor::Name_).OmitDefault();
    type.Saved("url", &EmbedAuthor::Url_).OmitDefault();
    type.Saved("icon_url", &EmbedAuthor::IconUrl_).OmitDefault();
}

void Field::Describe(TypeBuilder<Field>& type) {
    type.Saved("name", &Field::Name_).OmitDefault();
    // Presence decides here, not emptiness: "" is written as "value":"" and only nullopt drops the
    // key.
    type.Saved("value", &Field::Value_).SavedIf([](const Field& field) { return field.Value_.has_value(); });
    type.Saved("inline", &Field::Inline_).OmitDefault();
}

void Footer::Describe(TypeBuilder<Footer>& type) {
    type.Saved("text", &Footer::Text_).OmitDefault();
    type.Saved("icon_url", &Footer::IconUrl_).OmitDefault();
}

void Link::Describe(TypeBuilder<Link>& type) {
    type.Saved("url", &Link::Url_).OmitDefault();
}

void Embed::Describe(TypeBuilder<Embed>& type) {
    // Compared as a whole with a blank author, so an icon address alone is enough to keep the key.
    type.Saved("author", &Embed::EmbedAuthor_).SavedIf([](const Embed& embed) {
        return embed.EmbedAuthor_ != EmbedAuthor{};
    });
    type.Saved("title", &Embed::Title_).OmitDefault();
    type.Saved("url", &Embed::Url_).OmitDefault();
    type.Saved("description", &Embed::Description_).OmitDefault();
    type.Saved("color", &Embed::Color_).OmitDefault();
    type.Saved("image", &Embed::Image_).SavedIf([](const Embed& embed) { return !embed.Image_.Url_.empty(); });
    type.Saved("thumbnail", &Embed::Thumbnail_).SavedIf([](const Embed& embed) {
        return !embed.Thumbnail_.Url_.empty();
    });
    type.Saved("fields", &Embed::Fields_).SavedIf([](const Embed& embed) { return !embed.Fields_.empty(); });
    type.Saved("footer", &Embed::Footer_).SavedIf([](const Embed& embed) { return embed.Footer_ != Footer{}; });
}

void Message::Describe(TypeBuilder<Message>& type) {
    type.Saved("username", &Message::UserName_).OmitDefault();
    type.Saved("avatar_url", &Message::AvatarUrl_).OmitDefault();
    type.Saved("content", &Message::Content_).OmitDefault();
    // A new message has an empty text here and sends no flags. Flags(0) stores "0", which is not
    // the default and is therefore sent.
    type.Saved("flags", &Message::flags_).OmitDefault();
    type.Saved("embeds", &Message::Embed_).SavedIf([](const Message& message) { return !message.Embed_.empty(); });
}

// The empty text of a new message is answered as 0 before Parse would have to read it.
int Message::Flags() const {
    return flags_.empty() ? 0 : Parse<int>(flags_);
}

// Replaces the whole value, so flags that were set before are not kept.
void Message::SetSilent() {
    constexpr int SilentFlag = 4096;
    Flags(SilentFlag);
}

std::string TextFile::GetContentTypeMIME() const {
    switch (Content_) {
    case ContentType::txt: return "text/plain";
    case ContentType::xml: return "text/xml";
    }
    // Reached only by a value outside the enum, such as a number cast to it.
    throw ArgumentOutOfRangeException("Content");
}

} // namespace Qorv::ChatMessage
