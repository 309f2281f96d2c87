#pragma once
// Shades the screen but for a rounded window around the things that a tutorial points at, on a canvas or in the world,
// and follows them. A full-screen image draws it with the shader "Spotlight".

#include "framework/data/values/SmallValues.h"

namespace Engine {
class Canvas;
class Image;
class Material;
class RectTransform;
} // namespace Engine

namespace Qorv {

// On an object in the world, says how large that is on the canvas.
class INonCanvasSpotlightTarget {
public:
    virtual ~INonCanvasSpotlightTarget() = default;
    virtual Vector3 CanvasSize() const = 0;
};

class TutorialSpotlightController : public Component {
public:
    using Targets = std::vector<Ref<Component>>;

    static void Describe(TypeBuilder<TutorialSpotlightController>& type);

    // With nothing to show, the window stays as it is.
    void FocusAt(const Targets& targets, const URectOffset& margins = {});
    void Unfocus() { SetFocused(false); }
    void SetFocused(bool focused);

    // Below 1 the window is a circle.
    float MaxCornerRadius() const { return maxCornerRadius_; }
    void MaxCornerRadius(float radius) { maxCornerRadius_ = radius; }
    float Feather() const { return Feather_; }
    void Feather(float feather) { Feather_ = feather; }
    const Ref<Canvas>& ParentCanvas() const { return parentCanvas_; }
    const Ref<Material>& SpotlightMaterial() const;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    void SetUpMaterial();
    void ApplySettings();
    void UpdateShader();

    // None while there is nothing to frame. Around the middle of the canvas.
    std::optional<Rect> BoundsOfTargets() const;
    Rect BoundsOnCanvas(const RectTransform& target, const Canvas& own) const;
    Rect BoundsInWorld(const Transform& target, const Canvas& own) const;

    void OnWillCaptureBackground();
    void OnBackgroundCaptured() { isBackgroundCaptured_ = false; }

    Ref<Material> SpotlightMaterial_;
    bool UseSpotlightMaterialInstance_ = false;
    Ref<Image> SpotlightImage_;
    Ref<RectTransform> SpotlightTransform_;
    float Feather_ = 2;
    float FocusAnimDuration_ = 1.5f;
    float UnfocusAnimDuration_ = 0.05f;
    float MoveAnimDuration_ = 0.3f;
    Vector3 DefaultNonCanvasObjectSize_{150, 150, 0};
    bool IgnoreOrmunTimeScale_ = false;
    Color ShadowColor_{0, 0, 0, 0.5f};

    Ref<Material> materialInstance_;
    Ref<Canvas> parentCanvas_;
    float maxCornerRadius_ = -1;
    float focus_ = 1;
    bool isBackgroundCaptured_ = false;

    Targets targets_;
    URectOffset margins_;
    Vector2 targetPosition_, targetSize_;
    Vector2 positionVelocity_, sizeVelocity_;
};

} // namespace Qorv
