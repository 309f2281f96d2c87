#pragma once
// The "$type" names of saves. A class is written under its short name, or else as "Namespace.Class, Module". Reading
// also knows former names and aliases; a current name wins over them.

#include "engine/Engine.h"
#include "engine/serialization/JsonSerializer.h"

#include <map>

namespace Qorv {

// clang-format off
struct JsonSerializationBinderException : JsonSerializationException { using JsonSerializationException::JsonSerializationException; };
// clang-format on

class JsonTypeNameSerializationBinder : public SerializationBinder {
public:
    JsonTypeNameSerializationBinder();

    std::string NameOf(const Type& type) const override;
    // The module is passed over, since all classes live in one. Throws a JsonSerializationBinderException.
    const Type& Resolve(std::string_view name) const override;
    // Short names, aliases and former names only; null for any other.
    const Type* BindToType(std::string_view typeName) const;

    void RegisterType(const Type& type, std::string name);
    void RegisterFormerName(const Type& type, std::string name);
    // An alias, which is read but never written.
    void BindNameToTypeOnly(std::string name, const Type* type);

private:
    using NameTable = std::map<std::string, const Type*, std::less<>>;

    std::map<const Type*, std::string> typeToName_;
    NameTable nameToType_;
    NameTable formerNameToType_;
};

} // namespace Qorv
