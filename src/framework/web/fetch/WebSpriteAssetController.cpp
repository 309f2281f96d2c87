/*
 * Downloads one picture at most once and signals when that has ended, well or badly. The state
 * leaves InitializedNotLoading on the first start and never returns to it, which is what prevents
 * a second download. Success and failure both end in Finish, which sets the state before it
 * signals.
 */
#include "framework/web/fetch/WebSpriteAssetController.h"

#include "engine/graphics/Sprite.h"
#include "framework/utils/logging/Debug.h"
#include "framework/web/fetch/WebUrlFetchHandlers.h"

namespace Qorv {

WebSpriteAssetController::WebSpriteAssetController(std::string url, bool loadInstantly) : url_(std::move(url)) {
    if (loadInstantly) TryStartLoading();
}

// Starts the download if need be and answers with what is there now. The first call usually gives
// false, and the signal tells when to ask again.
bool WebSpriteAssetController::TryGetCurrentSprite(Ref<Sprite>& sprite) {
    TryStartLoading();
    sprite = cachedSprite_;
    return sprite != nullptr;
}

void WebSpriteAssetController::TryStartLoading() {
    if (state_ != DynamicSpriteState::InitializedNotLoading) return;
    if (url_.empty()) {
        Debug::LogWarning("Trying to download sprite with empty URL!");
        return Finish(DynamicSpriteState::FailedToLoad);
    }
    // Set before the download is started, so that another call in the meantime stops at the check
    // above.
    state_ = DynamicSpriteState::Loading;
    SpriteWebUrlFetchHandler::LoadSpriteFromURL(url_, Bind<&WebSpriteAssetController::OnLoaded>(this),
                                                Bind<&WebSpriteAssetController::OnFailed>(this));
}

void WebSpriteAssetController::OnLoaded(Ref<Sprite> sprite) {
    // Stored before the signal, because a listener may ask for the sprite at once.
    cachedSprite_ = std::move(sprite);
    Finish(DynamicSpriteState::LoadedSuccesfully);
}

void WebSpriteAssetController::OnFailed(const std::string& error) {
    Debug::LogErrorFormat("Error while trying to fetch url {0} - {1}", url_, error);
    Finish(DynamicSpriteState::FailedToLoad);
}

void WebSpriteAssetController::Finish(DynamicSpriteState state) {
    state_ = state;
    onSpriteUpdated_.Dispatch();
}

// Does nothing before a picture has arrived. The state stays as it is, so a disposed picture is
// not downloaded again, and no signal is sent.
void WebSpriteAssetController::Dispose() {
    if (!cachedSprite_) return;
    // The texture goes first, as it is reached through the sprite.
    Destroy(cachedSprite_->GetTexture());
    Destroy(cachedSprite_);
}

} // namespace Qorv
