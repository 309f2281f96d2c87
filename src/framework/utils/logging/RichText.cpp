/*
 * Builds rich text from nested pieces and writes it out as one string. A text is a single piece, a
 * container has a prefix, a suffix and a list of items, and a preset has the pair alone. Add
 * appends to the list, and rendering moves the prefixes of the items to the front, so that an item
 * wraps what was added before it. The list sits behind a shared pointer, so a plain member-wise
 * copy would use the same list.
 */
#include "framework/utils/logging/RichText.h"

#include "engine/base/Format.h"

namespace Qorv {
namespace {

using Engine::Format;

// Both settings are shared by all threads without a lock, so set them before other threads render.
// The builder is one per thread, and its buffer serves one ToString after another.
bool cachesBuilder = true;
int cachedBuilderMinCapacity = 512;
thread_local std::shared_ptr<std::string> cachedBuilder;

} // namespace

// These constants are built at start-up, in the order written. A global in another source file
// that uses one while it is being built itself may come too early.
const RichText RichText::EMPTY = "";
const RichText RichText::SPACE = " ";
const RichText RichText::SLASH = "/";
const RichText RichText::BACKSLASH = "\\";
const RichText RichText::NEW_LINE = "\n";
const RichText RichText::TAB = "\t";

const RichText RichText::BOLD = Preset({"<b>", "</b>"});
const RichText RichText::ITALIC = Preset({"<i>", "</i>"});
const RichText RichText::UNDERLINE = Preset({"<u>", "</u>"});
const RichText RichText::STRIKETHROUGH = Preset({"<s>", "</s>"});
const RichText RichText::ROUND_BRACKET = Preset({"(", ")"});
const RichText RichText::CURLY_BRACKET = Preset({"{", "}"});
const RichText RichText::SQUARE_BRACKET = Preset({"[", "]"});
const RichText RichText::ANGLE_BRACKET = Preset({"<", ">"});

const RichText RichText::AQUA = Preset(Color("#00ffffff"));
const RichText RichText::BLACK = Preset(Color("#000000ff"));
const RichText RichText::BLUE = Preset(Color("#0000ffff"));
const RichText RichText::BROWN = Preset(Color("#a52a2aff"));
const RichText RichText::CYAN = Preset(Color("#00ffffff"));
const RichText RichText::DARKBLUE = Preset(Color("#0000a0ff"));
const RichText RichText::FUCHSIA = Preset(Color("#ff00ffff"));
const RichText RichText::GREEN = Preset(Color("#008000ff"));
const RichText RichText::GREY = Preset(Color("#808080ff"));
const RichText RichText::LIGHTBLUE = Preset(Color("#add8e6ff"));
const RichText RichText::LIME = Preset(Color("#00ff00ff"));
const RichText RichText::MAGENTA = Preset(Color("#ff00ffff"));
const RichText RichText::MAROON = Preset(Color("#800000ff"));
const RichText RichText::NAVY = Preset(Color("#000080ff"));
const RichText RichText::OLIVE = Preset(Color("#808000ff"));
const RichText RichText::ORANGE = Preset(Color("#ffa500ff"));
const RichText RichText::PURPLE = Preset(Color("#800080ff"));
const RichText RichText::RED = Preset(Color("#ff0000ff"));
const RichText RichText::SILVER = Preset(Color("#c0c0c0ff"));
const RichText RichText::TEAL = Preset(Color("#008080ff"));
const RichText RichText::WHITE = Preset(Color("#ffffffff"));
const RichText RichText::YELLOW = Preset(Color("#ffff00ff"));

const EditorSkinColorHtmlTagPreset LogCP::Yellow("#948200", "#FFFA5C");
const EditorSkinColorHtmlTagPreset LogCP::Red("#820003", "#FF5947");
const EditorSkinColorHtmlTagPreset LogCP::Blue("#001C82", "#757AF0");
const EditorSkinColorHtmlTagPreset LogCP::Green("#057800", "#00CC05");
const EditorSkinColorHtmlTagPreset LogCP::Cyan("#008C91", "#00DBDB");
const EditorSkinColorHtmlTagPreset LogCP::Magenta("#8C0096", "#E04FE0");
const EditorSkinColorHtmlTagPreset LogCP::Orange("#FAA320", "#FAA320");
const EditorSkinColorHtmlTagPreset LogCP::Purple("#7A22F5", "#7A22F5");

// The text sits in the suffix because WriteRest moves the prefixes of items to the front, while a
// text has to stay in its place.
RichText::RichText(std::string text) : kind_(Kind::Text), suffix_(std::move(text)) {}

RichText::RichText(std::string prefix, std::string suffix)
    : kind_(Kind::Container), prefix_(std::move(prefix)), suffix_(std::move(suffix)),
      items_(std::make_shared<std::vector<RichText>>()) {}

// Without a list, a preset has nothing that Add could change in place; Add first makes a fresh
// container from the pair.
RichText RichText::Preset(RichText pair) {
    pair.kind_ = Kind::Preset;
    pair.items_ = nullptr;
    return pair;
}

RichText RichText::Group(std::vector<RichText> items) {
    RichText group("", "");
    *group.items_ = std::move(items);
    return group;
}

RichText RichText::Color(std::string_view color) {
    return {Format("<color={0}>", color), "</color>"};
}

RichText RichText::Size(int size) {
    return Size(std::to_string(size));
}

RichText RichText::Size(std::string_view size) {
    return {Format("<size={0}>", size), "</size>"};
}

RichText RichText::VextraSprite(std::string_view spriteName, std::string_view color) {
    // A single string makes this a text, not a container, so it stays where it is added and wraps
    // nothing.
    return Format("<sprite name=\"{0}\" color={1}>", spriteName, color);
}

RichText& RichText::Add(RichText item) {
    // A text has no list, so it becomes the first item of a new group.
    if (kind_ == Kind::Text) *this = Group({*this});
    if (kind_ == Kind::Preset) *this = RichText(prefix_, suffix_);
    if (items_) items_->push_back(std::move(item));
    return *this;
}

std::string RichText::ToString() const {
    // The result is a copy, so later calls that reuse the builder leave it alone.
    return Render(*GetStringBuilder());
}

std::string RichText::Render(std::string& builder) const {
    // Overwrites what the previous text left in the builder.
    builder = prefix_;
    WriteRest(builder);
    return builder;
}

void RichText::WriteRest(std::string& builder) const {
    if (items_) {
        // The last prefix goes first, because the suffixes follow in the order of adding. The
        // items "x", BOLD and ITALIC write "<i>" and "<b>" here, then "x", "</b>" and "</i>"
        // below, so the tags nest properly.
        for (auto item = items_->rbegin(); item != items_->rend(); ++item)
            builder += item->prefix_;
        for (const RichText& item : *items_)
            item.WriteRest(builder);
    }
    builder += suffix_;
}

std::shared_ptr<std::string> RichText::GetStringBuilder() {
    if (cachedBuilder) return cachedBuilder;
    auto builder = std::make_shared<std::string>();
    builder->reserve(cachesBuilder ? cachedBuilderMinCapacity : StringBuilderMinCapacity);
    if (cachesBuilder) cachedBuilder = builder;
    return builder;
}

bool RichText::CacheStringBuilder() {
    return cachesBuilder;
}

void RichText::CacheStringBuilder(bool cache) {
    cachesBuilder = cache;
    // GetStringBuilder hands out an existing builder without a look at the switch, so the calling
    // thread's one has to go.
    if (!cache) cachedBuilder = nullptr;
}

int RichText::CachedStringBuilderMinCapacity() {
    return cachedBuilderMinCapacity;
}

void RichText::CachedStringBuilderMinCapacity(int capacity) {
    cachedBuilderMinCapacity = capacity;
    // A builder that is too small is dropped, and the next call reserves a new one. A larger one
    // stays. std::cmp_less compares by value, so a negative capacity does not turn into a huge
    // unsigned number.
    if (cachedBuilder && std::cmp_less(cachedBuilder->capacity(), capacity)) cachedBuilder = nullptr;
}

} // namespace Qorv
