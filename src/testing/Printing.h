#pragma once
// How a failed test writes references. All tests get this with their precompiled header, so that it holds everywhere.

#include "engine/objects/Ref.h"

#include <ostream>

namespace Engine {

template <class T> void PrintTo(const Ref<T>& reference, std::ostream* out) {
    const Object* object = reference.AsObject();
    *out << (object ? object->ToString() : "none");
}

} // namespace Engine
