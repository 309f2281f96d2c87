#pragma once
// Copies a template, or a live object, with everything below it into a scene.
//
// References inside the original point into the copy, objects stored by value are copied too, and assets are shared.
// The copy is named "Name(Clone)"; if it is active, its creation and enable hooks have run when the call returns.
// Given a component, these return that component of the copy.

#include "engine/scene/Transform.h"

namespace Engine {

struct Placement {
    Vector3 position;
    Quaternion rotation;
};

Ref<Object> InstantiateObject(const Object& original, const Ref<Transform>& parent,
                              const std::optional<Placement>& worldPlacement);

// Keeps the original's local placement. Without a parent the copy is a root of the active scene.
template <class T> Ref<T> Instantiate(const Ref<T>& original, const Ref<Transform>& parent = nullptr) {
    return InstantiateObject(dynamic_cast<const Object&>(*original), parent, std::nullopt).template As<T>();
}

template <class T>
Ref<T> Instantiate(const Ref<T>& original, Vector3 position, Quaternion rotation,
                   const Ref<Transform>& parent = nullptr) {
    return InstantiateObject(dynamic_cast<const Object&>(*original), parent, Placement{position, rotation})
        .template As<T>();
}

} // namespace Engine
