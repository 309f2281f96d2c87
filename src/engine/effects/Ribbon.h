#pragma once
// A band along some points, whose width and colour change from its start to its end. A LineRenderer is given its
// points; a TrailRenderer leaves them behind as its object moves, and its start is at the object.

#include <span>
#include <vector>

#include "engine/graphics/Sprite.h"
#include "engine/rendering/Renderer.h"

namespace Engine {

class Ribbon : public Renderer {
public:
    static void Describe(TypeBuilder<Ribbon>& type);

    float StartWidth() const { return startWidth_; }
    void StartWidth(float width) { startWidth_ = width; }
    float EndWidth() const { return endWidth_; }
    void EndWidth(float width) { endWidth_ = width; }
    Color StartColor() const { return startColor_; }
    void StartColor(Color color) { startColor_ = color; }
    Color EndColor() const { return endColor_; }
    void EndColor(Color color) { endColor_ = color; }

protected:
    void DrawAlong(std::span<const Vector3> points, const Matrix4& toWorld, DrawList& list);

private:
    Ref<Sprite> sprite_; // Stretched along it, from left to right; without one it is plain.
    float startWidth_ = 0.1f, endWidth_ = 0.1f;
    Color startColor_ = Color::White(), endColor_ = Color::White();
    Geometry geometry_;
};

class LineRenderer : public Ribbon {
public:
    static void Describe(TypeBuilder<LineRenderer>& type);

    // In the object's own space, unless the line is set to be in the world's.
    std::vector<Vector3>& Points() { return points_; }
    void InWorldSpace(bool isInWorldSpace) { isInWorldSpace_ = isInWorldSpace; }

    void Draw(DrawList& list) override;

private:
    std::vector<Vector3> points_;
    bool isInWorldSpace_ = false;
};

class TrailRenderer : public Ribbon {
public:
    static void Describe(TypeBuilder<TrailRenderer>& type);

    // How many seconds a point of the trail lasts.
    float Lifetime() const { return lifetime_; }
    void Lifetime(float seconds) { lifetime_ = seconds; }
    bool Emitting() const { return isEmitting_; }
    void Emitting(bool isEmitting) { isEmitting_ = isEmitting; }
    // For after a jump, which would otherwise draw a streak.
    void Clear();

    // In the world, the newest first.
    std::span<const Vector3> Points() const { return points_; }
    void Draw(DrawList& list) override;

protected:
    void OnDisable() override;

private:
    void OnLateFrame() override;

    float lifetime_ = 0.25f;
    bool isEmitting_ = true;
    std::vector<Vector3> points_;
    std::vector<double> birthTimes_;
};

} // namespace Engine
