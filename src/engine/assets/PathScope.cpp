/*
 * Turns a reference such as "#Panel/Close:Button" into the object or component that it names.
 * Resolve cuts the text at the colon, FindObject walks the names before it, and ComponentNamed
 * picks by the class names after it. The first name is special, as FindFirstStep may search whole
 * trees for it; later names go one level at a time through Step. A lookup that finds nothing
 * throws, with a message for whoever wrote the file.
 */
#include "engine/assets/PathScope.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Type.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

// The alternatives are tried in their own order: "A|B" looks for A on all components before it
// looks for B. A component also matches by the other types in its lineage.
Ref<Component> ComponentNamed(const SceneObject& object, std::string_view classNames) {
    for (const std::string& className : Strings::Split(classNames, "|"))
        for (Component* component : object.Components())
            for (const Type* type : Type::Of(*component).Lineage())
                if (type->Name() == className || type == Type::Find(className)) return component;
    throw InvalidDataException(Format("{0} has no {1}.", object.Path(), classNames));
}

void CollectNamed(SceneObject& object, std::string_view name, std::vector<SceneObject*>& found) {
    if (object.Name() == name) found.push_back(&object);
    for (const Transform* child : object.GetTransform().Children())
        CollectNamed(child->GetObject(), name, found);
}

SceneObject& Step(const SceneObject& from, std::string_view name) {
    const Transform& transform = from.GetTransform();
    const Ref<Transform> next = name == ".." ? transform.Parent() : transform.Find(name);
    if (!next) throw InvalidDataException(Format("{0} has no \"{1}\".", from.Path(), name));
    return next->GetObject();
}

} // namespace

Ref<Object> PathScope::Resolve(std::string_view reference) const {
    if (roots.empty()) throw InvalidDataException("Only scenes and templates can refer into themselves.");
    const std::size_t colon = reference.find(':');
    // Without a colon the first cut keeps everything; the second drops the "#".
    // "#Panel/Close:Button" leaves "Panel/Close", and "#" leaves the empty path, which means the
    // first root.
    SceneObject& object = FindObject(reference.substr(0, colon).substr(1));
    if (colon == std::string_view::npos) return &object;
    return ComponentNamed(object, reference.substr(colon + 1));
}

SceneObject& PathScope::FindObject(std::string_view path) const {
    if (path.empty()) return *roots.front();
    const std::vector<std::string> names = Strings::Split(path, "/");
    SceneObject* object = &FindFirstStep(names.front());
    for (std::size_t index = 1; index < names.size(); ++index)
        object = &Step(*object, names[index]);
    return *object;
}

SceneObject& PathScope::FindFirstStep(std::string_view name) const {
    if (here && name == ".") return *here;
    if (here && name == "..") return Step(*here, name);
    std::vector<SceneObject*> found;
    for (SceneObject* root : roots) {
        // In a scene a root's name wins over equal names deeper down; in a template a direct child
        // does.
        if (isScene && root->Name() == name) return *root;
        if (const Ref<Transform> child = root->GetTransform().Find(name); child && !isScene) return child->GetObject();
        CollectNamed(*root, name, found);
    }
    // A deeper name must be unique over all roots, so two objects called "Close" are refused
    // rather than one being picked.
    if (found.size() == 1) return *found.front();
    throw InvalidDataException(Format("{0} objects are named \"{1}\".", found.empty() ? "No" : "Several", name));
}

} // namespace Engine
