#pragma once
// Writes the saved members of described classes as JSON and reads them back: the form of saves and remote data. This
// class holds the settings and starts an operation; JsonOutput and JsonInput do the walking.

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

#include <functional>
#include <memory>

namespace Engine {

// The text is JSON, but doesn't fit what it is read into; or a value cannot be written.
// clang-format off
struct JsonSerializationException : JsonException { using JsonException::JsonException; };
// clang-format on

// Auto writes "$type" where an object is not of its declared class, Objects on every object.
enum class TypeNameHandling { None = 0, Objects = 1, Auto = 4 };
enum class MetadataPropertyHandling { Default = 0, Ignore = 2 };
enum class MissingMemberHandling { Ignore, Error };
// Unless they are replaced, objects that are there are filled in place, lists are added to and maps merged.
enum class ObjectCreationHandling { Auto, Reuse, Replace };
enum class NullValueHandling { Include, Ignore };
enum class DefaultValueHandling { Include, Ignore };
enum class ReferenceLoopHandling { Error, Ignore, Serialize };
// Whether an enumeration may get a number that none of its members, or no set of its flags, has.
enum class UnknownEnumNumberHandling { Accept, Error };

// Translates between classes and the texts of "$type".
class SerializationBinder {
public:
    virtual ~SerializationBinder() = default;
    virtual std::string NameOf(const Type& type) const = 0;
    // Throws for a name that it doesn't know.
    virtual const Type& Resolve(std::string_view name) const = 0;
};

// A member or an item could not be read. A handler that sets `isHandled` has it passed over, and the read goes on.
struct JsonReadError {
    std::exception_ptr error;
    std::string path;
    bool isListItem = false;
    bool isHandled = false;
};

struct JsonSerializerSettings {
    TypeNameHandling typeNameHandling = TypeNameHandling::Auto;
    MetadataPropertyHandling metadataPropertyHandling = MetadataPropertyHandling::Default;
    MissingMemberHandling missingMemberHandling = MissingMemberHandling::Ignore;
    ObjectCreationHandling objectCreationHandling = ObjectCreationHandling::Auto;
    NullValueHandling nullValueHandling = NullValueHandling::Include;
    DefaultValueHandling defaultValueHandling = DefaultValueHandling::Include;
    ReferenceLoopHandling referenceLoopHandling = ReferenceLoopHandling::Error;
    UnknownEnumNumberHandling unknownEnumNumberHandling = UnknownEnumNumberHandling::Accept;
    // Without one, a class goes by its stored name or else its full name.
    std::shared_ptr<SerializationBinder> binder;
    // The first that can convert a type is asked; a member's own converter comes before all of them.
    std::vector<std::shared_ptr<JsonConverter>> converters;
    std::vector<std::function<void(JsonReadError&)>> errorHandlers;
};

// Where a read takes its JSON from. From a damaged text everything before the break is read; then the read throws.
class JsonSource {
public:
    JsonSource(const JsonValue& tree) : tree_(&tree) {}
    JsonSource(std::string_view text);
    JsonSource(const std::string& text) : JsonSource(std::string_view(text)) {}
    JsonSource(const char* text) : JsonSource(std::string_view(text)) {}

    const JsonValue& Root() const { return tree_ ? *tree_ : parsed_.value; }
    const std::string& Damage() const { return parsed_.error; }

private:
    const JsonValue* tree_ = nullptr;
    PartialJson parsed_;
};

class JsonSerializer {
public:
    JsonSerializer() = default;
    explicit JsonSerializer(JsonSerializerSettings settings) : settings_(std::move(settings)) {}

    JsonSerializerSettings& Settings() { return settings_; }

    // Without a declared class the root gets no "$type".
    std::string SerializeObject(const Object* object, const Type* declared = nullptr,
                                JsonFormatting formatting = JsonFormatting::Compact);
    std::string Serialize(const Type& type, const void* value, JsonFormatting formatting = JsonFormatting::Compact);
    template <class T> std::string Serialize(const T& value, JsonFormatting formatting = JsonFormatting::Compact) {
        if constexpr (std::is_base_of_v<Object, T>)
            return SerializeObject(&value, nullptr, formatting);
        else
            return Serialize(TypeOf<T>(), &value, formatting);
    }

    // An object is asked for as its Ref: Deserialize<Ref<IReward>>(text).
    template <class T> T Deserialize(const JsonSource& json) {
        T value{};
        Populate(json, TypeOf<T>(), &value);
        return value;
    }
    Ref<Object> DeserializeObject(const JsonSource& json, const Type& declared);

    // Reads over what is there: members that the JSON doesn't name keep their values.
    void PopulateObject(const JsonSource& json, Object& target);
    void Populate(const JsonSource& json, const Type& type, void* target);
    template <class T> void Populate(const JsonSource& json, T& target) {
        if constexpr (std::is_base_of_v<Object, T>)
            PopulateObject(json, target);
        else if constexpr (IsRef<std::remove_const_t<T>>)
            PopulateObject(json, *Ref<Object>(target.AsObject()));
        else
            Populate(json, TypeOf<T>(), &target);
    }

    std::string NameOf(const Type& type) const;
    const Type& Resolve(std::string_view typeName) const;

private:
    JsonSerializerSettings settings_;
};

} // namespace Engine
