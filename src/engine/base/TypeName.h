#pragma once
// Readable names of C++ types, for log lines and error texts. Names that are stored in files come from a class's
// description instead, so that renaming a class breaks no save.

#include <string>
#include <typeinfo>

namespace Engine {

// The name without any namespace or outer class, template arguments included: "Pocket<int>".
const std::string& TypeName(const std::type_info& type);

// The name with all its namespaces: "Entities::Pocket<int>".
std::string QualifiedTypeName(const std::type_info& type);

template <class T> const std::string& TypeName() {
    return TypeName(typeid(T));
}

} // namespace Engine
