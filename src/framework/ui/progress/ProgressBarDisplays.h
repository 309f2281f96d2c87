#pragma once
// What draws the one fill of a bar: an image on a canvas, or a sprite in the world.

#include "framework/ui/progress/ProgressController.h"

namespace Engine {
class Image;
class SlicedFillImage;
class SpriteRenderer;
} // namespace Engine

namespace Qorv {

class IProgressBarDisplay : public virtual IProgressDisplay {
public:
    virtual void SetFill(float fill) = 0;
    virtual void SetFillColor(Color color) = 0;
};

class ABasicProgressBarDisplay : public AProgressDisplay, public virtual IProgressBarDisplay {
public:
    static void Describe(TypeBuilder<ABasicProgressBarDisplay>& type);

    void SetProgress(float progress) override { SetFill(progress); }
};

// Fills either kind of image, or both.
class BasicProgressBarDisplay : public ABasicProgressBarDisplay {
public:
    static void Describe(TypeBuilder<BasicProgressBarDisplay>& type);

    const Ref<Image>& FillImage() const { return FillImage_; }
    const Ref<SlicedFillImage>& ScaledFilledImage() const { return ScaledFilledImage_; }
    void SetFill(float fill) override;
    void SetFillColor(Color color) override;

private:
    Ref<Image> FillImage_;
    Ref<SlicedFillImage> ScaledFilledImage_;
};

// Its sprite is sliced or tiled, and has its pivot where the bar begins.
class SpriteBasicProgressBarDisplay : public ABasicProgressBarDisplay {
public:
    static void Describe(TypeBuilder<SpriteBasicProgressBarDisplay>& type);

    float MaxWidth() const { return MaxWidth_; }
    void MaxWidth(float width) { MaxWidth_ = width; }
    void SetFill(float fill) override;
    void SetFillColor(Color color) override;

private:
    Ref<SpriteRenderer> FillSpriteRenderer_;
    float MaxWidth_ = 1;
};

} // namespace Qorv
