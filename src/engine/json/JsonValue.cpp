#include "engine/json/JsonValue.h"

#include "engine/json/JsonWriter.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <utility>

namespace Engine {
namespace {

const JsonValue& Missing() {
    static const JsonValue missing;
    return missing;
}

// Follows the first step of a path and takes it off.
const JsonValue* FollowStep(const JsonValue& value, std::string_view& path) {
    if (path.starts_with("['")) {
        const auto end = path.find("']", 2);
        if (end == path.npos) return nullptr;
        return value.Find(std::exchange(path, path.substr(end + 2)).substr(2, end - 2));
    }
    if (path.starts_with('[')) {
        std::size_t index = 0;
        const auto [end, error] = std::from_chars(path.data() + 1, path.data() + path.size(), index);
        path.remove_prefix(end - path.data());
        if (error != std::errc() || !path.starts_with(']')) return nullptr;
        path.remove_prefix(1);
        return value.IsArray() && index < value.Size() ? &value[index] : nullptr;
    }
    if (path.starts_with('.')) path.remove_prefix(1);
    const auto end = std::min(path.find_first_of(".["), path.size());
    return value.Find(std::exchange(path, path.substr(end)).substr(0, end));
}

} // namespace

JsonValue::JsonValue() = default;
JsonValue::JsonValue(std::nullptr_t) {}
JsonValue::JsonValue(float value) : kind_(JsonKind::Float), isSingle_(true), float_(value) {}
JsonValue::JsonValue(double value) : kind_(JsonKind::Float), float_(value) {}
JsonValue::JsonValue(std::string text) : kind_(JsonKind::String), text_(std::move(text)) {}
JsonValue::JsonValue(std::string_view text) : JsonValue(std::string(text)) {}
JsonValue::JsonValue(const char* text) : JsonValue(std::string(text)) {}
JsonValue::JsonValue(const JsonValue&) = default;
JsonValue::JsonValue(JsonValue&&) noexcept = default;
JsonValue& JsonValue::operator=(JsonValue&&) noexcept = default;
JsonValue::~JsonValue() = default;

JsonValue& JsonValue::operator=(const JsonValue& other) {
    return *this = JsonValue(other); // The other may be a part of this one.
}

JsonValue JsonValue::Array(std::vector<JsonValue> items) {
    JsonValue array;
    array.kind_ = JsonKind::Array;
    array.items_ = std::move(items);
    return array;
}

JsonValue JsonValue::Object() {
    return Object({});
}

JsonValue JsonValue::Object(std::initializer_list<JsonMember> members) {
    JsonValue object;
    object.kind_ = JsonKind::Object;
    object.members_ = members;
    return object;
}

JsonValue JsonValue::Parse(std::string_view text) {
    auto [value, error] = ParseUpToBreak(text);
    if (!error.empty()) throw JsonReaderException(error);
    return std::move(value);
}

std::optional<JsonValue> JsonValue::TryParse(std::string_view text) {
    auto [value, error] = ParseUpToBreak(text);
    if (!error.empty()) return std::nullopt;
    return std::move(value);
}

std::string JsonValue::ToString(JsonFormatting formatting) const {
    JsonWriter writer(formatting);
    writer.Value(*this);
    return writer.TakeText();
}

bool JsonValue::AsBool() const {
    if (!IsBool()) ThrowExpected("true or false");
    return integer_ != 0;
}

int JsonValue::AsInt() const {
    const auto number = AsInt64();
    if (!std::in_range<int>(number)) ThrowExpected("a 32-bit integer");
    return static_cast<int>(number);
}

std::int64_t JsonValue::AsInt64() const {
    if (IsInteger() && !isUnsigned_) return integer_;
    if (kind_ != JsonKind::Float || std::trunc(float_) != float_ || std::abs(float_) >= 0x1p63)
        ThrowExpected("an integer");
    return static_cast<std::int64_t>(float_);
}

std::uint64_t JsonValue::AsUInt64() const {
    if (isUnsigned_) return static_cast<std::uint64_t>(integer_);
    if (AsInt64() < 0) ThrowExpected("an integer that is not negative");
    return static_cast<std::uint64_t>(AsInt64());
}

float JsonValue::AsFloat() const {
    return static_cast<float>(AsDouble());
}

double JsonValue::AsDouble() const {
    if (kind_ == JsonKind::Float) return float_;
    if (!IsInteger()) ThrowExpected("a number");
    return isUnsigned_ ? static_cast<double>(AsUInt64()) : static_cast<double>(integer_);
}

const std::string& JsonValue::AsString() const {
    if (!IsString()) ThrowExpected("a text");
    return text_;
}

const std::vector<JsonValue>& JsonValue::Items() const {
    if (!IsArray()) ThrowExpected("an array");
    return items_;
}

std::vector<JsonValue>& JsonValue::Items() {
    return const_cast<std::vector<JsonValue>&>(std::as_const(*this).Items());
}

const std::vector<JsonMember>& JsonValue::Members() const {
    if (!IsObject()) ThrowExpected("an object");
    return members_;
}

std::vector<JsonMember>& JsonValue::Members() {
    return const_cast<std::vector<JsonMember>&>(std::as_const(*this).Members());
}

std::size_t JsonValue::Size() const {
    return items_.size() + members_.size();
}

const JsonValue* JsonValue::Find(std::string_view name) const {
    for (auto member = members_.rbegin(); member != members_.rend(); ++member)
        if (member->name == name) return &member->value;
    return nullptr;
}

JsonValue* JsonValue::Find(std::string_view name) {
    return const_cast<JsonValue*>(std::as_const(*this).Find(name));
}

const JsonValue* JsonValue::Select(std::string_view path) const {
    if (path == "$" || path.starts_with("$.") || path.starts_with("$[")) path.remove_prefix(1);
    const JsonValue* value = this;
    while (value && !path.empty())
        value = FollowStep(*value, path);
    return value;
}

const JsonValue& JsonValue::operator[](std::string_view name) const {
    const auto* value = Find(name);
    return value ? *value : Missing();
}

const JsonValue& JsonValue::operator[](std::size_t index) const {
    return index < items_.size() ? items_[index] : Missing();
}

JsonValue& JsonValue::Add(JsonValue item) {
    if (IsNull()) kind_ = JsonKind::Array;
    return Items().emplace_back(std::move(item));
}

JsonValue& JsonValue::Set(std::string_view name, JsonValue value) {
    if (IsNull()) kind_ = JsonKind::Object;
    if (auto* existing = Find(name)) return *existing = std::move(value);
    Members().push_back({std::string(name), std::move(value)});
    return members_.back().value;
}

bool JsonValue::Remove(std::string_view name) {
    return std::erase_if(members_, [&](const JsonMember& member) { return member.name == name; }) > 0;
}

bool JsonValue::operator==(const JsonValue& other) const {
    if (kind_ != other.kind_ || Size() != other.Size()) return false;
    switch (kind_) {
    case JsonKind::Null: return true;
    case JsonKind::Boolean:
    case JsonKind::Integer: return integer_ == other.integer_ && isUnsigned_ == other.isUnsigned_;
    case JsonKind::Float: return isSingle_ || other.isSingle_ ? AsFloat() == other.AsFloat() : float_ == other.float_;
    case JsonKind::String: return text_ == other.text_;
    case JsonKind::Array: return items_ == other.items_;
    case JsonKind::Object: break;
    }
    return std::ranges::all_of(members_, [&](const JsonMember& member) {
        const auto* counterpart = other.Find(member.name);
        return counterpart && *counterpart == *Find(member.name);
    });
}

void JsonValue::ThrowExpected(std::string_view what) const {
    const std::string found = IsObject() ? "an object" : IsArray() ? "an array" : ToString();
    throw JsonReaderException("Expected " + std::string(what) + ", but found " + found + ".");
}

} // namespace Engine
