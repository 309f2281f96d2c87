#pragma once
// Names an asset, a template or a scene without loading it, so that its holder doesn't pull in all that it needs.
// In files it is written as the ID, which is checked all the same.

#include "engine/assets/Assets.h"
#include "engine/async/Task.h"

namespace Engine {

class SceneObject;
class Transform;

class AssetReference {
public:
    AssetReference() = default;
    explicit AssetReference(std::string id) : id_(std::move(id)) {}

    const std::string& ID() const { return id_; }
    // The last part of the ID.
    std::string Name() const { return id_.substr(id_.rfind('/') + 1); }
    bool HasID() const { return !id_.empty(); }
    bool IsValid() const { return Assets::Exists(id_); }
    bool IsLoaded() const;
    bool operator==(const AssetReference&) const = default;

    // None, with a logged error, if it can't be loaded. It also finishes an asynchronous load at once.
    template <class T> Ref<T> Load() const { return Assets::Load<T>(id_); }
    // Done at the start of the next frame, or at once if the asset is loaded already.
    template <class T> Task<Ref<T>> LoadAsync() const { return LoadLater<T>(*this); }
    // Fails if there is no such template.
    Task<Ref<SceneObject>> InstantiateAsync(Ref<Transform> parent = nullptr) const;

    static void Describe(TypeBuilder<AssetReference>& type);

private:
    template <class T> static Task<Ref<T>> LoadLater(AssetReference reference) {
        if (!reference.IsLoaded()) co_await Wait::For(FramePoint::FrameStart);
        co_return reference.Load<T>();
    }

    std::string id_;
};

} // namespace Engine
