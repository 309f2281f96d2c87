/*
 * Copies position, rotation and scale between a Transform and a value, and names the three fields
 * for the type system.
 */
#include "framework/data/values/TransformSnapshot.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void TransformSnapshot::Describe(TypeBuilder<TransformSnapshot>& type) {
    type.Field("Position", &TransformSnapshot::Position_);
    type.Field("Rotation", &TransformSnapshot::Rotation_);
    type.Field("Scale", &TransformSnapshot::Scale_);
}

// The braces call the constructor with three arguments, which must therefore stay non-explicit.
void TransformSnapshot::FromTransform(const Transform& transform) {
    *this = {transform.LocalPosition(), transform.LocalRotation(), transform.LocalScale()};
}

void TransformSnapshot::ApplyTo(Transform& transform) const {
    transform.LocalPosition(Position_);
    transform.LocalRotation(Rotation_);
    transform.LocalScale(Scale_);
}

} // namespace Qorv
