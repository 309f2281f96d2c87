#pragma once
// Convert points between the world, the viewport and the screen, through a camera or through the camera of a canvas.

#include "engine/Engine.h"

namespace Engine {
class Camera;
class Canvas;
} // namespace Engine

namespace Qorv {

class IPositionTranslator {
public:
    virtual ~IPositionTranslator() = default;

    virtual Vector3 WorldToViewport(Vector3 worldPosition) const = 0;
    virtual Vector3 ViewportToWorld(Vector3 viewportPosition) const = 0;
    virtual Vector3 WorldToScreen(Vector3 worldPosition) const = 0;
    virtual Vector3 ScreenToWorld(Vector3 screenPosition) const = 0;
};

class APositionTranslator : public Component, public virtual IPositionTranslator {
public:
    static void Describe(TypeBuilder<APositionTranslator>& type);
};

// Unless it is given a camera, it takes the one on its object.
class CameraPositionTranslator : public APositionTranslator {
public:
    static void Describe(TypeBuilder<CameraPositionTranslator>& type);

    bool CameraNotAssigned() const { return !Camera_; }

    Vector3 WorldToViewport(Vector3 worldPosition) const override;
    Vector3 ViewportToWorld(Vector3 viewportPosition) const override;
    Vector3 WorldToScreen(Vector3 worldPosition) const override;
    Vector3 ScreenToWorld(Vector3 screenPosition) const override;

protected:
    void OnCreate() override;

    Ref<Camera> Camera_;
};

// Unless it is given a canvas, it takes the one on its object. For a canvas without a camera every answer is zero.
class CanvasPositionTranslator : public APositionTranslator {
public:
    static void Describe(TypeBuilder<CanvasPositionTranslator>& type);

    bool CanvasNotAssigned() const { return !Canvas_; }

    Vector3 WorldToViewport(Vector3 worldPosition) const override;
    Vector3 ViewportToWorld(Vector3 viewportPosition) const override;
    Vector3 WorldToScreen(Vector3 worldPosition) const override;
    Vector3 ScreenToWorld(Vector3 screenPosition) const override;
    // Clamped, the point's own z doesn't count: it takes the depth of the canvas.
    Vector3 ViewportToWorld(Vector3 viewportPosition, bool clampToPlane) const;
    Vector3 ScreenToWorld(Vector3 screenPosition, bool clampToPlane) const;

protected:
    void OnCreate() override;

private:
    float DepthOfCanvas(const Camera& camera) const;

    Ref<Canvas> Canvas_;
    bool ClampToPlane_ = true;
};

} // namespace Qorv
