/*
 * Builds the bracketed caller prefix of log lines, optionally with a method name or at a fixed
 * width so that messages line up.
 */
#include "utils/logging/Log.h"

#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"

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
    // Two places go to the brackets. For "Inventory" and a length of 10 the room is 8, so it
    // becomes "Invento+".
    const int room = length - 2;
    if (Unicode::CharacterCount(name) <= room) return Strings::PadRight(name, room);
    if (room < 1) throw ArgumentOutOfRangeException("Length cannot be less than 3.");
    return Format("{0}+", Unicode::FirstCharacters(name, room - 1));
}

} // namespace Qorv::Log
