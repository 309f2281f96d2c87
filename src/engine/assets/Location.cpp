/*
 * Spells out a place in growing text; each step returns a longer copy, so siblings can share one
 * start.
 */
#include "engine/assets/Location.h"

#include "engine/base/Logger.h"

namespace Engine {

Location Location::operator/(std::string_view key) const {
    Location inner = *this;
    // The bare ID is followed by a space, a later key by a dot: "a:" / "b" / "c" gives "a: b.c".
    inner.text_.append(text_.ends_with(':') ? " " : ".").append(key);
    return inner;
}

Location Location::operator[](std::size_t index) const {
    Location inner = *this;
    inner.text_ += "[" + std::to_string(index) + "]";
    return inner;
}

void Location::Report(std::string_view mistake) const {
    Logger::Error(text_ + (text_.ends_with(':') ? " " : ": ") + std::string(mistake));
}

} // namespace Engine
