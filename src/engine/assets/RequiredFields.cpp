/*
 * Walks loaded values by reflection and gathers a message for each required reference that is
 * null. FindInFields goes through the fields of one object and FindIn through one value, and they
 * call each other for as long as values nest. FindInTree starts that walk for the components of a
 * whole tree of scene objects. Check chooses the start, decides whether the messages count, and
 * logs them under the asset's ID.
 */
#include "engine/assets/RequiredFields.h"

#include "engine/assets/AssetCatalog.h"
#include "engine/assets/AssetSources.h"
#include "engine/assets/AssetStore.h"
#include "engine/assets/FieldReader.h"
#include "engine/base/Format.h"
#include "engine/base/Logger.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Type.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace Engine {
namespace {

using Mistakes = std::vector<std::string>;

void FindIn(const Type& type, const void* value, Mistakes& mistakes);

void FindInFields(const Type& type, const void* owner, Mistakes& mistakes) {
    for (const Field& field : type.Fields()) {
        const Type& fieldType = field.ValueType();
        // Values that can't hold a reference are passed over before they are read.
        if (!fieldType.HoldsReferences()) continue;
        field.Read(owner, [&](const void* value) {
            // A required reference that is set still goes on to FindIn, since its object may have
            // required fields of its own.
            if (field.IsRequired() && !fieldType.GetObject(value))
                mistakes.push_back(Format("{0} needs its \"{1}\".", type.Name(), field.Name()));
            else
                FindIn(fieldType, value, mistakes);
        });
    }
}

void FindIn(const Type& type, const void* value, Mistakes& mistakes) {
    if (!type.HoldsReferences()) return;
    switch (type.Kind()) {
    case TypeKind::Optional:
    case TypeKind::List:
        // An optional is walked like a list, with Size telling whether there is anything to visit.
        for (std::size_t index = 0; index < type.Size(value); ++index)
            FindIn(type.Element(), type.At(value, index), mistakes);
        return;
    case TypeKind::Map:
        return type.ForEach(value, [&](const void*, const void* item) { FindIn(type.Element(), item, mistakes); });
    case TypeKind::Class: return FindInFields(type, value, mistakes);
    case TypeKind::Reference:
        // Only an object stored in place is entered. For any other, it is enough that the
        // reference is set.
        if (const Object* object = type.GetObject(value); object && FieldReader::IsStoredInPlace(*object))
            FindInFields(Type::Of(*object), AddressOf(*object), mistakes);
        return;
    default: return;
    }
}

void FindInTree(const SceneObject& object, Mistakes& mistakes) {
    for (const Component* component : object.Components()) {
        // Gathered apart, so that the object's path is put before this component's messages and no
        // others.
        Mistakes own;
        FindInFields(Type::Of(*component), AddressOf(*component), own);
        for (const std::string& mistake : own)
            mistakes.push_back(object.Path() + ": " + mistake);
    }
    for (const Transform* child : object.GetTransform().Children())
        FindInTree(child->GetObject(), mistakes);
}

// Searches the whole document, at any depth. Under one of the three base keys the value itself is
// compared and not entered: {"children": [{"template": "ui/button"}]} builds on "ui/button", while
// the same text under another key doesn't count.
bool BuildsOn(const JsonValue& json, const std::string& id) {
    if (json.IsArray())
        return std::ranges::any_of(json.Items(), [&](const JsonValue& item) { return BuildsOn(item, id); });
    return json.IsObject() && std::ranges::any_of(json.Members(), [&](const JsonMember& member) {
               const bool isBase = member.name == "$base" || member.name == "base" || member.name == "template";
               return isBase ? member.value == id : BuildsOn(member.value, id);
           });
}

bool IsFoundation(const std::string& id) {
    return std::ranges::any_of(AssetCatalog::IDsStartingWith(""), [&](const std::string& other) {
        // The document is asked for only where no AssetReader is found for the file.
        return !AssetReader::For(other, AssetCatalog::FileOf(other)) && BuildsOn(AssetCatalog::Document(other), id);
    });
}

} // namespace

void RequiredFields::Check(const Object& loaded, const std::string& id) {
    Mistakes mistakes;
    if (const auto* root = dynamic_cast<const SceneObject*>(&loaded))
        FindInTree(*root, mistakes);
    else
        FindInFields(Type::Of(loaded), AddressOf(loaded), mistakes);
    // IsFoundation goes through the whole catalog, so it comes last: it runs only in a check, and
    // only for an asset with mistakes.
    if (mistakes.empty() || (AssetStore::IsChecking() && IsFoundation(id))) return;
    for (const std::string& mistake : mistakes)
        Logger::Write(AssetStore::IsChecking() ? LogType::Error : LogType::Warning, id + ": " + mistake);
}

} // namespace Engine
