#pragma once
// References inside a scene or template file.
//
//   "#"                    the template's root
//   "#Panel/Close"         by names, from the root; the first may be any descendant whose name is unique
//   "#Panel/Close:Button"  one of its components, where the field's type doesn't tell which
//   "#.", "#./Icon", "#../Icon"    from the object on which the reference stands

#include "engine/scene/SceneObject.h"

namespace Engine {

struct PathScope {
    // One for a template; a scene's paths begin with the name of one of its roots.
    std::vector<SceneObject*> roots;
    bool isScene = false;
    SceneObject* here = nullptr;

    // A scene object or a component. Throws if there is none.
    Ref<Object> Resolve(std::string_view reference) const;

private:
    SceneObject& FindObject(std::string_view path) const;
    SceneObject& FindFirstStep(std::string_view name) const;
};

} // namespace Engine
