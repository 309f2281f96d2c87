#pragma once
// A picture that may not exist yet: a portrait that is still to be rendered, an image from the web. Definitions and
// services hand one out, and a DynamicSpriteDisplay shows it.

#include "engine/Engine.h"

namespace Engine {
class Sprite;
}

namespace Qorv {

enum class DynamicSpriteState { InitializedNotLoading, Loading, LoadedSuccesfully, FailedToLoad };

class IDynamicSpriteAssetController {
public:
    virtual ~IDynamicSpriteAssetController() = default;

    // Asking may be what starts the load.
    virtual bool TryGetCurrentSprite(Ref<Sprite>& sprite) = 0;
    virtual Signal<>& OnSpriteUpdated() = 0;
    virtual DynamicSpriteState State() const = 0;
};

// A picture that is known at once. In files it may be just the sprite's ID.
class ClassicDynamicSpriteAssetController : public Object, public virtual IDynamicSpriteAssetController {
public:
    static void Describe(TypeBuilder<ClassicDynamicSpriteAssetController>& type);

    explicit ClassicDynamicSpriteAssetController(Ref<Sprite> sprite = nullptr) : Sprite_(std::move(sprite)) {}

    const Ref<Sprite>& TryGetCurrentSprite() const { return Sprite_; }
    bool TryGetCurrentSprite(Ref<Sprite>& sprite) override { return static_cast<bool>(sprite = Sprite_); }
    Signal<>& OnSpriteUpdated() override { return onSpriteUpdated_; }
    DynamicSpriteState State() const override {
        return Sprite_ ? DynamicSpriteState::LoadedSuccesfully : DynamicSpriteState::FailedToLoad;
    }

private:
    Ref<Sprite> Sprite_;
    Signal<> onSpriteUpdated_;
};

// A picture that a promise delivers. It has failed if the promise fails or delivers none.
class PromiseDynamicSpriteAsset : public Object, public virtual IDynamicSpriteAssetController {
public:
    explicit PromiseDynamicSpriteAsset(const Ref<IPromise<Ref<Sprite>>>& promise);

    bool TryGetCurrentSprite(Ref<Sprite>& sprite) override { return static_cast<bool>(sprite = sprite_); }
    Signal<>& OnSpriteUpdated() override { return onSpriteUpdated_; }
    DynamicSpriteState State() const override { return state_; }

private:
    void Receive(Ref<Sprite> sprite);
    void GiveUp(std::exception_ptr) { Receive(nullptr); }

    Ref<Sprite> sprite_;
    DynamicSpriteState state_ = DynamicSpriteState::Loading;
    Signal<> onSpriteUpdated_;
};

} // namespace Qorv
