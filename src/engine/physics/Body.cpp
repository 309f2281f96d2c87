#include "engine/physics/Body.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

// A body gives way in proportion to its speed, and one that stands as if it had this speed. So walkers flow round those
// who stand and fight, instead of shoving them through the enemy's line.
constexpr float StandingSpeed = 0.01f;

constexpr float LeastMass = 0.0001f;

} // namespace

REGISTER_ENUM(ForceMode, Force, Impulse);

REGISTER_TYPE(Body);
void Body::Describe(TypeBuilder<Body>& type) {
    type.Base<Component>();
    type.AtMostOne();
    type.Field("kinematic", &Body::isKinematic_);
    type.Property(
        "mass", [](const Body& body) { return body.mass_; },
        [](Body& body, float mass) { body.mass_ = std::max(mass, LeastMass); });
}

void Body::AddForce(Vector2 force, ForceMode mode) {
    if (isKinematic_ || !Simulated()) return;
    if (mode == ForceMode::Impulse)
        velocity_ += force / mass_;
    else
        force_ += force;
}

void Body::Advance(float seconds) {
    velocity_ += std::exchange(force_, {}) * (seconds / mass_);
    mobility_ = isKinematic_ ? 0 : (velocity_.Magnitude() + StandingSpeed) / mass_;
    const Vector2 move = velocity_ * seconds + std::exchange(push_, {});
    if (move == Vector2::Zero()) return;
    Transform& transform = GetTransform();
    transform.Position(transform.Position() + Vector3(move));
}

void Body::OnEnable() {
    Physics::Add(*this);
    RefreshColliders();
}

void Body::OnDisable() {
    Physics::Remove(*this);
    force_ = push_ = {};
    RefreshColliders();
}

void Body::RefreshColliders() {
    for (const Ref<Collider>& collider : GetComponentsInChildren<Collider>())
        if (collider) collider->Refresh();
}

} // namespace Engine
