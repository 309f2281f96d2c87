#pragma once
// Builds the inert objects of a template or a scene from its file; docs/engine/assets.md shows the format.
//
// It first makes all objects and components, those of nested templates included, and only then fills their fields, so
// that references may point anywhere in the tree. Fills run in the order in which they were met: an inner template's
// own values first, then the changes that the outer file makes to them.

#include "engine/assets/Location.h"
#include "engine/assets/PathScope.h"
#include "engine/base/FunctionRef.h"

#include <deque>

namespace Engine {

class JsonValue;

class TreeReader {
public:
    // `enter` gets the root before any field is filled, for what refers back to this template.
    static Ref<SceneObject> ReadTemplate(const std::string& id, FunctionRef<void(SceneObject&)> enter);
    static std::vector<Ref<SceneObject>> ReadScene(const std::string& id);

private:
    struct Fill {
        Component* component;
        const JsonValue* json;
        const PathScope* scope;
        Location location;
    };

    SceneObject& BuildFile(const std::string& id, SceneObject* parent, const Type* kindOfTransform);
    SceneObject& Build(const JsonValue& json, SceneObject* parent, const Type* kindOfTransform, const PathScope& scope,
                       const Location& location);
    void Apply(SceneObject& object, const JsonValue& json, const PathScope& scope, const Location& location);
    void ApplyMember(SceneObject& object, std::string_view key, const JsonValue& json, const PathScope& scope,
                     const Location& location);
    void AddComponent(SceneObject& object, const JsonValue& json, const PathScope& scope, const Location& location);
    void ApplyChanges(SceneObject& object, const JsonValue& changes, const PathScope& scope, const Location& location);
    void Finish(SceneObject& object, const Location& location) const;
    void FillAll() const;

    std::vector<Fill> fills_;
    std::deque<PathScope> scopes_; // One for each file that is read; a deque, because fills point into it.
    std::vector<std::string> openFiles_;
};

} // namespace Engine
