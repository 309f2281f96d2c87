/*
 * Keeps the links between parents and children and works out where objects stand in the world.
 * Placement is stored relative to the parent; the world matrix is built from it on demand and
 * cached until MarkMoved declares it stale. LocalToWorld renews the ancestors on its way up, and
 * MarkMoved stops at the first stale matrix on its way down, so the two depend on each other.
 * SetParent checks the request, lets Move relink and place the object, and runs the life cycle
 * hooks only after that.
 */
#include "engine/scene/Transform.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Format.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/LifeCycle.h"
#include "engine/scene/Scene.h"

#include <algorithm>

namespace Engine {
namespace {

// A parent scale of 0 can't be divided out again, so the value stays instead of becoming infinite:
// 6 by 2 gives 3, 6 by 0 gives 6.
float DivideOrKeep(float value, float divisor) {
    return divisor == 0 ? value : value / divisor;
}

// A scale that is written [x, y] must not flatten the object: its matrix would have no inverse.
void CompleteFlatScale(Transform& transform) {
    const Vector3 scale = transform.LocalScale();
    // (2, 3, 0) becomes (2, 3, 1), while (0, 0, 0) stays as it is.
    if (scale.z == 0 && scale.XY() != Vector2()) transform.LocalScale({scale.XY(), 1});
}

} // namespace

REGISTER_TYPE(Transform);

void Transform::Describe(TypeBuilder<Transform>& type) {
    type.Base<Component>();
    type.Field("position", &Transform::localPosition_);
    type.Field("rotation", &Transform::localRotation_);
    type.Field("scale", &Transform::localScale_);
    type.AfterLoad<&CompleteFlatScale>();
}

void Transform::SetParent(const Ref<Transform>& parent, Keep keep) {
    // Also ends the call for null on an object without a parent, before any hook runs.
    if (parent.Get() == parent_) return;
    // IsChildOf is true for the transform itself too, so this one test refuses both itself and its
    // descendants. Either would close the links into a ring, in which Root() never ends.
    if (parent && parent->IsChildOf(*this))
        throw ArgumentException(Format("{0} can't become a child of itself.", GetObject().Path()));
    if (GetObject().IsTemplate() || (parent && parent->GetObject().IsTemplate()))
        throw InvalidOperationException(Format("{0} can't move into or out of a template.", GetObject().Path()));

    const Ref<SceneObject> object = &GetObject();
    // Has to be noted before Move, which overwrites parent_.
    const Ref<SceneObject> oldParent = parent_ ? &parent_->GetObject() : nullptr;
    Move(parent.Get(), keep);

    LifeCycle::Refresh(*object);
    if (object) LifeCycle::TellParentChange(*object);
    if (oldParent) LifeCycle::TellChildrenChange(*oldParent);
    if (parent) LifeCycle::TellChildrenChange(parent->GetObject());
}

void Transform::Move(Transform* parent, Keep keep) {
    // World values and scene are read first, because Detach clears the parent and scene_ that they
    // are derived from.
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const Vector3 scale = LossyScale();
    const Ref<Scene> scene = GetObject().GetScene();

    Detach();
    if (parent)
        AttachTo(*parent);
    else
        scene->Adopt(GetObject());
    if (keep == Keep::LocalPlacement) return;

    // LossyScale multiplies axis by axis, so dividing by the new parent's scale undoes it: a world
    // scale of 6 under a parent of 2 needs a local scale of 3.
    const Vector3 parentScale = parent ? parent->LossyScale() : Vector3::One();
    Position(position);
    Rotation(rotation);
    LocalScale({DivideOrKeep(scale.x, parentScale.x), DivideOrKeep(scale.y, parentScale.y),
                DivideOrKeep(scale.z, parentScale.z)});
}

void Transform::Detach() {
    // The list must be looked up before the two links below are cleared, since Siblings() chooses
    // it by them.
    if (std::vector<Transform*>* siblings = Siblings()) std::erase(*siblings, this);
    parent_ = nullptr;
    GetObject().scene_ = nullptr;
}

void Transform::AttachTo(Transform& parent) {
    parent_ = &parent;
    parent.children_.push_back(this);
    // The local values may be the same as before, but under another parent they mean another place
    // in the world.
    MarkMoved();
    OnAttached();
}

std::vector<Transform*>* Transform::Siblings() const {
    if (parent_) return &parent_->children_;
    Scene* scene = GetObject().scene_;
    return scene ? &scene->roots_ : nullptr;
}

Transform& Transform::Root() {
    return parent_ ? parent_->Root() : *this;
}

bool Transform::IsChildOf(const Transform& ancestor) const {
    return this == &ancestor || (parent_ && parent_->IsChildOf(ancestor));
}

Transform& Transform::GetChild(int index) const {
    if (index < 0 || index >= ChildCount())
        throw IndexOutOfRangeException(Format("{0} has no child {1}.", GetObject().Path(), index));
    return *children_[index];
}

// Names may occur twice among siblings. For "Panel/Close", a first Panel without a Close doesn't
// end the search; the next Panel is tried.
Ref<Transform> Transform::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    for (Transform* child : children_) {
        if (child->Name() != path.substr(0, slash)) continue;
        if (slash == std::string_view::npos) return child;
        if (Ref<Transform> found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

int Transform::SiblingIndex() const {
    const std::vector<Transform*>* siblings = Siblings();
    return siblings ? static_cast<int>(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void Transform::SiblingIndex(int index) {
    std::vector<Transform*>* siblings = Siblings();
    if (!siblings) return;
    index = std::clamp(index, 0, static_cast<int>(siblings->size()) - 1);
    if ((*siblings)[index] == this) return;
    std::erase(*siblings, this);
    // The index counts in the list without this transform: moving A to 1 in [A, B, C] gives [B, A,
    // C].
    siblings->insert(siblings->begin() + index, this);
    if (parent_) LifeCycle::TellChildrenChange(parent_->GetObject());
}

void Transform::SetAsLastSibling() {
    SiblingIndex(std::numeric_limits<int>::max());
}

void Transform::LocalPosition(Vector3 position) {
    // The new value is stored in any case; setting an equal one neither makes the matrix stale nor
    // raises hasChanged_.
    if (std::exchange(localPosition_, position) != position) MarkMoved();
}

void Transform::LocalRotation(Quaternion rotation) {
    if (std::exchange(localRotation_, rotation) != rotation) MarkMoved();
}

void Transform::LocalScale(Vector3 scale) {
    if (std::exchange(localScale_, scale) != scale) MarkMoved();
}

// Without renewing the matrix, which would make the next move mark all the children again. Both ways give the same
// bits, so what is drawn can't change what happens.
Vector3 Transform::Position() const {
    if (!isMatrixStale_) return localToWorld_.Translation();
    return parent_ ? parent_->TransformPoint(LocalPosition()) : LocalPosition();
}

void Transform::Position(Vector3 position) {
    LocalPosition(parent_ ? parent_->InverseTransformPoint(position) : position);
}

Quaternion Transform::Rotation() const {
    return parent_ ? parent_->Rotation() * localRotation_ : localRotation_;
}

void Transform::Rotation(Quaternion rotation) {
    // The inverse cancels the parent's rotation, which Rotation() multiplies in from the left.
    LocalRotation(parent_ ? parent_->Rotation().Inverse() * rotation : rotation);
}

// Rotations between the levels are left out: (2, 2, 2) above (1, 3, 1) gives (2, 6, 2).
Vector3 Transform::LossyScale() const {
    return parent_ ? Scale(parent_->LossyScale(), localScale_) : localScale_;
}

const Matrix4& Transform::LocalToWorld() const {
    if (!isMatrixStale_) return localToWorld_;
    // Asks the virtual LocalPosition() and not the field, which a derived class may not go by.
    const Matrix4 local = Matrix4::TRS(LocalPosition(), localRotation_, localScale_);
    localToWorld_ = parent_ ? parent_->LocalToWorld() * local : local;
    isMatrixStale_ = false;
    return localToWorld_;
}

void Transform::HasChanged(bool hasChanged) {
    // With a fresh matrix here, and so in all ancestors, the next move of any of them comes down this far.
    if (!hasChanged) LocalToWorld();
    hasChanged_ = hasChanged;
}

void Transform::MarkMoved() {
    // Below a stale matrix all are stale and marked already.
    if (isMatrixStale_) return;
    isMatrixStale_ = true;
    hasChanged_ = true;
    for (Transform* child : children_)
        child->MarkMoved();
}

} // namespace Engine
