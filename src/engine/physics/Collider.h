#pragma once
// Gives an object a shape in the plane. Solid colliders push each other apart and report collisions, as far as their
// layers do; a trigger only reports the solid colliders inside it. Shapes follow their object's position and scale,
// but stay upright.
//
// Both sides of a contact are told, through the components on each collider's own object. Every enter is followed by
// one exit: in the physics step when the two part, and at once when one is switched off or destroyed.

#include "engine/physics/Area.h"
#include "engine/scene/Component.h"

#include <optional>

namespace Engine {

class Body;
class Collider;

class ITriggerHandler {
public:
    virtual void OnTriggerEnter(Collider& other) {}
    virtual void OnTriggerExit(Collider& other) {}

protected:
    ~ITriggerHandler() = default;
};

class ICollisionHandler {
public:
    virtual void OnCollisionEnter(Collider& other) {}
    virtual void OnCollisionExit(Collider& other) {}

protected:
    ~ICollisionHandler() = default;
};

class Collider : public Component {
public:
    static void Describe(TypeBuilder<Collider>& type);

    bool IsTrigger() const { return isTrigger_; }
    void IsTrigger(bool isTrigger);
    Vector2 Offset() const { return offset_; }
    void Offset(Vector2 offset) { offset_ = offset; }

    // The nearest body on or above the object. Without one the collider is a wall.
    const Ref<Body>& AttachedBody() const { return body_; }
    Area WorldArea() const;
    bool Contains(Vector2 worldPoint) const { return WorldArea().Touches(Area::Circle(worldPoint, 0)); }

protected:
    virtual Area AreaAt(Vector2 center, Vector2 scale) const = 0;

    void OnEnable() override;
    void OnDisable() override;
    void OnParentChange() override { Refresh(); }

private:
    friend class Body;

    void Refresh();
    void LeaveWorld();

    Ref<Body> body_;
    std::optional<int> shape_; // While it is in the world.
    Vector2 offset_;
    bool isTrigger_ = false;
    bool isSwitchedOn_ = false;
};

class CircleCollider : public Collider {
public:
    static void Describe(TypeBuilder<CircleCollider>& type);

    // Before the object's scale, whose larger axis counts.
    float Radius() const { return radius_; }
    void Radius(float radius) { radius_ = radius; }

private:
    Area AreaAt(Vector2 center, Vector2 scale) const override;

    float radius_ = 0.5f;
};

class BoxCollider : public Collider {
public:
    static void Describe(TypeBuilder<BoxCollider>& type);

    Vector2 Size() const { return size_; }
    void Size(Vector2 size) { size_ = size; }

private:
    Area AreaAt(Vector2 center, Vector2 scale) const override;

    Vector2 size_ = Vector2::One();
};

} // namespace Engine
