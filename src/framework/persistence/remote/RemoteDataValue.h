#pragma once
// One value of the remote data, as text and as JSON, with readers for what it may hold. A JSON string keeps its quotes
// in the text: read it with TypedValue<std::string>().

#include "engine/Engine.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/TypeOf.h"

namespace Qorv {

// Member names that lead into a value, outermost first.
using RemoteKeyTree = std::vector<std::string>;

enum class RemoteUpdateResolveResult { Fail, Success };
enum class RemoteWarnings { Silent, Logged };

// After a Fail the value is an empty one.
template <class TValue> using RemoteUpdateResolveDelegate = Action<TValue, RemoteUpdateResolveResult>;

class RemoteDataValue {
public:
    RemoteDataValue() = default;
    static RemoteDataValue FromJson(JsonValue json);
    // It has children only if the text is a JSON object.
    static RemoteDataValue FromText(std::string text);

    const std::string& StringValue() const { return text_; }
    bool HasValue() const { return !text_.empty(); }
    const std::optional<JsonValue>& Json() const { return json_; }

    // These throw a FormatException for a text that doesn't fit. Truth may also be written 1, t, yes, y or on.
    bool BooleanValue() const;
    int IntValue() const;
    std::int64_t LongValue() const;
    float FloatValue() const;
    double DoubleValue() const;
    // Zero unless there are two children.
    Vector2 Vector2Value() const;

    // Through the save serializer. A failure is logged, and gives false and an empty T.
    template <class T> bool TryGetTypedValue(T& value) const {
        value = T{};
        if (TryRead(TypeOf<T>(), typeid(T), &value)) return true;
        value = T{};
        return false;
    }
    template <class T> T TypedValue() const {
        T value{};
        TryGetTypedValue(value);
        return value;
    }

    // A path such as "offers[0].price"; a blank one gives this value itself.
    bool TryGetChildValue(std::string_view path, RemoteDataValue& child) const;
    bool TryGetChildValue(const RemoteKeyTree& path, RemoteDataValue& child) const;

private:
    bool TryRead(const Type& type, const std::type_info& name, void* value) const;

    std::string text_;
    std::optional<JsonValue> json_;
};

} // namespace Qorv
