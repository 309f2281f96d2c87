#pragma once
// A briefer way to write the values of one class in asset files. It registers as a static object beside the class:
//
//   const ShortForm curveAlone{typeid(EaseBundle), &ExpandEase};

#include <typeinfo>

namespace Engine {

class JsonValue;

struct ShortForm {
    // Gives the full form, and what is in the full form already as it is. It may throw.
    using Expand = JsonValue (*)(const JsonValue& json);

    // It serves the fields that are declared as exactly this class, or as a reference to it.
    ShortForm(const std::type_info& type, Expand expand);
    static const ShortForm* For(const std::type_info& type);

    const std::type_info& type;
    Expand expand;
};

} // namespace Engine
