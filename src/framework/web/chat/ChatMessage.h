#pragma once
// What a chat service's webhook takes. Whatever is left empty is left out of the JSON.
//
//   ChatMessage::Message message{.UserName_ = "Two Gates", .Content_ = "Hello"};

#include "engine/Engine.h"

namespace Qorv::ChatMessage {

struct EmbedAuthor {
    static void Describe(TypeBuilder<EmbedAuthor>& type);
    bool operator==(const EmbedAuthor&) const = default;

    std::string Name_;
    std::string Url_;
    std::string IconUrl_;
};

struct Field {
    static void Describe(TypeBuilder<Field>& type);

    std::string Name_;
    std::optional<std::string> Value_; // An empty one is sent too.
    bool Inline_ = false;
};

struct Footer {
    static void Describe(TypeBuilder<Footer>& type);
    bool operator==(const Footer&) const = default;

    std::string Text_;
    std::string IconUrl_;
};

struct Link {
    static void Describe(TypeBuilder<Link>& type);

    std::string Url_;
};

// A card under the message's text.
struct Embed {
    static void Describe(TypeBuilder<Embed>& type);

    EmbedAuthor EmbedAuthor_;
    std::string Title_;
    std::string Url_;
    std::string Description_;
    std::string Color_;
    Link Image_;
    Link Thumbnail_;
    std::vector<Field> Fields_;
    Footer Footer_;
};

struct Message {
    static void Describe(TypeBuilder<Message>& type);

    int Flags() const;
    void Flags(int flags) { flags_ = ToText(flags); }
    // Nobody is notified of it.
    void SetSilent();

    std::string UserName_;
    std::string AvatarUrl_;
    std::string Content_;
    std::string flags_; // A decimal number, as a text.
    std::vector<Embed> Embed_;
};

// An attachment.
struct TextFile {
    enum class ContentType { txt, xml };

    std::string GetContentTypeMIME() const;

    std::string Filename_;
    std::string Data_;
    ContentType Content_ = ContentType::txt;
};

} // namespace Qorv::ChatMessage
