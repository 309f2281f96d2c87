/*
 * Stores the picture and its requesters, and resolves the token's promise when a texture arrives.
 */
#include "framework/render/prerender/PrerenderData.h"

namespace Qorv {

void BasePrerenderData::SetTexture(Ref<Texture> texture) {
    texture_ = std::move(texture);
    // Dispatched after storing, so listeners already find it in GetTexture.
    textureToken_->SetTexture(texture_);
}

void BasePrerenderData::AddRequest(const Ref<Component>& requester) {
    if (std::ranges::find(activeRequests_, requester) == activeRequests_.end()) activeRequests_.push_back(requester);
}

void BasePrerenderData::Dispose() {
    if (texture_) Destroy(texture_);
}

} // namespace Qorv
