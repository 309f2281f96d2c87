/*
 * Creates scene objects, adds components to them, switches them on and off and searches them. An
 * object is put into its scene, or a component onto its object, before LifeCycle hears of it, so
 * hooks find it in position. Searches hand each component to a visitor, which ends the walk by
 * returning true, and reach other objects through the transforms.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/LifeCycle.h"
#include "engine/scene/Scene.h"

namespace Engine {

REGISTER_TYPE(SceneObject);

SceneObject::SceneObject(std::string name, Transform& transform) : name_(std::move(name)), transform_(&transform) {
    // Attached first, which keeps the transform at the front of the components. Without a type its
    // execution order is 0.
    Attach(transform, nullptr);
}

Ref<SceneObject> SceneObject::Create(std::string name) {
    return Create<Transform>(std::move(name));
}

Ref<SceneObject> SceneObject::Create(std::string name, Transform& transform) {
    const Ref<SceneObject> object = new SceneObject(std::move(name), transform);
    Scene::Active()->Adopt(*object);
    LifeCycle::Place(*object);
    LifeCycle::Refresh(*object);
    return object;
}

std::string SceneObject::Path() const {
    // A destroyed object's transform isn't asked, so its path is only a slash and its own name.
    const Ref<Transform> parent = IsDestroyed() ? nullptr : transform_->Parent();
    return (parent ? parent->GetObject().Path() : "") + "/" + name_;
}

void SceneObject::Layer(int layer) {
    if (layer < 0 || layer >= LayerCount) throw ArgumentOutOfRangeException(Format("There is no layer {0}.", layer));
    layer_ = layer;
}

void SceneObject::SetActive(bool active) {
    // The flag is already changed when the hooks run, and setting the value it has runs none.
    if (std::exchange(isActiveSelf_, active) != active) LifeCycle::Refresh(*this);
}

Ref<Scene> SceneObject::GetScene() const {
    // Only root objects store their scene, so a moved tree needs no update below its root.
    return transform_->Root().GetObject().scene_;
}

Ref<Component> SceneObject::AddComponent(const Type& type) {
    if (!type.CanCreate() || !type.IsA(typeid(Component)))
        throw ArgumentException(Format("{0} is no component that can be added.", type.Name()));
    const Ref<Component> component = static_cast<Component*>(type.Create());
    AttachAndWake(*component);
    return component;
}

void SceneObject::Attach(Component& component, const Type* type) {
    component.executionOrder_ = type ? type->ExecutionOrder() : 0;
    component.object_ = this;
    components_.push_back(&component);
}

void SceneObject::AttachAndWake(Component& component) {
    // Null for a class that isn't registered, which then has no limit and no companions.
    const Type* type = Type::Find(typeid(component));
    if (type) {
        if (const Type* limited = type->AtMostOneOf(); limited && GetComponent(*limited)) {
            // The caller has already created the component and nothing owns it yet, so it is
            // buried before the throw.
            Graveyard::Bury(component);
            throw InvalidOperationException(Format("{0} already has a {1}.", Path(), limited->Name()));
        }
        // A companion added here brings its own companions first, so the deepest need is attached
        // before the rest.
        for (const TypeGetter companion : type->Companions())
            if (!companion().IsA(typeid(Transform)) && !GetComponent(companion())) AddComponent(companion());
    }
    Attach(component, type);
    // Components of a template are attached but get no hooks.
    if (IsTemplate()) return;
    LifeCycle::Place(component);
    LifeCycle::Refresh(component);
}

Ref<Component> SceneObject::GetComponent(const Type& wanted) const {
    for (Component* component : components_) {
        const Type* type = Type::Find(typeid(*component));
        // Unregistered components are passed over here, while the search by C++ class finds them
        // through dynamic_cast.
        if (type && type->IsA(wanted)) return component;
    }
    return nullptr;
}

bool SceneObject::Visit(Scope scope, Search search, Visitor visitor, void* result) const {
    if (scope == Scope::Parents) return VisitUpwards(search, visitor, result);
    // The starting object's components are visited even if it is switched off; the search setting
    // counts only for the objects beyond it.
    for (Component* component : components_)
        if (visitor(*component, result)) return true;
    if (scope == Scope::Self) return false;
    for (const Transform* child : transform_->Children()) {
        const SceneObject& object = child->GetObject();
        // Leaves out the whole branch. Going by the object's own flag rather than the state in the
        // hierarchy lets the search work in templates, which are never active there.
        if (search == Search::ActiveOnly && !object.isActiveSelf_) continue;
        if (object.Visit(scope, search, visitor, result)) return true;
    }
    return false;
}

bool SceneObject::VisitUpwards(Search search, Visitor visitor, void* result) const {
    if (Visit(Scope::Self, search, visitor, result)) return true;
    for (const Transform* parent = transform_->parent_; parent; parent = parent->parent_) {
        const SceneObject& object = parent->GetObject();
        // Passes over this parent only; the walk goes on to those above it.
        if (search == Search::ActiveOnly && !object.isActiveSelf_) continue;
        if (object.Visit(Scope::Self, search, visitor, result)) return true;
    }
    return false;
}

void Destroy(const Ref<SceneObject>& object) {
    if (object) LifeCycle::Condemn(object);
}

void DestroyNow(const Ref<SceneObject>& object) {
    // Wraps the object as a list of one, which lives until the call returns. An empty reference is
    // ignored.
    if (object) LifeCycle::DestroyNow(std::array{object});
}

} // namespace Engine
