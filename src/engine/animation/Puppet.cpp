/*
 * Moves the parts of an object by adding clip poses to a remembered rest state. Perform ties each
 * track to a part, Show samples the tracks and may mix in the pose held when the clip began, and
 * Part::Take writes only the components that differ from the last pose taken. A default PartPose
 * stands for rest, so parts without a track, and those being released, go through the same path.
 */
#include "engine/animation/Puppet.h"

#include <algorithm>

#include "engine/canvas/RectTransform.h"
#include "engine/tween/Properties.h"

namespace Engine {

namespace {

// Depth-first, but each transform is asked through Find before its children are entered, so a path
// may start at any level.
Ref<Transform> FindDescendant(Transform& parent, const std::string& nameOrPath) {
    if (Ref<Transform> found = parent.Find(nameOrPath)) return found;
    for (Transform* child : parent.Children())
        if (Ref<Transform> found = FindDescendant(*child, nameOrPath)) return found;
    return nullptr;
}

// Shift must choose between anchored and local position in the same way, since it adds its offset
// to this value.
Vector2 PlaceOf(const Ref<Transform>& transform) {
    const Ref<RectTransform> rect = transform.As<RectTransform>();
    return rect ? rect->AnchoredPosition() : transform->LocalPosition().XY();
}

} // namespace

void Puppet::Perform(const Ref<AnimationClip>& clip, Transform& root) {
    clip_ = clip;
    for (Part& part : parts_) {
        // Parts of the previous clip stay listed without a track, so Show can lead them back to
        // rest.
        part.track = nullptr;
        part.poseAtClipStart = part.pose;
    }
    if (!clip) return;
    for (const ClipTrack& track : clip->tracks)
        if (Part* part = FindPart(track.part, root)) part->track = &track;
}

void Puppet::Show(float time, float weight) {
    // By index, because showing a part runs its hooks, and those may start another clip.
    for (size_t index = 0; index < parts_.size(); ++index) {
        Part& part = parts_[index];
        const PartPose pose = part.track && clip_ ? part.track->PoseAt(time) : PartPose();
        // With x at 8 when the clip began, 0 in the new pose and a weight of 0.25, the part stands
        // at 6.
        part.Take(weight < 1 ? Lerp(part.poseAtClipStart, pose, weight) : pose);
    }
}

void Puppet::Release() {
    clip_ = nullptr;
    // The list is emptied before the first Take, so a clip started by a hook fills a new list and
    // not the one being walked.
    for (Part& part : std::exchange(parts_, {}))
        part.Take({});
}

// A clip may name parts that this object lacks: not every figure has a cape.
Puppet::Part* Puppet::FindPart(const std::string& name, Transform& root) {
    const Ref<Transform> transform = name.empty() ? &root : FindDescendant(root, name);
    if (!transform) return nullptr;
    const auto known = std::ranges::find(parts_, transform, &Part::transform);
    // Adding a part may move the others in memory, so the pointer holds only until the next call.
    return known != parts_.end() ? &*known : &parts_.emplace_back(*transform);
}

Puppet::Part::Part(Transform& transform)
    : transform(&transform), restPlace(PlaceOf(&transform)), restRotation(transform.LocalRotation()),
      restScale(transform.LocalScale()), isShownAtRest(transform.GetObject().ActiveSelf()) {}

void Puppet::Part::Take(const PartPose& next) {
    if (next == pose || !transform) return;
    // Stored before anything is written: a hook run by SetActive may call Perform, which copies
    // this pose as its starting point.
    const PartPose last = std::exchange(pose, next);
    if (next.x != last.x || next.y != last.y) Shift({next.x, next.y});
    if (next.turn != last.turn) transform->LocalRotation(restRotation * Quaternion::Euler(0, 0, next.turn));
    if (next.scaleX != last.scaleX || next.scaleY != last.scaleY)
        transform->LocalScale(Scale(restScale, Vector3(next.scaleX, next.scaleY, 1)));
    if (next.alpha != last.alpha) Fade(next.alpha);
    // An empty isShown means the clip has no say, and the part returns to its active state at
    // rest.
    if (next.isShown != last.isShown) transform->GetObject().SetActive(next.isShown.value_or(isShownAtRest));
}

void Puppet::Part::Shift(Vector2 offset) const {
    if (const Ref<RectTransform> rect = transform.As<RectTransform>())
        rect->AnchoredPosition(restPlace + offset);
    else
        transform->LocalPosition({restPlace + offset, transform->LocalPosition().z});
}

void Puppet::Part::Fade(float factor) {
    // The rest alpha is read here and not in the constructor. At a rest alpha of 0.5, a factor of
    // 0.5 sets 0.25.
    if (!alpha.owner) {
        alpha = Properties::Alpha(transform->GetObject());
        if (!alpha.owner) return;
        restAlpha = alpha.get();
    }
    alpha.set(restAlpha * factor);
}

} // namespace Engine
