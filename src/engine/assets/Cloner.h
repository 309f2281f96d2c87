#pragma once
// Copies described fields from one object to another. A reference to something that was copied along is turned to its
// copy, an object stored in place is copied too, and everything else, assets above all, is shared.

#include "engine/objects/Ref.h"

#include <vector>

namespace Engine {

class SceneObject;
class Type;

class Cloner {
public:
    // A shared copy of an object of the kind that is stored in place.
    static Ref<Object> CopyValue(const Object& original);

    // An inert copy of the tree, outside any scene.
    SceneObject& CopyTree(const SceneObject& original);
    void CopyFields(Object& copy, const Object& original);
    // None for what wasn't copied.
    Object* CopyOf(const Object& original) const;

private:
    struct Pair {
        const Object* original;
        Ref<Object> copy;
        const Type* type; // Null for a scene object.
    };

    SceneObject& CopyStructure(const SceneObject& original, SceneObject* parent);
    void CopyFields(const Type& type, void* to, const void* from);
    void Copy(const Type& type, void* to, const void* from);
    Object* Counterpart(Object* object);

    std::vector<Pair> pairs_;
};

} // namespace Engine
