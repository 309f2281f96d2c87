/*
 * Copies trees of scene objects, and single objects stored in place, by walking their described
 * fields. A tree is copied in three passes: first all objects and components are made and paired
 * with their originals, then fields are filled, then hooks run. The pairs are the shared state
 * that turns inner references to their copies, so a reference can be resolved even if its target
 * comes later in the tree. A Cloner keeps its pairs, so they serve one copy operation.
 */
#include "engine/assets/Cloner.h"

#include "engine/assets/DataAsset.h"
#include "engine/objects/Any.h"
#include "engine/reflection/Type.h"
#include "engine/scene/ObjectAssembly.h"

namespace Engine {

// Uses a fresh Cloner, so nothing from an earlier copy can be taken for a counterpart.
Ref<Object> Cloner::CopyValue(const Object& original) {
    const Ref<Object> copy = Share(Type::Of(original).Create());
    Cloner().CopyFields(*copy, original);
    return copy;
}

SceneObject& Cloner::CopyTree(const SceneObject& original) {
    SceneObject& root = CopyStructure(original, nullptr);
    // Objects stored in place join the pairs on the way, with their fields copied already.
    const std::size_t count = pairs_.size();
    // Goes by index up to the old size, because copying fields can append pairs for objects stored
    // in place. Iterators wouldn't survive that growth.
    for (std::size_t index = 0; index < count; ++index) {
        // Taken by value, since the element can move when pairs_ grows during the copying.
        const Pair pair = pairs_[index];
        if (pair.type) CopyFields(*pair.type, AddressOf(*pair.copy), AddressOf(*pair.original));
    }
    // Hooks wait for a loop of their own, so that a hook which follows a reference into the tree
    // finds the fields there filled.
    for (std::size_t index = 0; index < count; ++index) {
        const Pair& pair = pairs_[index];
        if (pair.type)
            pair.type->RunHook(TypeHook::AfterLoad, AddressOf(*pair.copy));
        else
            ObjectAssembly::Settle(static_cast<SceneObject&>(*pair.copy));
    }
    return root;
}

// Scene objects have no described fields here, so name, tag, layer and active state are carried
// over by hand, and their pair has a null type. An object with a transform and one more component
// adds three pairs, followed by those of its children.
SceneObject& Cloner::CopyStructure(const SceneObject& original, SceneObject* parent) {
    const Type& kindOfTransform = Type::Of(original.GetTransform());
    SceneObject& copy = ObjectAssembly::NewObject(original.Name(), kindOfTransform, parent);
    copy.Tag(original.Tag());
    copy.Layer(original.Layer());
    copy.SetActive(original.ActiveSelf());
    pairs_.push_back({&original, &copy, nullptr});
    pairs_.push_back({&original.GetTransform(), &copy.GetTransform(), &kindOfTransform});
    // The first component is the transform, which NewObject has made already and which was paired
    // above.
    for (const Component* component : original.Components().subspan(1)) {
        const Type& type = Type::Of(*component);
        pairs_.push_back({component, &ObjectAssembly::NewComponent(copy, type), &type});
    }
    for (const Transform* child : original.GetTransform().Children())
        CopyStructure(child->GetObject(), &copy);
    return copy;
}

void Cloner::CopyFields(Object& copy, const Object& original) {
    const Type& type = Type::Of(original);
    // The pair must be there before the fields are copied. An object that refers back to itself,
    // directly or through others, then finds its copy instead of being copied without end.
    pairs_.push_back({&original, &copy, &type});
    Copy(type, AddressOf(copy), AddressOf(original));
}

Object* Cloner::CopyOf(const Object& original) const {
    for (const Pair& pair : pairs_)
        if (pair.original == &original) return pair.copy.Get();
    return nullptr;
}

void Cloner::CopyFields(const Type& type, void* to, const void* from) {
    for (const Field& field : type.Fields()) {
        // A value without references can be copied whole. The others are opened up, so that each
        // reference inside can be turned.
        if (!field.ValueType().HoldsReferences()) {
            field.Copy(to, from);
            continue;
        }
        field.Read(from, [&](const void* source) {
            field.Edit(to, [&](void* target) { Copy(field.ValueType(), target, source); });
        });
    }
}

void Cloner::Copy(const Type& type, void* to, const void* from) {
    if (!type.HoldsReferences() && !type.IsObject()) return type.Assign(to, from);
    switch (type.Kind()) {
    case TypeKind::Optional:
    case TypeKind::List:
        // Clearing first drops the old elements, so nothing is merged. An optional passes through
        // here as a list of at most one element.
        type.Clear(to);
        type.Resize(to, type.Size(from));
        for (std::size_t index = 0; index < type.Size(from); ++index)
            Copy(type.Element(), type.At(to, index), type.At(from, index));
        return;
    case TypeKind::Map:
        type.Clear(to);
        return type.ForEach(from, [&](const void* key, const void* value) {
            // The key is completed inside Insert, before the value is copied to the place that
            // Insert returns. Keys go through Copy as well, so references in them are turned too.
            Copy(type.Element(), type.Insert(to, [&](void* newKey) { Copy(type.Key(), newKey, key); }), value);
        });
    case TypeKind::Reference: type.SetObject(to, Counterpart(type.GetObject(from))); return;
    case TypeKind::Any: {
        const Any& any = *static_cast<const Any*>(from);
        const Ref<Object> object = any.As<Object>();
        *static_cast<Any*>(to) = object ? Any(Counterpart(object.Get())) : any;
        return;
    }
    case TypeKind::Wrapper:
        type.Wrapped().Read(from, [&](const void* source) {
            type.Wrapped().Edit(to, [&](void* target) { Copy(type.Wrapped().ValueType(), target, source); });
        });
        return type.RunHook(TypeHook::AfterLoad, to);
    case TypeKind::Class: CopyFields(type, to, from); return type.RunHook(TypeHook::AfterLoad, to);
    default: return type.Assign(to, from);
    }
}

// Decides what a copied reference points to, and the order matters. Assets are shared before any
// search; what was copied already gives its one copy, so two references to the same object still
// meet. Of the rest, only shared objects of a creatable class are copied, and others, such as a
// scene object outside the tree, stay as they are.
Object* Cloner::Counterpart(Object* object) {
    if (!object) return nullptr;
    const bool isShared = object->GetLife().isShared;
    if (isShared && dynamic_cast<DataAsset*>(object)) return object;
    if (Object* copy = CopyOf(*object)) return copy;

    const Type* type = isShared ? Type::Find(typeid(*object)) : nullptr;
    if (!type || !type->CanCreate()) return object;
    const Ref<Object> copy = Share(type->Create());
    CopyFields(*copy, *object);
    // The raw pointer outlives the local Ref because the pair holds one as well, for as long as
    // the Cloner lives.
    return copy.Get();
}

} // namespace Engine
