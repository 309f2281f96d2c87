#pragma once
// A JSON document in memory. Members keep their order, a name may occur twice, and 1 is not 1.0, so a text that is
// parsed and written again says what it said before.

#include "engine/base/Exceptions.h"

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// clang-format off
struct JsonException : Exception { using Exception::Exception; };
// The text is not JSON, or a value is not of the kind that was asked for.
struct JsonReaderException : JsonException { using JsonException::JsonException; };
// clang-format on

enum class JsonKind : std::uint8_t { Null, Boolean, Integer, Float, String, Array, Object };
enum class JsonFormatting { Compact, Indented };

struct JsonMember;
struct PartialJson;

class JsonValue {
public:
    // Saves and server answers are outside input; a text beyond these limits counts as damaged.
    static constexpr std::size_t MaxDepth = 128;
    static constexpr std::size_t MaxTextSize = 64 << 20;

    JsonValue();
    JsonValue(std::nullptr_t);
    template <std::integral Number> JsonValue(Number value) : JsonValue() {
        kind_ = std::same_as<Number, bool> ? JsonKind::Boolean : JsonKind::Integer;
        integer_ = static_cast<std::int64_t>(value);
        isUnsigned_ = std::unsigned_integral<Number> && integer_ < 0;
    }
    JsonValue(float value);
    JsonValue(double value);
    JsonValue(std::string text);
    JsonValue(std::string_view text);
    JsonValue(const char* text);
    static JsonValue Array(std::vector<JsonValue> items = {});
    static JsonValue Object();
    static JsonValue Object(std::initializer_list<JsonMember> members);

    JsonValue(const JsonValue&);
    JsonValue(JsonValue&&) noexcept;
    JsonValue& operator=(const JsonValue&);
    JsonValue& operator=(JsonValue&&) noexcept;
    ~JsonValue();

    // All three pass over comments and a byte-order mark. Parse throws a JsonReaderException with line and column.
    static JsonValue Parse(std::string_view text);
    static std::optional<JsonValue> TryParse(std::string_view text);
    static PartialJson ParseUpToBreak(std::string_view text);
    std::string ToString(JsonFormatting formatting = JsonFormatting::Compact) const;

    JsonKind Kind() const { return kind_; }
    bool IsNull() const { return kind_ == JsonKind::Null; }
    bool IsBool() const { return kind_ == JsonKind::Boolean; }
    bool IsInteger() const { return kind_ == JsonKind::Integer; }
    bool IsNumber() const { return kind_ == JsonKind::Integer || kind_ == JsonKind::Float; }
    bool IsString() const { return kind_ == JsonKind::String; }
    bool IsArray() const { return kind_ == JsonKind::Array; }
    bool IsObject() const { return kind_ == JsonKind::Object; }
    // True for an array or object inside which a damaged text broke off.
    bool IsCutOff() const { return isCutOff_; }

    // These throw a JsonReaderException for a value of another kind or out of range. 2.0 serves as an integer.
    bool AsBool() const;
    int AsInt() const;
    std::int64_t AsInt64() const;
    std::uint64_t AsUInt64() const;
    float AsFloat() const;
    double AsDouble() const;
    const std::string& AsString() const;
    const std::vector<JsonValue>& Items() const;
    std::vector<JsonValue>& Items();
    const std::vector<JsonMember>& Members() const;
    std::vector<JsonMember>& Members();

    // The number of items or members.
    std::size_t Size() const;
    // The last member of that name; none when there is none or this is no object.
    const JsonValue* Find(std::string_view name) const;
    JsonValue* Find(std::string_view name);
    // Follows a path such as "$.offers[0].price" or "['odd name']".
    const JsonValue* Select(std::string_view path) const;
    // What is missing reads as null.
    const JsonValue& operator[](std::string_view name) const;
    const JsonValue& operator[](std::size_t index) const;

    // Add makes an array of a null value, and Set an object. Set replaces a member of the same name in its place.
    JsonValue& Add(JsonValue item);
    JsonValue& Set(std::string_view name, JsonValue value);
    bool Remove(std::string_view name);

    // The order of an object's members does not count.
    bool operator==(const JsonValue& other) const;

    // For error texts: "Expected <what>, but found <this value>."
    [[noreturn]] void ThrowExpected(std::string_view what) const;

private:
    friend class JsonTreeBuilder;
    friend class JsonWriter;

    JsonKind kind_ = JsonKind::Null;
    bool isUnsigned_ = false; // integer_ holds the bits of a number above the signed range.
    bool isSingle_ = false;   // float_ came from a float and is written as briefly as one.
    bool isCutOff_ = false;
    union {
        std::int64_t integer_ = 0;
        double float_;
    };
    std::string text_;
    std::vector<JsonValue> items_;
    std::vector<JsonMember> members_;
};

struct JsonMember {
    std::string name;
    JsonValue value;
};

// Everything that stood before the break in a damaged text. The error is empty when the text was whole.
struct PartialJson {
    JsonValue value;
    std::string error;
};

} // namespace Engine
