#pragma once
// Moves its object in the plane, by a velocity that the game sets or forces change. There is no gravity, no friction
// and no turning. The colliders on the object and below it belong to the body, and through them others push it aside.

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class ForceMode {
    Force,   // Acts for the length of the next step.
    Impulse, // Changes the velocity at once.
};

class Body : public Component {
public:
    static void Describe(TypeBuilder<Body>& type);

    Vector2 Velocity() const { return velocity_; }
    void Velocity(Vector2 velocity) { velocity_ = velocity; }
    void AddForce(Vector2 force, ForceMode mode = ForceMode::Force);

    // Neither forces nor other bodies move a kinematic body.
    bool IsKinematic() const { return isKinematic_; }
    void IsKinematic(bool isKinematic) { isKinematic_ = isKinematic; }

    // Switched off, it stands still and its colliders leave the world. Those it touched hear of that inside the call.
    bool Simulated() const { return Enabled(); }
    void Simulated(bool simulated) { Enabled(simulated); }

    // For the physics step.
    float Mobility() const { return mobility_; }
    void Push(Vector2 way) { push_ += way; }
    void Advance(float seconds);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void RefreshColliders();

    Vector2 velocity_;
    Vector2 force_;
    Vector2 push_;
    float mass_ = 1;
    float mobility_ = 0;
    bool isKinematic_ = false;
};

} // namespace Engine
