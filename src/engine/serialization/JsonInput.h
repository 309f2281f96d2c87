#pragma once
// One read of a JsonSerializer: fills described values from a tree, and keeps the path for error texts. Converters get
// it to read the values inside their own.

#include "engine/serialization/ConverterChoice.h"
#include "engine/serialization/JsonSerializer.h"

#include <variant>

namespace Engine {

class JsonInput {
public:
    JsonInput(JsonSerializer& serializer, const JsonSource& source);

    JsonSerializer& Serializer() const { return serializer_; }

    // Runs the whole read, and reports the damage of the text once all before it is read.
    void ReadRoot(FunctionRef<void()> read);

    // Reads over what the value holds, or from a fresh start.
    void Read(const JsonValue& json, const Type& type, void* value,
              ObjectCreationHandling creation = ObjectCreationHandling::Reuse);
    template <class T> T Read(const JsonValue& json) {
        T value{};
        Read(json, TypeOf<T>(), &value);
        return value;
    }
    Ref<Object> ReadObject(const JsonValue& json, const Type& declared);
    void Populate(const JsonValue& json, Object& target);
    void ReadKey(std::string_view name, const Type& type, void* key);
    // A new entry that cannot be read is taken out again.
    void ReadEntry(const JsonMember& entry, const Type& mapType, void* map, ObjectCreationHandling creation);
    // Throws if the object is not of the class that the reference points to.
    void Store(const Ref<Object>& object, const Type& referenceType, void* reference) const;

    // Such as "quests[2].reward".
    std::string Path() const;
    [[noreturn]] void Fail(const std::string& message, std::exception_ptr inner = nullptr) const;

private:
    using Step = std::variant<std::string_view, std::size_t>;

    void ReadLeaf(const JsonValue& json, const Type& type, void* value);
    void ReadList(const JsonValue& json, const Type& type, void* list);
    void ReadMap(const JsonValue& json, const Type& type, void* map);
    Any ReadAny(const JsonValue& json);
    Ref<Object> ReadObject(const JsonValue& json, const Type& declared, Object* existing);
    const Type* NamedType(const JsonValue& json) const;
    void ReadMembers(const JsonValue& json, const Type& type, void* owner);
    void ReadMember(const JsonValue& json, const Field& field, void* value);
    bool TryConvert(const JsonValue& json, const Type& chosenBy, const Type& type, void* value);
    // Reads one member or item, and offers its error to the handlers.
    void ReadAt(Step step, FunctionRef<void()> read);
    void Expect(JsonKind kind, const JsonValue& json, const Type& type) const;
    void StopIfCutOff(const JsonValue& json);

    JsonSerializer& serializer_;
    const JsonSerializerSettings& settings_;
    const JsonSource& source_;
    ConverterChoice converters_;
    std::vector<Step> path_;
    bool isFailing_ = false; // The error on its way out is none for the handlers of the outer levels.
};

} // namespace Engine
