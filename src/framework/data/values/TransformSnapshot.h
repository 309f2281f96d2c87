/*
 * Captures a Transform through its constructor or FromTransform and writes it back with ApplyTo.
 * The values are relative to the parent, so under another parent they give another place in the
 * world.
 */
#pragma once
// The local placement of one object as a value, to put back later.

#include "engine/Engine.h"

namespace Qorv {

class TransformSnapshot {
public:
    static void Describe(TypeBuilder<TransformSnapshot>& type);

    TransformSnapshot() = default;
    explicit TransformSnapshot(const Transform& transform) { FromTransform(transform); }
    TransformSnapshot(Vector3 position, Quaternion rotation, Vector3 scale)
        : Position_(position), Rotation_(rotation), Scale_(scale) {}

    void FromTransform(const Transform& transform);
    void ApplyTo(Transform& transform) const;

    Vector3 Position() const { return Position_; }
    Quaternion Rotation() const { return Rotation_; }
    Vector3 Scale() const { return Scale_; }

    bool operator==(const TransformSnapshot&) const = default;

private:
    Vector3 Position_;
    Quaternion Rotation_;
    // One rather than zero, so that applying a default snapshot doesn't collapse the object.
    Vector3 Scale_ = Vector3::One();
};

} // namespace Qorv
