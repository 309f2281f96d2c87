/*
 * Queues the asset IDs of sprites that will soon be shown and feeds them to the sprite atlas one
 * at a time. Advance first passes a finished picture to the device, then starts the next if the
 * atlas is free.
 */
#include "engine/rendering/PicturesAhead.h"

#include "engine/assets/Assets.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/graphics/SpriteAtlas.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

#include <deque>

namespace Engine {
namespace {

std::deque<std::string> waitingIDs;

} // namespace

void PicturesAhead::PrepareFor(std::initializer_list<Ref<SceneObject>> trees) {
    Clear();
    for (const Ref<SceneObject>& tree : trees) {
        for (const auto& renderer : tree->GetComponentsInChildren<SpriteRenderer>(Search::IncludeInactive)) {
            const Ref<Sprite>& sprite = renderer->GetSprite();
            // A sprite without an asset ID couldn't be loaded by it later, so it is left out.
            if (sprite && !sprite->AssetID().empty()) waitingIDs.push_back(sprite->AssetID());
        }
    }
}

void PicturesAhead::Clear() {
    waitingIDs.clear();
}

void PicturesAhead::Advance(GraphicsDevice& device) {
    SpriteAtlas& atlas = SpriteAtlas::Instance();
    if (const Ref<Texture> texture = atlas.TakePaintedAhead()) device.Fetch(*texture);
    if (waitingIDs.empty() || atlas.IsPaintingAhead()) return;
    // Moved out first, because pop_front destroys the string.
    const std::string id = std::move(waitingIDs.front());
    waitingIDs.pop_front();
    atlas.PaintAhead(Assets::Load<Sprite>(id));
}

} // namespace Engine
