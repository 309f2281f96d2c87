/*
 * Formats the bracketed header of a log line, optionally with a method name or fitted to a fixed
 * width.
 */
#include "framework/utils/logging/Log.h"

#include "framework/utils/extensions/StringExtensions.h"

namespace Qorv::Log {

using namespace Engine;

std::string I(Caller caller) {
    return Format("[{0}] ", caller.name);
}

std::string I(Caller caller, std::string_view methodName) {
    return Format("[{0}] {1} ", caller.name, methodName);
}

std::string I(Caller caller, int constantLength) {
    return I(EnsureConstantLength(caller.name, constantLength));
}

std::string EnsureConstantLength(std::string_view name, int length) {
    // The brackets take 2 of the length, so 10 leaves 8 for the name. The blank after them is not
    // counted.
    return StringExtensions::EnsureConstantLength(name, length - 2, ' ', "+");
}

} // namespace Qorv::Log
