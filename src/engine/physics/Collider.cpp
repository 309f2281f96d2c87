/*
 * Keeps a collider's place in the physics world in step with its switch, its body and its kind.
 * Refresh is the way in and LeaveWorld the way out, and shape_ holds a number just while it is
 * inside. The two shapes at the end merely turn a center and a scale into an Area.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(Collider);
void Collider::Describe(TypeBuilder<Collider>& type) {
    type.Base<Component>();
    type.Field("trigger", &Collider::isTrigger_);
    type.Field("offset", &Collider::offset_);
}

void Collider::IsTrigger(bool isTrigger) {
    if (isTrigger == isTrigger_) return;
    // The contacts end under the old flag, since Physics reads it to choose between trigger and
    // collision handlers. Flipped first, a trigger's enter would be answered by a collision exit.
    LeaveWorld();
    isTrigger_ = isTrigger;
    Refresh();
}

Area Collider::WorldArea() const {
    const Matrix4& toWorld = GetTransform().LocalToWorld();
    // Lengths of columns carry no sign, so a mirrored scale of -2 counts as 2.
    const Vector2 scale(toWorld.columns[0].XYZ().Magnitude(), toWorld.columns[1].XYZ().Magnitude());
    return AreaAt(toWorld.MultiplyPoint(offset_).XY(), scale);
}

void Collider::OnEnable() {
    isSwitchedOn_ = true;
    Refresh();
}

void Collider::OnDisable() {
    isSwitchedOn_ = false;
    LeaveWorld();
}

void Collider::Refresh() {
    const Ref<Body> body = GetComponentInParent<Body>(Search::IncludeInactive);
    const bool belongsInWorld = !body || body->Simulated();
    // This comes before body_ changes, so that handlers told of the exit still find the body they
    // met.
    if (body != body_ || !belongsInWorld) LeaveWorld();
    body_ = body;
    if (isSwitchedOn_ && belongsInWorld && !shape_) shape_ = Physics::Add(*this);
}

void Collider::LeaveWorld() {
    // Emptied before the call, because Remove runs handlers that may lead back here; they then
    // find nothing left to remove.
    if (shape_) Physics::Remove(*std::exchange(shape_, std::nullopt));
}

REGISTER_TYPE(CircleCollider);
void CircleCollider::Describe(TypeBuilder<CircleCollider>& type) {
    type.Base<Collider>();
    type.Field("radius", &CircleCollider::radius_);
}

Area CircleCollider::AreaAt(Vector2 center, Vector2 scale) const {
    // A negative radius counts as 0.
    return Area::Circle(center, std::max(radius_, 0.0f) * std::max(scale.x, scale.y));
}

REGISTER_TYPE(BoxCollider);
void BoxCollider::Describe(TypeBuilder<BoxCollider>& type) {
    type.Base<Collider>();
    type.Field("size", &BoxCollider::size_);
}

Area BoxCollider::AreaAt(Vector2 center, Vector2 scale) const {
    return Area::Box(center, Scale(size_, scale));
}

} // namespace Engine
