#pragma once
// Conditions on the symbols that a build defines, such as one that leaves purchases out, and the rule by which they
// switch something off.

#include "engine/Engine.h"

#include <array>

namespace Qorv {

// Marks assets that store something which depends on the build's symbols.
class IRuntimeDefineRefreshable {
public:
    virtual ~IRuntimeDefineRefreshable() = default;
};

class ScriptingDefineCondition {
public:
    ScriptingDefineCondition() = default;
    ScriptingDefineCondition(std::string define, bool invert) : Define_(std::move(define)), Invert_(invert) {}

    static void Describe(TypeBuilder<ScriptingDefineCondition>& type);

    // A blank one is no condition.
    const std::string& Define() const { return Define_; }
    // Whether the symbol must be absent.
    bool Invert() const { return Invert_; }

    bool operator==(const ScriptingDefineCondition&) const = default;
    std::size_t GetHashCode() const { return std::hash<std::string>()(Define_) * 2 + Invert_; }

private:
    std::string Define_;
    bool Invert_ = false;
};

namespace RuntimeDefineUtils {

// What compilers and platforms define by themselves, so that no build has to list it.
inline constexpr std::array BUILT_IN_SYMBOLS{"__linux__", "__ANDROID__", "__APPLE__", "_WIN32",     "__EMSCRIPTEN__",
                                             "__LP64__",  "__clang__",   "NDEBUG",    "__cplusplus"};

// True, for "disabled", if any condition doesn't hold.
bool ResolveState(const std::vector<ScriptingDefineCondition>& defineConditions,
                  const std::vector<std::string>& currentDefines);

} // namespace RuntimeDefineUtils
} // namespace Qorv
