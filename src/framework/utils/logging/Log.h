#pragma once
// The header with which a log message begins: the name of the caller's own class in square brackets, and a blank.

#include "engine/base/TypeName.h"
#include "engine/objects/Ref.h"

#include <string>
#include <string_view>

namespace Qorv::Log {

// An object, which stands for the name of its run-time class, or a name.
struct Caller {
    Caller(const char* name) : name(name) {}
    Caller(const std::string& name) : name(name) {}
    Caller(std::string_view name) : name(name) {}
    template <class T> Caller(const Engine::Ref<T>& object) : Caller(&*object) {}
    template <class T> Caller(const T* object) {
        if (!object) Engine::ThrowNullReference(typeid(T*));
        name = Engine::TypeName(typeid(*object));
    }

    std::string_view name;
};

std::string I(Caller caller);
std::string I(Caller caller, std::string_view methodName);

// For lines that should align: the brackets and what is in them take up exactly this length.
std::string I(Caller caller, int constantLength);
std::string EnsureConstantLength(std::string_view name, int length);

} // namespace Qorv::Log
