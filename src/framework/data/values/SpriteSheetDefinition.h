#pragma once
// The frames of a picture that moves, in their order.

#include "engine/Engine.h"
#include "engine/graphics/Sprite.h"

namespace Qorv {

class SpriteSheetDefinition : public DataAsset {
public:
    static void Describe(TypeBuilder<SpriteSheetDefinition>& type);

    const std::vector<Ref<Sprite>>& Sprites() const { return Sprites_; }

private:
    std::vector<Ref<Sprite>> Sprites_;
};

} // namespace Qorv
