/*
 * Reads an asset's ID from JSON, checks it against the catalog and writes it back as a string,
 * without loading what it names. Instantiating loads the template first and then copies it.
 */
#include "engine/assets/AssetReference.h"

#include "engine/assets/AssetStore.h"
#include "engine/assets/Instantiate.h"
#include "engine/base/Format.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

AssetReference Read(const JsonValue& json) {
    if (json.IsNull()) return {};
    const AssetReference reference(json.AsString());
    if (reference.HasID() && !reference.IsValid()) json.ThrowExpected("the ID of an asset");
    return reference;
}

// Takes both arguments by value, because the coroutine may wait for the next frame, when the
// caller's reference could be gone.
Task<Ref<SceneObject>> InstantiateLater(AssetReference reference, Ref<Transform> parent) {
    const Ref<SceneObject> original = co_await reference.LoadAsync<SceneObject>();
    // A failed load gives none, which is turned into an exception here so that the task fails.
    if (!original) throw InvalidOperationException(Format("The template \"{0}\" could not be loaded.", reference.ID()));
    co_return Instantiate(original, parent);
}

} // namespace

void AssetReference::Describe(TypeBuilder<AssetReference>& type) {
    type.Converted(&Read, [](const AssetReference& reference) { return JsonValue(reference.id_); });
}

bool AssetReference::IsLoaded() const {
    return AssetStore::IsLoaded(id_);
}

Task<Ref<SceneObject>> AssetReference::InstantiateAsync(Ref<Transform> parent) const {
    return InstantiateLater(*this, std::move(parent));
}

} // namespace Engine
