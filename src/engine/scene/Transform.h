#pragma once
// Where a scene object stands, relative to its parent, and which children it has. Every object has exactly one; objects
// on a canvas have the derived RectTransform.

#include "engine/math/Matrix.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace Engine {

// Which placement an object keeps when it gets another parent.
enum class Keep { WorldPlacement, LocalPlacement };

class Transform : public Component {
public:
    Ref<Transform> Parent() const { return parent_; }
    // Without a parent it becomes a root of the scene that it is in. Hooks run inside the call.
    void SetParent(const Ref<Transform>& parent, Keep keep = Keep::WorldPlacement);
    Transform& Root();
    // True also for the transform itself.
    bool IsChildOf(const Transform& ancestor) const;

    int ChildCount() const { return static_cast<int>(children_.size()); }
    Transform& GetChild(int index) const;
    // Valid until the children change; walk ChildrenCopy() if the walk itself moves them.
    std::span<Transform* const> Children() const { return children_; }
    std::vector<Ref<Transform>> ChildrenCopy() const { return {children_.begin(), children_.end()}; }
    // A descendant by its names, "Panel/Close".
    Ref<Transform> Find(std::string_view path) const;

    int SiblingIndex() const;
    void SiblingIndex(int index);
    void SetAsFirstSibling() { SiblingIndex(0); }
    void SetAsLastSibling();

    // A rect transform derives its local position from its anchors, hence virtual.
    virtual Vector3 LocalPosition() const { return localPosition_; }
    virtual void LocalPosition(Vector3 position);
    Quaternion LocalRotation() const { return localRotation_; }
    void LocalRotation(Quaternion rotation);
    Vector3 LocalEulerAngles() const { return localRotation_.EulerAngles(); }
    void LocalEulerAngles(Vector3 degrees) { LocalRotation(Quaternion::Euler(degrees)); }
    Vector3 LocalScale() const { return localScale_; }
    void LocalScale(Vector3 scale);

    Vector3 Position() const;
    void Position(Vector3 position);
    Quaternion Rotation() const;
    void Rotation(Quaternion rotation);
    Vector3 EulerAngles() const { return Rotation().EulerAngles(); }
    void EulerAngles(Vector3 degrees) { Rotation(Quaternion::Euler(degrees)); }
    // The scale in the world, as far as three numbers can tell it.
    Vector3 LossyScale() const;

    const Matrix4& LocalToWorld() const;
    Matrix4 WorldToLocal() const { return LocalToWorld().Inverse(); }
    Vector3 TransformPoint(Vector3 local) const { return LocalToWorld().MultiplyPoint(local); }
    Vector3 TransformVector(Vector3 local) const { return LocalToWorld().MultiplyVector(local); }
    Vector3 TransformDirection(Vector3 local) const { return Rotation() * local; }
    Vector3 InverseTransformPoint(Vector3 world) const { return WorldToLocal().MultiplyPoint(world); }
    Vector3 InverseTransformVector(Vector3 world) const { return WorldToLocal().MultiplyVector(world); }
    Vector3 InverseTransformDirection(Vector3 world) const { return Rotation().Inverse() * world; }

    // Set by every move, also of an ancestor, and cleared only by whoever clears it.
    bool HasChanged() const { return hasChanged_; }
    void HasChanged(bool hasChanged);

    static void Describe(TypeBuilder<Transform>& type);

protected:
    // Tells this transform and all below it that their place in the world is no longer what it was.
    void MarkMoved();
    // Runs as soon as the parent is another, before any hook, and also in templates and inactive objects.
    virtual void OnAttached() {}

private:
    friend class LifeCycle;
    friend class ObjectAssembly;
    friend class Scene;
    friend class SceneObject;

    void Move(Transform* parent, Keep keep);
    std::vector<Transform*>* Siblings() const;
    void AttachTo(Transform& parent);
    void Detach();

    Transform* parent_ = nullptr;
    std::vector<Transform*> children_;
    Vector3 localPosition_;
    Quaternion localRotation_ = Quaternion::Identity();
    Vector3 localScale_{1, 1, 1};
    mutable Matrix4 localToWorld_;
    mutable bool isMatrixStale_ = true;
    bool hasChanged_ = true;
};

} // namespace Engine
