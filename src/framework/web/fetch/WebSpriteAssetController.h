#pragma once
// A picture from the web, for a DynamicSpriteDisplay. It is downloaded at the latest when somebody asks for it, and
// only once: one that has failed stays failed.

#include "framework/ui/sprites/DynamicSprites.h"

namespace Qorv {

class WebSpriteAssetController : public Object, public virtual IDynamicSpriteAssetController {
public:
    WebSpriteAssetController(std::string url, bool loadInstantly);

    bool TryGetCurrentSprite(Ref<Sprite>& sprite) override;
    Signal<>& OnSpriteUpdated() override { return onSpriteUpdated_; }
    DynamicSpriteState State() const override { return state_; }

    void TryStartLoading();
    // Destroys the picture, also for those who still show it.
    void Dispose();

private:
    void OnLoaded(Ref<Sprite> sprite);
    void OnFailed(const std::string& error);
    void Finish(DynamicSpriteState state);

    std::string url_;
    DynamicSpriteState state_ = DynamicSpriteState::InitializedNotLoading;
    Ref<Sprite> cachedSprite_;
    Signal<> onSpriteUpdated_;
};

} // namespace Qorv
