/*
 * Keeps the table of layer names and converts masks from and to JSON. Reading sends each entry of
 * a list through Layers::FromJson, which looks names up in the table, so a name has to be defined
 * before a file that uses it is read.
 */
#include "engine/scene/LayerMask.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/SceneObject.h"

#include <map>

namespace Engine {
namespace {

std::map<std::string, int, std::less<>>& LayersByName() {
    // Made at the first call, so a Define that initializes a constant works in whatever order
    // files are initialized.
    static std::map<std::string, int, std::less<>> layers{{"Default", Layers::Default}, {"UI", Layers::UI}};
    return layers;
}

LayerMask ReadMask(const JsonValue& json) {
    if (json.IsString() && json.AsString() == "all") return LayerMask::Everything();
    if (!json.IsArray()) json.ThrowExpected("\"all\" or a list of layers");
    LayerMask mask;
    for (const JsonValue& layer : json.Items())
        mask = mask | LayerMask::Of(Layers::FromJson(layer));
    return mask;
}

JsonValue WriteMask(LayerMask mask) {
    JsonValue json = JsonValue::Array();
    // Writes rising numbers, not names: Default and UI give [0, 5].
    for (int layer = 0; layer < SceneObject::LayerCount; ++layer) {
        if (mask.Contains(layer)) json.Add(layer);
    }
    return json;
}

} // namespace

int Layers::Define(int layer, std::string_view name) {
    // A known name moves to the new layer.
    return LayersByName()[std::string(name)] = layer;
}

std::optional<int> Layers::Find(std::string_view name) {
    const auto found = LayersByName().find(name);
    return found == LayersByName().end() ? std::nullopt : std::optional(found->second);
}

std::string_view Layers::NameOf(int layer) {
    // Of several names for a layer, the first in the map's sorted order wins.
    for (const auto& [name, number] : LayersByName())
        if (number == layer) return name;
    return {};
}

int Layers::FromJson(const JsonValue& json) {
    // An unknown name becomes -1 and fails the same check as a number out of range.
    const int layer = json.IsString() ? Find(json.AsString()).value_or(-1) : json.AsInt();
    if (layer < 0 || layer >= SceneObject::LayerCount) json.ThrowExpected("a layer's name, or a number from 0 to 31");
    return layer;
}

REGISTER_TYPE(LayerMask);
void LayerMask::Describe(TypeBuilder<LayerMask>& type) {
    type.Converted(ReadMask, WriteMask);
}

} // namespace Engine
