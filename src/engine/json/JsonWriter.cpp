#include "engine/json/JsonWriter.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {
namespace {

bool IsPlain(unsigned char byte) {
    return byte >= 0x20 && byte < 0x80 && byte != '"' && byte != '\\';
}

// The length of the well-formed UTF-8 sequence of several bytes at the start of the text, or 0.
std::size_t SequenceLength(std::string_view text) {
    const auto byte = [&](std::size_t index) { return static_cast<unsigned char>(text[index]); };
    const auto lead = byte(0);
    const std::size_t length = lead < 0xC2 ? 0 : lead < 0xE0 ? 2 : lead < 0xF0 ? 3 : lead < 0xF5 ? 4 : 0;
    if (length == 0 || length > text.size()) return 0;
    const auto lowest = lead == 0xE0 ? 0xA0 : lead == 0xF0 ? 0x90 : 0x80;
    const auto highest = lead == 0xED ? 0x9F : lead == 0xF4 ? 0x8F : 0xBF;
    if (byte(1) < lowest || byte(1) > highest) return 0;
    for (std::size_t index = 2; index < length; ++index)
        if ((byte(index) & 0xC0) != 0x80) return 0;
    return length;
}

std::string Escape(unsigned char byte) {
    constexpr std::string_view Special = "\"\\\b\f\n\r\t", Letters = "\"\\bfnrt", Digits = "0123456789abcdef";
    if (byte >= 0x80) return "\uFFFD";
    if (const auto at = Special.find(static_cast<char>(byte)); at != Special.npos) return {'\\', Letters[at]};
    return {'\\', 'u', '0', '0', Digits[byte >> 4], Digits[byte & 15]};
}

void AppendEscaped(std::string& output, std::string_view text) {
    for (;;) {
        const std::size_t plain = std::ranges::find_if_not(text, IsPlain) - text.begin();
        output.append(text.data(), plain);
        text.remove_prefix(plain);
        if (text.empty()) return;
        const auto length = SequenceLength(text);
        if (length > 0)
            output += text.substr(0, length);
        else
            output += Escape(text[0]);
        text.remove_prefix(std::max<std::size_t>(length, 1));
    }
}

} // namespace

JsonWriter::JsonWriter(JsonFormatting formatting) : isIndented_(formatting == JsonFormatting::Indented) {
    text_.reserve(256);
}

void JsonWriter::Name(std::string_view name) {
    String(name);
    EndName();
}

void JsonWriter::EndName() {
    if (!text_.ends_with('"')) throw JsonException("Only a text can be the name of a member.");
    text_ += ':';
    if (isIndented_) text_ += ' ';
    isAfterName_ = true;
}

void JsonWriter::Null() {
    StartValue();
    text_ += "null";
}

void JsonWriter::Bool(bool value) {
    StartValue();
    text_ += value ? "true" : "false";
}

void JsonWriter::Integer(std::int64_t value) {
    WriteInteger(value);
}

void JsonWriter::Unsigned(std::uint64_t value) {
    WriteInteger(value);
}

void JsonWriter::Float(float value) {
    WriteReal(value, 1e7f);
}

void JsonWriter::Double(double value) {
    WriteReal(value, 1e15);
}

void JsonWriter::String(std::string_view text) {
    StartValue();
    text_ += '"';
    AppendEscaped(text_, text);
    text_ += '"';
}

void JsonWriter::Value(const JsonValue& value) {
    switch (value.Kind()) {
    case JsonKind::Null: return Null();
    case JsonKind::Boolean: return Bool(value.AsBool());
    case JsonKind::Integer: return value.isUnsigned_ ? Unsigned(value.AsUInt64()) : Integer(value.AsInt64());
    case JsonKind::Float: return value.isSingle_ ? Float(value.AsFloat()) : Double(value.AsDouble());
    case JsonKind::String: return String(value.AsString());
    case JsonKind::Array:
        BeginArray();
        for (const auto& item : value.Items())
            Value(item);
        return EndArray();
    case JsonKind::Object:
        BeginObject();
        for (const auto& member : value.Members()) {
            Name(member.name);
            Value(member.value);
        }
        return EndObject();
    }
}

void JsonWriter::Begin(char bracket) {
    StartValue();
    text_ += bracket;
    ++depth_;
    isFirst_ = true;
}

void JsonWriter::End(char bracket) {
    --depth_;
    if (isIndented_ && !isFirst_) BreakLine();
    text_ += bracket;
    isFirst_ = false;
}

void JsonWriter::StartValue() {
    if (!isAfterName_) {
        if (!isFirst_) text_ += ',';
        if (isIndented_ && depth_ > 0) BreakLine();
    }
    isFirst_ = isAfterName_ = false;
}

void JsonWriter::BreakLine() {
    text_ += '\n';
    text_.append(2 * depth_, ' ');
}

template <class Number> void JsonWriter::WriteInteger(Number value) {
    StartValue();
    char digits[24];
    text_.append(digits, std::to_chars(digits, std::end(digits), value).ptr - digits);
}

template <class Number> void JsonWriter::WriteReal(Number value, Number exponentFrom) {
    if (std::isnan(value)) return String("NaN");
    if (std::isinf(value)) return String(value > 0 ? "Infinity" : "-Infinity");
    StartValue();
    const bool isFixed = value == 0 || (std::abs(value) >= Number(1e-4) && std::abs(value) < exponentFrom);
    const auto format = isFixed ? std::chars_format::fixed : std::chars_format::scientific;
    char digits[40];
    char* const end = std::to_chars(digits, std::end(digits), value, format).ptr;
    if (!isFixed) std::replace(digits, end, 'e', 'E');
    text_.append(digits, end - digits);
    if (isFixed && std::trunc(value) == value) text_ += ".0";
}

} // namespace Engine
