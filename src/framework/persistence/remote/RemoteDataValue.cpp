/*
 * Holds a value as text and, where there is any, as JSON, and converts on demand. The number and
 * truth readers and the typed reader work on the text, while children and vectors come from the
 * JSON. IntValue goes through LongValue, which falls back to DoubleValue for less plain spellings.
 * A text that doesn't fit throws from the number and truth readers, but the typed reader logs it
 * and returns false.
 */
#include "framework/persistence/remote/RemoteDataValue.h"

#include "engine/base/NumberText.h"
#include "engine/base/Strings.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/text/TextConversions.h"

namespace Qorv {
namespace {

// A negative number may also be written 5- or (5).
std::string WithSignInFront(const std::string& text) {
    const std::string_view number = Strings::TrimView(text);
    // For "(5)" this gives "-5". A sign inside the brackets is kept, so "(-5)" becomes "--5",
    // which doesn't parse.
    if (number.starts_with('(') && number.ends_with(')')) return Format("-{0}", number.substr(1, number.size() - 2));
    if (number.ends_with('-') || number.ends_with('+'))
        return Format("{0}{1}", number.back(), number.substr(0, number.size() - 1));
    return text;
}

} // namespace

RemoteDataValue RemoteDataValue::FromJson(JsonValue json) {
    RemoteDataValue value;
    // The text has to be taken before the JSON is moved away on the next line.
    value.text_ = json.ToString();
    value.json_ = std::move(json);
    return value;
}

RemoteDataValue RemoteDataValue::FromText(std::string text) {
    RemoteDataValue value;
    // Parsed before the text is moved. A list or a plain number that parses is still kept as text
    // only.
    if (auto json = JsonValue::TryParse(text); json && json->IsObject()) value.json_ = std::move(json);
    value.text_ = std::move(text);
    return value;
}

bool RemoteDataValue::BooleanValue() const {
    return BooleanHelper::ToBoolean(text_);
}

int RemoteDataValue::IntValue() const {
    const std::int64_t number = LongValue();
    // The check comes before the cast, which would otherwise change a number such as 3000000000
    // without notice.
    if (!std::in_range<int>(number)) throw FormatException("ConfigValue '" + text_ + "' is out of range");
    return static_cast<int>(number);
}

std::int64_t RemoteDataValue::LongValue() const {
    // Tried first because a double can't hold every large whole number: 9007199254740993 would
    // come back as 9007199254740992.
    if (std::int64_t number = 0; TryParse(WithSignInFront(text_), number)) return number;
    // A whole number may also be written 5.0, 1e3 or 1,000.
    const double number = DoubleValue();
    // NaN differs from itself and so fails the first test. Infinity passes that one and is stopped
    // by the second, which also keeps the cast below within range.
    if (number != std::trunc(number) || std::abs(number) >= 0x1p63)
        throw FormatException("ConfigValue '" + text_ + "' is not a whole number");
    return static_cast<std::int64_t>(number);
}

float RemoteDataValue::FloatValue() const {
    return Parse<float>(WithSignInFront(text_));
}

double RemoteDataValue::DoubleValue() const {
    return Parse<double>(WithSignInFront(text_));
}

Vector2 RemoteDataValue::Vector2Value() const {
    if (!json_ || !(json_->IsArray() || json_->IsObject()) || json_->Size() < 2) return {};
    const auto child = [&](std::size_t index) {
        // For an object the first two members count in their order, whatever their names, so {"x":
        // 1, "y": 2} gives (1, 2).
        return (json_->IsArray() ? json_->Items()[index] : json_->Members()[index].value).AsFloat();
    };
    return {child(0), child(1)};
}

bool RemoteDataValue::TryGetChildValue(std::string_view path, RemoteDataValue& child) const {
    if (Strings::IsBlank(path)) {
        child = *this;
        return true;
    }
    // The path is made relative to the root, so "a.b[0]" is selected as "$.a.b[0]". A value
    // without JSON has no children.
    const JsonValue* found = json_ ? json_->Select("$." + std::string(path)) : nullptr;
    child = found ? FromJson(*found) : RemoteDataValue();
    return found != nullptr;
}

bool RemoteDataValue::TryGetChildValue(const RemoteKeyTree& path, RemoteDataValue& child) const {
    // {"a", "b"} becomes "a.b". An empty list becomes a blank path and so gives this value itself.
    return TryGetChildValue(Strings::Join(".", path), child);
}

bool RemoteDataValue::TryRead(const Type& type, const std::type_info& name, void* value) const {
    try {
        // Reads the text and not json_, which FromText leaves unset for all but objects. If this
        // throws, the target may be partly filled, which is why TryGetTypedValue resets it
        // afterwards.
        JsonNetDataStorageUtils::GetJsonSerializer().Populate(text_, type, value);
        return true;
    } catch (const Exception&) {
        Debug::LogException(std::current_exception());
        Debug::LogErrorFormat(
            "Failed to deserialize to string to type {0}.\nRead previous exception.\nString value: {1}", TypeName(name),
            text_);
        return false;
    }
}

} // namespace Qorv
