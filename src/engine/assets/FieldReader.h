#pragma once
// Fills described values from the JSON of an asset file. What the JSON doesn't name keeps its value, which is how
// defaults, inheritance and the changes to nested templates all work. A mistake is logged and costs only its own value.

#include "engine/assets/Location.h"
#include "engine/assets/PathScope.h"

namespace Engine {

class JsonValue;
class Type;

class FieldReader {
public:
    explicit FieldReader(PathScope scope = {}) : scope_(std::move(scope)) {}

    // The class that the object's "$type" names, or the wanted one without it. Throws unless it is a `wanted` that can
    // be created.
    static const Type& ClassNamedIn(const JsonValue& json, const Type& wanted);

    // True for an object that belongs to the field that holds it, and has neither a file nor a scene object.
    static bool IsStoredInPlace(const Object& object);

    void ReadFields(const Type& type, void* value, const JsonValue& json, const Location& location) const;

private:
    void Read(const Type& type, void* value, const JsonValue& json, const Location& location) const;
    void ReadOptional(const Type& type, void* value, const JsonValue& json, const Location& location) const;
    void ReadList(const Type& type, void* list, const JsonValue& json, const Location& location) const;
    void ReadKeyedItems(const Type& type, void* list, const JsonValue& json, const Location& location) const;
    void ReadMap(const Type& type, void* map, const JsonValue& json, const Location& location) const;
    void ReadReference(const Type& type, void* reference, const JsonValue& json, const Location& location) const;
    void ReadAny(void* any, const JsonValue& json, const Location& location) const;
    Ref<Object> ReadInPlace(const Type& wanted, Object* present, const JsonValue& json, const Location& location) const;
    Ref<Object> Resolve(std::string_view text, const Type& wanted) const;

    PathScope scope_;
};

} // namespace Engine
