/*
 * Turns the JSON of a template or scene into scene objects in three passes. Build makes an object,
 * going through BuildFile when it is based on another file, and Apply works through its keys,
 * which may build children in turn. Components are created at once, but their values are only
 * queued in fills_. FillAll then writes the values in queue order, and Finish settles the tree and
 * runs the AfterLoad hooks. Most steps run inside Location::Try, so one mistake is logged and the
 * rest is still read.
 */
#include "engine/assets/TreeReader.h"

#include "engine/assets/AssetCatalog.h"
#include "engine/assets/AssetStore.h"
#include "engine/assets/FieldReader.h"
#include "engine/assets/RequiredFields.h"
#include "engine/base/Finally.h"
#include "engine/base/Format.h"
#include "engine/json/JsonValue.h"
#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/LayerMask.h"
#include "engine/scene/ObjectAssembly.h"

#include <algorithm>

namespace Engine {
namespace {

// Where both keys are present, "template" wins.
const JsonValue* InnerTemplateOf(const JsonValue& json) {
    const JsonValue* id = json.Find("template");
    return id ? id : json.Find("base");
}

// Looks for a transform class among the companions of the component's class. A missing or unknown
// class name gives null here instead of throwing.
const Type* TransformRequiredBy(const JsonValue& componentJson) {
    const JsonValue& name = componentJson["$type"];
    const Type* type = name.IsString() ? Type::Find(name.AsString(), &TypeOf<Component>()) : nullptr;
    if (!type) return nullptr;
    for (const TypeGetter companion : type->Companions())
        if (companion().IsA(typeid(Transform))) return &companion();
    return nullptr;
}

// Null where the object doesn't say.
const Type* TransformAskedFor(const JsonValue& json) {
    // The order is a ranking: "rect" beats what a component requires, and that beats a plain
    // "transform". Among components the first with a requirement decides.
    if (json.Find("rect")) return Type::Find("RectTransform");
    if (json["components"].IsArray())
        for (const JsonValue& component : json["components"].Items())
            if (const Type* required = TransformRequiredBy(component)) return required;
    return json.Find("transform") ? &TypeOf<Transform>() : nullptr;
}

// Descendants that were on the object's layer go with it.
void MoveToLayer(SceneObject& object, int layer) {
    // The children go first, because the comparison needs the object's old layer. A child on
    // another layer stays there with all that is below it.
    for (const Transform* child : object.GetTransform().Children())
        if (child->GetObject().Layer() == object.Layer()) MoveToLayer(child->GetObject(), layer);
    object.Layer(layer);
}

template <class Read> void ForEachItem(const JsonValue& list, const Location& location, Read read) {
    // Each item has its own Try, so a broken one doesn't keep its later siblings from being read.
    for (std::size_t index = 0; index < list.Items().size(); ++index)
        location[index].Try([&] { read(list[index], location[index]); });
}

} // namespace

Ref<SceneObject> TreeReader::ReadTemplate(const std::string& id, FunctionRef<void(SceneObject&)> enter) {
    TreeReader reader;
    SceneObject& root = reader.BuildFile(id, nullptr, nullptr);
    enter(root);
    reader.FillAll();
    reader.Finish(root, Location(id));
    // Checked after the fills and the AfterLoad hooks, so that references set by either count as
    // set.
    RequiredFields::Check(root, id);
    Location(id).Try([&] { Layout::RebuildNow(root.GetTransform()); });
    return &root;
}

std::vector<Ref<SceneObject>> TreeReader::ReadScene(const std::string& id) {
    TreeReader reader;
    // Fills keep the address of this scope, so it has to live until FillAll is done. Its roots are
    // still being added while objects are built, which is fine because the fills resolve their
    // references later.
    PathScope scope{.isScene = true};
    ForEachItem(AssetCatalog::Document(id)["objects"], Location(id) / "objects",
                [&](const JsonValue& json, const Location& location) {
                    scope.roots.push_back(&reader.Build(json, nullptr, nullptr, scope, location));
                });
    AssetStore::Batch([&] {
        reader.FillAll();
        for (SceneObject* root : scope.roots) {
            reader.Finish(*root, Location(id));
            RequiredFields::Check(*root, id);
        }
    });
    return {scope.roots.begin(), scope.roots.end()};
}

SceneObject& TreeReader::BuildFile(const std::string& id, SceneObject* parent, const Type* kindOfTransform) {
    // openFiles_ is the chain of files now being built. If "a" uses "b" and "b" uses "a", the
    // second "a" is found in it and refused, which ends the recursion. Two siblings may use the
    // same file, since its ID is taken off again on return, and also when something throws.
    if (std::ranges::count(openFiles_, id) > 0) throw InvalidDataException(Format("\"{0}\" contains itself.", id));
    openFiles_.push_back(id);
    const Finally close([&] { openFiles_.pop_back(); });

    const JsonValue& json = AssetCatalog::Document(id);
    PathScope& scope = scopes_.emplace_back();
    SceneObject& root = Build(json, parent, kindOfTransform, scope, Location(id));
    // "ui/button" is called "button" unless the file names its root. A "name" in the outer file is
    // applied after this and replaces both.
    if (!json.Find("name")) root.Name(id.substr(id.rfind('/') + 1));
    // Known only now that the root is built; the fills that need it are still waiting in the
    // queue.
    scope.roots = {&root};
    return root;
}

SceneObject& TreeReader::Build(const JsonValue& json, SceneObject* parent, const Type* kindOfTransform,
                               const PathScope& scope, const Location& location) {
    if (!json.IsObject()) json.ThrowExpected("a scene object");
    const Type* askedFor = TransformAskedFor(json);
    // The outer file's wish holds unless this file asks for the same class or one derived from it.
    // With a RectTransform wanted from outside, an inner "transform" doesn't turn it back into a
    // plain one.
    if (!kindOfTransform || (askedFor && askedFor->IsA(*kindOfTransform))) kindOfTransform = askedFor;

    SceneObject* object = nullptr;
    if (const JsonValue* inner = InnerTemplateOf(json)) {
        object = &BuildFile(inner->AsString(), parent, kindOfTransform);
    } else {
        // Where nobody asks, a child takes its parent's class of transform, so children of a
        // RectTransform get one too.
        const Type& usualKind = parent ? Type::Of(parent->GetTransform()) : TypeOf<Transform>();
        object = &ObjectAssembly::NewObject("Object", kindOfTransform ? *kindOfTransform : usualKind, parent);
        // Set before Apply, so that a "layer" key can still replace the inherited layer.
        if (parent) object->Layer(parent->Layer());
    }
    Apply(*object, json, scope, location);
    return *object;
}

void TreeReader::Apply(SceneObject& object, const JsonValue& json, const PathScope& scope, const Location& location) {
    // Keys work in the order of the file. The result for layers is much the same either way:
    // children built after "layer" inherit it, and those built before are moved along by
    // MoveToLayer.
    for (const JsonMember& member : json.Members()) {
        const Location inner = location / member.name;
        inner.Try([&] { ApplyMember(object, member.name, member.value, scope, inner); });
    }
    // Waits until the listed components exist, so that only those still missing are added.
    location.Try([&] { ObjectAssembly::AddMissingCompanions(object); });
    // Last, so that changes can name all that the object has.
    if (const JsonValue* changes = json.Find("set")) ApplyChanges(object, *changes, scope, location / "set");
}

void TreeReader::ApplyMember(SceneObject& object, std::string_view key, const JsonValue& json, const PathScope& scope,
                             const Location& location) {
    if (key == "template" || key == "base" || key == "set") return;
    if (key == "name") return object.Name(json.AsString());
    if (key == "active") return object.SetActive(json.AsBool());
    if (key == "tag") return object.Tag(json.AsString());
    if (key == "layer") return MoveToLayer(object, Layers::FromJson(json));
    if (key == "index") return object.GetTransform().SiblingIndex(json.AsInt());
    // A fill keeps the addresses of the JSON and the scope, so both must stay in place until
    // FillAll has run.
    if (key == "transform" || key == "rect") return fills_.push_back({&object.GetTransform(), &json, &scope, location});
    if (key == "components")
        return ForEachItem(json, location, [&](const JsonValue& item, const Location& itemLocation) {
            AddComponent(object, item, scope, itemLocation);
        });
    if (key == "children")
        return ForEachItem(json, location, [&](const JsonValue& item, const Location& itemLocation) {
            Build(item, &object, nullptr, scope, itemLocation);
        });
    throw InvalidDataException("A scene object has no such key.");
}

void TreeReader::AddComponent(SceneObject& object, const JsonValue& json, const PathScope& scope,
                              const Location& location) {
    const Type& type = FieldReader::ClassNamedIn(json, TypeOf<Component>());
    if (type.IsA(typeid(Transform))) throw InvalidDataException("Write a transform under \"transform\" or \"rect\".");
    // Tested before the component is made, so a refused one leaves nothing behind on the object.
    if (const Type* limited = type.AtMostOneOf(); limited && object.GetComponent(*limited))
        throw InvalidDataException(Format("The object already has a {0}.", limited->Name()));
    fills_.push_back({&ObjectAssembly::NewComponent(object, type), &json, &scope, location});
}

void TreeReader::ApplyChanges(SceneObject& object, const JsonValue& changes, const PathScope& scope,
                              const Location& location) {
    if (!changes.IsObject()) return location.Report("Expected changes by path.");
    for (const JsonMember& change : changes.Members()) {
        const Location inner = location / change.name;
        inner.Try([&] {
            if (!change.name.starts_with('#')) throw InvalidDataException("A path begins with \"#\".");
            // The path is resolved at once, with this object as the only root: "#" is the object
            // itself, and names reach what has been built below it so far.
            const Ref<Object> target = PathScope{{&object}}.Resolve(change.name);
            // Queued behind the template's own fills for this component, so the changed values are
            // written last. They carry the outer file's scope, so references in them start from
            // that file's root and not from the template's.
            if (const Ref<Component> component = target.As<Component>())
                fills_.push_back({component.Get(), &change.value, &scope, inner});
            else
                Apply(*target.As<SceneObject>(), change.value, scope, inner);
        });
    }
}

void TreeReader::FillAll() const {
    for (const Fill& fill : fills_) {
        // A copy, because `here` differs for each component while the file's scope is shared by
        // many fills.
        PathScope scope = *fill.scope;
        scope.here = &fill.component->GetObject();
        FieldReader(std::move(scope))
            .ReadFields(Type::Of(*fill.component), AddressOf(*fill.component), *fill.json, fill.location);
    }
}

void TreeReader::Finish(SceneObject& object, const Location& location) const {
    // Each object is settled before its own hooks run, and is done before its children. A hook
    // that throws is reported and the other components still get theirs.
    ObjectAssembly::Settle(object);
    for (Component* component : object.Components())
        location.Try([&] { Type::Of(*component).RunHook(TypeHook::AfterLoad, AddressOf(*component)); });
    for (const Transform* child : object.GetTransform().Children())
        Finish(child->GetObject(), location);
}

} // namespace Engine
