#pragma once
// What a prerender manager knows of one picture: its texture, who wants it, and the object while that waits to be
// drawn.

#include "engine/Engine.h"
#include "engine/graphics/Texture.h"

namespace Qorv {

// Stands for a texture that isn't painted yet: `token->TexturePromise()->Then(Bind<&Card::ShowPicture>(this));`
class Texture2DToken : public Object {
public:
    const Ref<IPromise<Ref<Texture>>>& TexturePromise() const { return texturePromise_; }
    void SetTexture(const Ref<Texture>& texture) { texturePromise_->Dispatch(texture); }

private:
    const Ref<IPromise<Ref<Texture>>> texturePromise_ = New<Promise<Ref<Texture>>>();
};

enum class PrerenderState {
    Instancing,
    RenderQueued,
    Ready,
    Releasing, // Nobody wants it any more, but it is kept for a while.
    Disposed
};

class BasePrerenderData : public Object {
public:
    explicit BasePrerenderData(const Ref<Component>& requester) { AddRequest(requester); }

    PrerenderState State = PrerenderState::Instancing;
    // Where the camera stood when the object was fitted into its view.
    Vector3 CameraPosition;

    const Ref<Texture2DToken>& TextureToken() const { return textureToken_; }
    const Ref<Texture>& GetTexture() const { return texture_; }
    virtual void SetTexture(Ref<Texture> texture);
    // None once it has been drawn.
    virtual Ref<Component> GetInstance() const = 0;

    // A requester counts once.
    void AddRequest(const Ref<Component>& requester);
    void RemoveItemRequest(const Ref<Component>& requester) { std::erase(activeRequests_, requester); }
    bool HasAnyRequests() const { return !activeRequests_.empty(); }
    int RequestCount() const { return int(activeRequests_.size()); }

    virtual void Dispose();

private:
    Ref<Texture> texture_;
    const Ref<Texture2DToken> textureToken_ = New<Texture2DToken>();
    std::vector<Ref<Component>> activeRequests_;
};

template <class TInstance> class PrerenderData : public BasePrerenderData {
public:
    using BasePrerenderData::BasePrerenderData;

    Ref<TInstance> Instance;

    Ref<Component> GetInstance() const override { return Instance; }
    void SetTexture(Ref<Texture> texture) override {
        Instance = nullptr;
        BasePrerenderData::SetTexture(std::move(texture));
    }
};

} // namespace Qorv
