/*
 * Draws lines and trails as a strip of quads along a row of points. DrawAlong does the work for
 * both: LineRenderer passes its fixed points, and TrailRenderer passes the places its object has
 * been, newest first. A trail's start width and colour therefore belong to the end at the object.
 * Its points and birth times are two lists that must change together.
 */
#include "engine/effects/Ribbon.h"

#include <algorithm>

#include "engine/async/Time.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(Ribbon);
REGISTER_TYPE(LineRenderer);
REGISTER_TYPE(TrailRenderer);

namespace {

float LengthOf(std::span<const Vector3> points) {
    float length = 0;
    for (size_t index = 1; index < points.size(); ++index)
        length += Distance(points[index - 1], points[index]);
    return length;
}

// Halfway between the directions of the two pieces that meet there, so that they share an edge.
Vector2 AcrossAt(std::span<const Vector3> points, size_t index) {
    // At the first and last point one of the two differences is zero, which counts on Normalized
    // giving zero for it, so that the other piece sets the direction. Where a piece to the right
    // meets one going up, along is about (0.71, 0.71) and across (-0.71, 0.71).
    const Vector2 in = (points[index] - points[index == 0 ? 0 : index - 1]).XY().Normalized();
    const Vector2 out = (points[std::min(index + 1, points.size() - 1)] - points[index]).XY().Normalized();
    const Vector2 along = (in + out).Normalized();
    return {-along.y, along.x};
}

} // namespace

void Ribbon::Describe(TypeBuilder<Ribbon>& type) {
    type.Base<Renderer>();
    type.Field("sprite", &Ribbon::sprite_);
    type.Field("startWidth", &Ribbon::startWidth_);
    type.Field("endWidth", &Ribbon::endWidth_);
    type.Field("startColor", &Ribbon::startColor_);
    type.Field("endColor", &Ribbon::endColor_);
}

void Ribbon::DrawAlong(std::span<const Vector3> points, const Matrix4& toWorld, DrawList& list) {
    const float length = LengthOf(points);
    // No points, a single point or points all in one place have no length, and the share below
    // would divide by zero.
    if (length == 0) return;

    const Rect uv = sprite_ ? sprite_->UvRect() : Rect(0, 0, 1, 1);
    geometry_.Clear();
    Vertex lastLow, lastHigh;
    float behind = 0;
    for (size_t index = 0; index < points.size(); ++index) {
        if (index > 0) behind += Distance(points[index - 1], points[index]);
        // Width, colour and texture follow the distance covered, not the number of points: points
        // at 0, 1 and 4 get shares of 0, 0.25 and 1. A width going from 2 to 0 is 1.5 at the
        // middle one.
        const float share = behind / length;
        const Vector3 halfWidth = AcrossAt(points, index) * (Math::Lerp(startWidth_, endWidth_, share) / 2);
        const Color32 color = Lerp(startColor_, endColor_, share);
        const Vertex low{points[index] - halfWidth, color, uv.PointAt({share, 0})};
        const Vertex high{points[index] + halfWidth, color, uv.PointAt({share, 1})};
        // Each quad reuses the edge of the point before, so neighbouring pieces meet without a
        // gap.
        if (index > 0) geometry_.AddQuad(lastLow, lastHigh, high, low);
        lastLow = low;
        lastHigh = high;
    }
    list.Add(geometry_, toWorld, Style(sprite_ ? sprite_->GetTexture().Get() : nullptr));
}

void LineRenderer::Describe(TypeBuilder<LineRenderer>& type) {
    type.Base<Ribbon>();
    type.Field("points", &LineRenderer::points_);
    type.Field("inWorldSpace", &LineRenderer::isInWorldSpace_);
}

void LineRenderer::Draw(DrawList& list) {
    DrawAlong(points_, isInWorldSpace_ ? Matrix4() : GetTransform().LocalToWorld(), list);
}

void TrailRenderer::Describe(TypeBuilder<TrailRenderer>& type) {
    type.Base<Ribbon>();
    type.Field("lifetime", &TrailRenderer::lifetime_);
    type.Field("emitting", &TrailRenderer::isEmitting_);
}

void TrailRenderer::Clear() {
    points_.clear();
    birthTimes_.clear();
}

void TrailRenderer::Draw(DrawList& list) {
    // The points are world positions already, hence the identity matrix.
    DrawAlong(points_, Matrix4(), list);
}

void TrailRenderer::OnDisable() {
    Ribbon::OnDisable();
    // Otherwise a trail enabled again elsewhere could draw a streak from its old place.
    Clear();
}

void TrailRenderer::OnLateFrame() {
    // The oldest points are at the back. They expire even when the trail is not emitting or its
    // object rests, so the trail then shrinks away.
    while (!points_.empty() && Time::Now() - birthTimes_.back() > lifetime_) {
        points_.pop_back();
        birthTimes_.pop_back();
    }
    const Vector3 here = GetTransform().Position();
    // An object at rest adds no points, which keeps pieces of no length out of the trail.
    if (!isEmitting_ || (!points_.empty() && Approximately(points_.front(), here))) return;
    points_.insert(points_.begin(), here);
    birthTimes_.insert(birthTimes_.begin(), Time::Now());
}

} // namespace Engine
