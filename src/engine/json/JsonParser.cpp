// The one file that sees the parsing library. Its events build the tree as they come, so whatever stood before a
// break in the text is there when the break is met.

#include "engine/json/JsonValue.h"

#include <nlohmann/json.hpp>

namespace Engine {

class JsonTreeBuilder {
public:
    PartialJson Build(std::string_view text) {
        constexpr bool Strict = true, IgnoreComments = true;
        nlohmann::json::sax_parse(text, this, nlohmann::json::input_format_t::json, Strict, IgnoreComments);
        for (auto* container : open_)
            container->isCutOff_ = true;
        return std::move(result_);
    }

    // The library calls these by name.
    bool null() { return Place(nullptr); }
    bool boolean(bool value) { return Place(value); }
    bool number_integer(std::int64_t value) { return Place(value); }
    bool number_unsigned(std::uint64_t value) { return Place(value); }
    bool number_float(double value, const std::string&) { return Place(value); }
    bool string(std::string& value) { return Place(value); }
    bool binary(nlohmann::json::binary_t&) { return false; }
    bool start_array(std::size_t) { return Open(JsonValue::Array()); }
    bool start_object(std::size_t) { return Open(JsonValue::Object()); }
    bool end_array() { return Close(); }
    bool end_object() { return Close(); }

    bool key(std::string& name) {
        name_ = name;
        return true;
    }

    bool parse_error(std::size_t, const std::string&, const std::exception& error) {
        const std::string_view message = error.what();
        result_.error = message.substr(message.find(' ') + 1); // Without the library's error number.
        const bool isBehindAValue = message.ends_with("expected '}'") || message.ends_with("expected ']'");
        if (isBehindAValue && !open_.empty()) DropLastIfNumber(*open_.back());
        return false;
    }

private:
    // A number that runs into the break may have lost digits, and would pass for another one.
    static void DropLastIfNumber(JsonValue& container) {
        if (container.Size() == 0) return;
        if (container.IsArray()) {
            if (container.items_.back().IsNumber()) container.items_.pop_back();
        } else if (container.members_.back().value.IsNumber()) {
            container.members_.pop_back();
        }
    }

    JsonValue& NextPlace() {
        if (open_.empty()) return result_.value;
        auto& container = *open_.back();
        if (container.IsArray()) return container.items_.emplace_back();
        container.members_.push_back({std::move(name_), {}});
        return container.members_.back().value;
    }

    bool Place(JsonValue value) {
        NextPlace() = std::move(value);
        return true;
    }

    bool Open(JsonValue container) {
        if (open_.size() == JsonValue::MaxDepth) {
            result_.error = "the text is nested deeper than " + std::to_string(JsonValue::MaxDepth) + " levels";
            return false;
        }
        open_.push_back(&(NextPlace() = std::move(container)));
        return true;
    }

    bool Close() {
        open_.pop_back();
        return true;
    }

    PartialJson result_;
    std::vector<JsonValue*> open_;
    std::string name_;
};

PartialJson JsonValue::ParseUpToBreak(std::string_view text) {
    if (text.size() > MaxTextSize) return {{}, "the text is longer than " + std::to_string(MaxTextSize) + " bytes"};
    return JsonTreeBuilder().Build(text);
}

} // namespace Engine
