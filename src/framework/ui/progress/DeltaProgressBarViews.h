#pragma once
// What draws the two fills of a delta bar: the main fill, and the delta fill behind it.

#include "engine/Engine.h"

namespace Engine {
class Image;
class SlicedFillImage;
class SpriteRenderer;
} // namespace Engine

namespace Qorv {

class AnchoredProgressBarFill;

class ABaseDeltaProgressBarView : public Component {
public:
    static void Describe(TypeBuilder<ABaseDeltaProgressBarView>& type);

    void Setup(float targetFill, float currentFill);
    // Moves the fill that has yet to reach the target.
    void SetDeltaProgress(float fill) { isDecreasing_ ? SetDeltaFill(fill) : SetMainFill(fill); }

    virtual float GetMainFill() const = 0;
    virtual void SetMainFill(float fill) = 0;
    virtual void SetMainFillColor(Color color) = 0;
    virtual float GetDeltaFill() const = 0;
    virtual void SetDeltaFill(float fill) = 0;
    virtual void SetDeltaFillColor(Color color) = 0;

private:
    bool isDecreasing_ = false;
};

// Fills two images, each of either kind.
class DeltaProgressBarView : public ABaseDeltaProgressBarView {
public:
    static void Describe(TypeBuilder<DeltaProgressBarView>& type);

    const Ref<Image>& MainFillImage() const { return MainFillImage_; }
    const Ref<Image>& DeltaFillImage() const { return DeltaFillImage_; }
    const Ref<SlicedFillImage>& MainScaledFilledImage() const { return MainScaledFilledImage_; }
    const Ref<SlicedFillImage>& DeltaScaledFilledImage() const { return DeltaScaledFilledImage_; }

    float GetMainFill() const override;
    void SetMainFill(float fill) override;
    void SetMainFillColor(Color color) override;
    float GetDeltaFill() const override;
    void SetDeltaFill(float fill) override;
    void SetDeltaFillColor(Color color) override;

private:
    Ref<Image> MainFillImage_, DeltaFillImage_;
    Ref<SlicedFillImage> MainScaledFilledImage_, DeltaScaledFilledImage_;
};

// Stretches two images, which so keep their ends.
class DeltaProgressBarViewSliced : public DeltaProgressBarView {
public:
    static void Describe(TypeBuilder<DeltaProgressBarViewSliced>& type);

    float GetMainFill() const override;
    void SetMainFill(float fill) override;
    float GetDeltaFill() const override;
    void SetDeltaFill(float fill) override;

private:
    Ref<AnchoredProgressBarFill> MainFill_, DeltaFill_;
};

// In the world. Its sprites are sliced or tiled, and have their pivots where the bar begins.
class SpriteDeltaProgressBarView : public ABaseDeltaProgressBarView {
public:
    static void Describe(TypeBuilder<SpriteDeltaProgressBarView>& type);

    float MaxWidth() const { return MaxWidth_; }
    void MaxWidth(float width) { MaxWidth_ = width; }

    float GetMainFill() const override { return currentMainFill_; }
    void SetMainFill(float fill) override { Stretch(MainFillRenderer_, currentMainFill_ = fill); }
    void SetMainFillColor(Color color) override;
    float GetDeltaFill() const override { return currentDeltaFill_; }
    void SetDeltaFill(float fill) override { Stretch(DeltaFillRenderer_, currentDeltaFill_ = fill); }
    void SetDeltaFillColor(Color color) override;

private:
    void Stretch(const Ref<SpriteRenderer>& renderer, float fill) const;

    Ref<SpriteRenderer> MainFillRenderer_, DeltaFillRenderer_;
    float MaxWidth_ = 1;
    float currentMainFill_ = 0, currentDeltaFill_ = 0;
};

} // namespace Qorv
