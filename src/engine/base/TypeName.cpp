/*
 * Turns the compiler's type names into short readable ones for messages. A name is demangled,
 * freed of library noise and stripped of its scopes, and TypeName keeps the result for later
 * calls.
 */
#include "engine/base/TypeName.h"

#include "engine/base/Strings.h"

#include <cctype>
#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <mutex>
#include <typeindex>
#include <unordered_map>

namespace Engine {
namespace {

std::string Demangle(const char* mangled) {
    // The demangler allocates its result with malloc, hence free. It returns null for a name it
    // can't read, which is then used as it is.
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(mangled, nullptr, nullptr, nullptr),
                                                           &std::free);
    return name ? name.get() : mangled;
}

std::string WithoutScopes(std::string name) {
    // Each pass removes one identifier with its "::", also inside template arguments:
    // "std::vector<Engine::Item>" becomes "vector<Engine::Item>" and then "vector<Item>".
    for (auto end = name.find("::"); end != std::string::npos; end = name.find("::")) {
        auto start = end;
        while (start > 0 && (std::isalnum(static_cast<unsigned char>(name[start - 1])) || name[start - 1] == '_'))
            --start;
        name.erase(start, end + 2 - start);
    }
    return name;
}

} // namespace

std::string QualifiedTypeName(const std::type_info& type) {
    auto name = Demangle(type.name());
    name = Strings::Replace(name, "(anonymous namespace)::", "");
    // Must come before the last replacement, whose search text has no space between its closing
    // brackets.
    name = Strings::Replace(name, " >", ">");
    name = Strings::Replace(name, "__cxx11::", "");
    return Strings::Replace(name, "basic_string<char, std::char_traits<char>, std::allocator<char>>", "string");
}

const std::string& TypeName(const std::type_info& type) {
    // Never freed: static destructors and other threads may still log.
    static auto& lock = *new std::mutex;
    static auto& names = *new std::unordered_map<std::type_index, std::string>;
    const std::scoped_lock locked(lock);
    auto [entry, isNew] = names.try_emplace(type);
    if (isNew) entry->second = WithoutScopes(QualifiedTypeName(type));
    // The reference remains valid after unlocking: entries are never erased, and growth of the map
    // doesn't move them.
    return entry->second;
}

} // namespace Engine
