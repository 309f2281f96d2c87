#pragma once
// Shows one frame of a sprite sheet on an image, a sprite renderer or both. A tween action runs it to the last frame.

#include "engine/Engine.h"

namespace Engine {
class Image;
class SpriteRenderer;
} // namespace Engine

namespace Qorv {

class SpriteSheetDefinition;

class SpriteSheetTweener : public Component {
public:
    static void Describe(TypeBuilder<SpriteSheetTweener>& type);

    const Ref<Image>& GetImage() const { return Image_; }
    const Ref<SpriteRenderer>& GetSpriteRenderer() const { return SpriteRenderer_; }
    const Ref<SpriteSheetDefinition>& GetSpriteSheetDefinition() const { return SpriteSheetDefinition_; }
    void SetSpriteSheetDefinition(const Ref<SpriteSheetDefinition>& sheet) { SpriteSheetDefinition_ = sheet; }

    int SpriteIndex() const { return spriteIndex_; }
    // Wraps around at both ends.
    void SetSpriteIndex(int index);

private:
    Ref<Image> Image_;
    Ref<SpriteRenderer> SpriteRenderer_;
    Ref<SpriteSheetDefinition> SpriteSheetDefinition_;
    int spriteIndex_ = 0;
};

} // namespace Qorv
