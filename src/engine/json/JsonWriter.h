#pragma once
// Writes JSON straight to text, without a tree in between. It places commas, line breaks and indentation; the caller
// sees to it that every Begin has its End and every Name its value.

#include "engine/json/JsonValue.h"

namespace Engine {

class JsonWriter {
public:
    explicit JsonWriter(JsonFormatting formatting = JsonFormatting::Compact);

    void BeginObject() { Begin('{'); }
    void EndObject() { End('}'); }
    void BeginArray() { Begin('['); }
    void EndArray() { End(']'); }
    void Name(std::string_view name);
    // Makes a name of the string that was written last.
    void EndName();

    void Null();
    void Bool(bool value);
    void Integer(std::int64_t value);
    void Unsigned(std::uint64_t value);
    // The shortest text that reads back as the same number, "1.0" for a whole one. JSON has no numbers for "NaN",
    // "Infinity" and "-Infinity", so these are written as texts.
    void Float(float value);
    void Double(double value);
    // Bytes that are not UTF-8 become U+FFFD, since they would make the whole text unreadable.
    void String(std::string_view text);
    void Value(const JsonValue& value);

    std::size_t Depth() const { return depth_; }
    std::string TakeText() { return std::move(text_); }

private:
    void Begin(char bracket);
    void End(char bracket);
    void StartValue();
    void BreakLine();
    template <class Number> void WriteInteger(Number value);
    template <class Number> void WriteReal(Number value, Number exponentFrom);

    std::string text_;
    std::size_t depth_ = 0;
    bool isIndented_;
    bool isFirst_ = true;
    bool isAfterName_ = false;
};

} // namespace Engine
