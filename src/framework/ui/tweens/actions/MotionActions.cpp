// The tween actions that move, turn and scale: transforms, rectangles, bodies, and the shakes of cameras.

#include "engine/physics/Body.h"
#include "engine/rendering/Camera.h"
#include "framework/data/values/RectTransformSnapshot.h"
#include "framework/ui/tweens/actions/ActionKinds.h"

namespace Qorv::TweenActions {

// Chooses whether a move ends at the stored value or at another object's place.
enum class PositionTargetType { Value, Transform };
// The numbers are separate bits, but Look compares with ==, so a setting stands for one axis at
// most. W matches none of the three axes that Look checks and leaves the direction as it is, just
// like None.
enum class AxisConstraint { None = 0, X = 2, Y = 4, Z = 8, W = 16 };

REGISTER_ENUM(PositionTargetType, Value, Transform);
REGISTER_ENUM(AxisConstraint, None, X, Y, Z, W);

// Adds the choice to end where another object is at the moment when the tween is built.
template <class Values, class Other = Transform> struct OrAtOther : Values {
    static void Describe(TypeBuilder<OrAtOther>& type) {
        type.template Base<Values>();
        type.Field("TargetType", &OrAtOther::TargetType_);
        type.Field("Target", &OrAtOther::Target_);
    }

    // Any number outside the two kinds throws here, before a tween is made, so a bad setting can't
    // pass as Value.
    bool EndsAtOther() const {
        if (TargetType_ != PositionTargetType::Value && TargetType_ != PositionTargetType::Transform)
            throw ArgumentOutOfRangeException("There is no such kind of target position.");
        return TargetType_ == PositionTargetType::Transform;
    }
    // The same placeOf reads both objects, so like is compared with like: with WorldX, a target at
    // x = 2 and another object at x = 9 give a tween of x that ends at 9. The other place is read
    // once, at build time, and later movement of that object is not followed. Values must offer To
    // with one argument and with an explicit end.
    Tween Move(Other& target, auto placeOf) const {
        return EndsAtOther() ? this->To(placeOf(target), placeOf(*Target_).get()) : this->To(placeOf(target));
    }

    PositionTargetType TargetType_ = PositionTargetType::Value;
    // Dereferenced only when TargetType_ is Transform, so it may stay empty for Value. In the
    // other case it must be set.
    Ref<Other> Target_;
};

// A move along one axis whose end value has that axis in its key.
template <char AxisName> struct AxisValue : SnappedEndValue<float> {
    // Names ATweenObjectAction as the base and passes over SnappedEndValue, so that the end value
    // is not also described under the key "EndValue". Snapping has to be listed again here for the
    // same reason.
    static void Describe(TypeBuilder<AxisValue>& type) {
        type.template Base<ATweenObjectAction>();
        // Every letter but 'X' gets the Y key, so a third axis would need a key of its own.
        type.Field(AxisName == 'X' ? "EndXValue" : "EndYValue", &AxisValue::EndValue_);
        type.Field("Snapping", &AxisValue::Snapping_);
    }
};

// Keeps the end value and snapping of its base but replaces the straight tween with jumps.
struct Jump : SnappedEndValue<Vector3> {
    static void Describe(TypeBuilder<Jump>& type) {
        type.Base<SnappedEndValue<Vector3>>();
        type.Field("JumpPower", &Jump::JumpPower_);
        type.Field("NumJumps", &Jump::NumJumps_);
    }

    // Declaring To here hides both overloads of the base, so both forms are given again. OrAtOther
    // calls the one with an explicit end when it aims at another object.
    Tween To(const Property<Vector3>& place) const { return To(place, EndValue_); }
    Tween To(const Property<Vector3>& place, Vector3 end) const {
        return Tweens::Jump(Snapped(place, Snapping_), end, JumpPower_, NumJumps_, Duration());
    }

    float JumpPower_ = 0;
    int NumJumps_ = 0;
};

// The end is stored as three angles while the property is a Quaternion, so this To hides the
// base's and leaves the conversion to Tweens::Turn, which also gets the rotate mode.
struct Angles : EndValue<Vector3> {
    static void Describe(TypeBuilder<Angles>& type) {
        type.Base<EndValue<Vector3>>();
        type.Field("RotateMode", &Angles::RotateMode_);
    }

    Tween To(const Property<Quaternion>& turn) const { return Tweens::Turn(turn, EndValue_, Duration(), RotateMode_); }

    RotateMode RotateMode_ = RotateMode::Fast;
};

// Adds a turn to whatever rotation the object has, instead of driving it to a fixed end.
struct AddedAngles : ATweenObjectAction {
    static void Describe(TypeBuilder<AddedAngles>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("ByValue", &AddedAngles::ByValue_);
        type.Field("RotateMode", &AddedAngles::RotateMode_);
    }

    // Each step adds only its own part of the turn, so that other tweens can turn the same object.
    Tween Blend(const Property<Quaternion>& rotation) const {
        // Brings an angle to its shortest equivalent: 270 becomes -90 and 370 becomes 10.
        const auto shortest = [](float degrees) { return Math::DeltaAngle(0, degrees); };
        const Vector3 shortWay{shortest(ByValue_.x), shortest(ByValue_.y), shortest(ByValue_.z)};
        // Only Fast takes the short way. In the other modes the angles stay whole, so 720 about
        // one axis makes two full turns.
        const Vector3 degrees = RotateMode_ == RotateMode::Fast ? shortWay : ByValue_;
        const bool isLocal = RotateMode_ == RotateMode::LocalAxisAdd;
        // The closure copies the property, the angles and the mode flag, and uses nothing of the
        // action itself. `added` is the part of the turn applied so far; it lives in the closure
        // and changes from step to step, hence `mutable`.
        return Tweens::Progress(rotation.owner, Duration(), [=, added = Quaternion()](float progress) mutable {
            // Stores the new total and gets the inverse of the previous one in a single step. For
            // 90 degrees about y, progress 0.5 adds 45; at 0.75 the 45 is undone and 67.5 put in,
            // a net turn of 22.5.
            const Quaternion undo = std::exchange(added, Quaternion::Euler(degrees * progress)).Inverse();
            // Quaternion products don't commute, so the side matters. On the right the turn is
            // about the object's own axes, on the left about the axes in which the property is
            // expressed. In both orders the undo stands next to the old part, so that the two
            // cancel.
            rotation.set(isLocal ? rotation.get() * undo * added : added * undo * rotation.get());
        });
    }

    Vector3 ByValue_;
    RotateMode RotateMode_ = RotateMode::Fast;
};

// Turns an object to face a point, optionally ignoring one axis of the direction.
struct Look : ATweenObjectAction {
    static void Describe(TypeBuilder<Look>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Towards", &Look::Towards_).Was("EndValue");
        type.Field("AxisConstraint", &Look::AxisConstraint_);
        type.Field("UpVector", &Look::UpVector_);
    }

    // The point is fixed when the tween is built. The target's position and rotation are read
    // inside the outer function, so they date from when Custom calls it.
    Tween At(Transform& target, Vector3 point) const {
        // The constrained axis gets the factor 0 and the others 1. With Y constrained, a way of
        // (3, 4, 0) becomes (3, 0, 0), and the object turns without tilting up.
        const auto isFree = [&](AxisConstraint axis) { return AxisConstraint_ == axis ? 0.0f : 1.0f; };
        const Vector3 free{isFree(AxisConstraint::X), isFree(AxisConstraint::Y), isFree(AxisConstraint::Z)};
        return Tweens::Custom(&target, Duration(), [&target, point, free, up = UpVector_]() -> Tweens::Painter {
            const Vector3 way = point - target.Position();
            const Quaternion end = Quaternion::LookRotation({way.x * free.x, way.y * free.y, way.z * free.z}, up);
            // The start is kept beside the end, and each step works from that fixed pair, so steps
            // don't pile up. Another tween's turn of the same object is overwritten.
            return [&target, end, start = target.Rotation()](float share) {
                // Unclamped, so that an easing that goes below 0 or above 1 can swing past the
                // ends.
                target.Rotation(SlerpUnclamped(start, end, share));
            };
        });
    }

    Vector3 Towards_;
    AxisConstraint AxisConstraint_ = AxisConstraint::None;
    Vector3 UpVector_ = Vector3::Up();
};

// Knocks a property by a vector; the same struct serves for positions, angles and scales, since
// all of them reach it as Vector3 properties.
struct Punch : ATweenObjectAction {
    static void Describe(TypeBuilder<Punch>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Punch", &Punch::Punch_);
        type.Field("Vibrato", &Punch::Vibrato_);
        type.Field("Elasticity", &Punch::Elasticity_);
        type.Field("Snapping", &Punch::Snapping_);
    }

    Tween Of(const Property<Vector3>& property) const {
        return Tweens::Punch(Snapped(property, Snapping_), Punch_, Duration(), {Vibrato_, Elasticity_});
    }

    Vector3 Punch_;
    int Vibrato_ = 10;
    float Elasticity_ = 1;
    bool Snapping_ = false;
};

// Shakes a Vector3 property. As with Punch, the row decides whether that is a position, a set of
// angles or a scale.
struct Shake : ATweenObjectAction {
    static void Describe(TypeBuilder<Shake>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Strength", &Shake::Strength_);
        type.Field("Vibrato", &Shake::Vibrato_);
        type.Field("Randomness", &Shake::Randomness_);
        type.Field("FadeOut", &Shake::FadeOut_);
        type.Field("Snapping", &Shake::Snapping_);
    }

    Tween Of(const Property<Vector3>& property) const { return Of(property, Strength_); }
    // Zeroes the strength in z so that a flat position is shaken only in x and y: the default (3,
    // 3, 3) becomes (3, 3, 0).
    Tween InPlane(const Property<Vector3>& property) const { return Of(property, {Strength_.x, Strength_.y, 0}); }
    Tween Of(const Property<Vector3>& property, Vector3 strength) const {
        return Tweens::Shake(Snapped(property, Snapping_), strength, Duration(), {Vibrato_, Randomness_, FadeOut_});
    }

    Vector3 Strength_{3, 3, 3};
    int Vibrato_ = 10;
    float Randomness_ = 90;
    bool FadeOut_ = true;
    bool Snapping_ = false;
};

// Only holds the stored layout. The tween itself is made by DOMorph in the row that uses this.
struct Snapshot : ATweenObjectAction {
    static void Describe(TypeBuilder<Snapshot>& type) {
        type.Base<ATweenObjectAction>();
        type.Field("Snapshot", &Snapshot::Snapshot_);
    }

    RectTransformSnapshot Snapshot_;
};

namespace {

// These one-axis helpers are functions so that Move can take them by name and apply them to the
// target and to the other object alike.
Property<float> WorldX(Transform& transform) {
    return XOf(Position(transform));
}
Property<float> WorldY(Transform& transform) {
    return YOf(Position(transform));
}
Property<float> WorldZ(Transform& transform) {
    return ZOf(Position(transform));
}
// Takes a RectTransform, so an action that uses it with Move needs a RectTransform as the other
// object too.
Property<float> AnchoredX(RectTransform& rect) {
    return XOf(AnchoredPosition(rect));
}
Property<float> AnchoredY(RectTransform& rect) {
    return YOf(AnchoredPosition(rect));
}

// The body's place in the plane, read from and written to its transform, which is also the
// property's owner.
Property<Vector2> PlaceOf(Body& body) {
    Transform& transform = body.GetTransform();
    return {&transform, [&transform] { return Vector2(transform.Position().x, transform.Position().y); },
            [&transform](Vector2 place) {
                // Reads z afresh at each write, so a body at depth 5 stays there and a change of
                // depth made meanwhile is kept.
                transform.Position({place.x, place.y, transform.Position().z});
            }};
}

} // namespace

// The other object must be a RectTransform here, because the anchored position is read from it in
// the same way as from the target.
template <class Values> using OrAtRect = OrAtOther<Values, RectTransform>;

// clang-format off
TWEEN_ACTION(TransformMoveTweenAction, Transform, OrAtOther<Point3>, Move(target, Position));
TWEEN_ACTION(TransformMoveXTweenAction, Transform, OrAtOther<Number>, Move(target, WorldX));
TWEEN_ACTION(TransformMoveYTweenAction, Transform, OrAtOther<Number>, Move(target, WorldY));
TWEEN_ACTION(TransformMoveZTweenAction, Transform, OrAtOther<Number>, Move(target, WorldZ));
// Local moves have no choice of another object; they end at the stored value.
TWEEN_ACTION(TransformLocalMoveTweenAction, Transform, Point3, To(LocalPosition(target)));
TWEEN_ACTION(TransformLocalMoveXTweenAction, Transform, Number, To(XOf(LocalPosition(target))));
TWEEN_ACTION(TransformLocalMoveYTweenAction, Transform, Number, To(YOf(LocalPosition(target))));
TWEEN_ACTION(TransformLocalMoveZTweenAction, Transform, Number, To(ZOf(LocalPosition(target))));
// Relative moves add the stored value to the place at build time and then tween to that fixed end.
// The blendable moves further down go through Blended instead.
TWEEN_ACTION(TransformRelativeMoveTweenAction, Transform, Point3, By(Position(target)));
TWEEN_ACTION(TransformRelativeMoveXTweenAction, Transform, Number, By(WorldX(target)));
TWEEN_ACTION(TransformRelativeMoveYTweenAction, Transform, Number, By(WorldY(target)));
TWEEN_ACTION(TransformRelativeMoveZTweenAction, Transform, Number, By(WorldZ(target)));
// Move passes the other object's position to Jump's two-argument To, so the jump lands there.
TWEEN_ACTION(TransformJumpTweenAction, Transform, OrAtOther<Jump>, Move(target, Position));
TWEEN_ACTION(TransformLocalJumpTweenAction, Transform, Jump, To(LocalPosition(target)));

TWEEN_ACTION(TransformScaleTweenAction, Transform, EndValue<Vector3>, To(LocalScale(target)));
TWEEN_ACTION(TransformScaleXTweenAction, Transform, EndValue<float>, To(XOf(LocalScale(target))));
TWEEN_ACTION(TransformScaleYTweenAction, Transform, EndValue<float>, To(YOf(LocalScale(target))));
TWEEN_ACTION(TransformScaleZTweenAction, Transform, EndValue<float>, To(ZOf(LocalScale(target))));

TWEEN_ACTION(TransformRotateTweenAction, Transform, Angles, To(Rotation(target)));
TWEEN_ACTION(TransformLocalRotateTweenAction, Transform, Angles, To(LocalRotation(target)));
// The end is already a Quaternion, so there are no angles to convert and no rotate mode to store.
TWEEN_ACTION(TransformRotateQuaternionTweenAction, Transform, EndValue<Quaternion>, To(Rotation(target)));
TWEEN_ACTION(TransformLocalRotateQuaternionTweenAction, Transform, EndValue<Quaternion>, To(LocalRotation(target)));
// Look has no To, so Move can't be used with it; as a template it is never instantiated here. Only
// the choice and the Ref are taken from OrAtOther, and the other object's position is read when
// the tween is built.
TWEEN_ACTION(TransformLookAtTweenAction, Transform, OrAtOther<Look>,
             At(target, EndsAtOther() ? Target_->Position() : Towards_));

TWEEN_ACTION(TransformPunchPositionTweenAction, Transform, Punch, Of(LocalPosition(target)));
// Punch needs a Vector3 property, so the rotation is presented as angles. The rotation shakes do
// the same.
TWEEN_ACTION(TransformPunchRotationTweenAction, Transform, Punch, Of(AnglesOf(LocalRotation(target))));
TWEEN_ACTION(TransformPunchScaleTweenAction, Transform, Punch, Of(LocalScale(target)));
TWEEN_ACTION(TransformShakePositionTweenAction, Transform, Shake, Of(LocalPosition(target)));
TWEEN_ACTION(TransformShakeRotationTweenAction, Transform, Shake, Of(AnglesOf(LocalRotation(target))));
TWEEN_ACTION(TransformShakeScaleTweenAction, Transform, Shake, Of(LocalScale(target)));
// A camera is shaken through its transform, in local space, so a parent can go on moving it.
TWEEN_ACTION(CameraShakePositionTweenAction, Camera, Shake, Of(LocalPosition(target.GetTransform())));
TWEEN_ACTION(CameraShakeRotationTweenAction, Camera, Shake, Of(AnglesOf(LocalRotation(target.GetTransform()))));

TWEEN_ACTION(TransformBlendableMoveByTweenAction, Transform, Point3, To(Blended(Position(target))));
TWEEN_ACTION(TransformBlendableLocalMoveByTweenAction, Transform, Point3, To(Blended(LocalPosition(target))));
// World and local differ only in the property handed in; the undo and add steps are the same.
TWEEN_ACTION(TransformBlendableRotateByTweenAction, Transform, AddedAngles, Blend(Rotation(target)));
TWEEN_ACTION(TransformBlendableLocalRotateByTweenAction, Transform, AddedAngles, Blend(LocalRotation(target)));
// These three don't do what their names say, and animations are written to what they do.
TWEEN_ACTION(TransformPathTweenAction, Transform, Point3, To(Blended(LocalPosition(target))));
// Works on the local position, with snapping, exactly as the row above.
TWEEN_ACTION(TransformBlendableScaleByTweenAction, Transform, Point3, To(Blended(LocalPosition(target))));
// Works on the local scale, and has no Snapping setting since its base is EndValue.
TWEEN_ACTION(TransformLocalPathTweenAction, Transform, EndValue<Vector3>, To(Blended(LocalScale(target))));

TWEEN_ACTION(RectTransformAnchorPosTweenAction, RectTransform, OrAtRect<Point2>, Move(target, AnchoredPosition));
// Its end value is stored under "EndXValue", unlike the relative x move below, which uses
// "EndValue".
TWEEN_ACTION(RectTransformAnchorPosXTweenAction, RectTransform, OrAtRect<AxisValue<'X'>>, Move(target, AnchoredX));
TWEEN_ACTION(RectTransformAnchorPosYTweenAction, RectTransform, OrAtRect<AxisValue<'Y'>>, Move(target, AnchoredY));
TWEEN_ACTION(RectTransformRelativeMoveAnchorPosTweenAction, RectTransform, Point2, By(AnchoredPosition(target)));
TWEEN_ACTION(RectTransformRelativeMoveAnchorPosXTweenAction, RectTransform, Number, By(AnchoredX(target)));
TWEEN_ACTION(RectTransformRelativeMoveAnchorPosYTweenAction, RectTransform, Number, By(AnchoredY(target)));
// Jump, Punch and Shake work on Vector3, so InSpace wraps the two-dimensional property for them.
TWEEN_ACTION(RectTransformJumpAnchorPosTweenAction, RectTransform, Jump, To(InSpace(AnchoredPosition(target))));
TWEEN_ACTION(RectTransformPunchAnchorPosTweenAction, RectTransform, Punch, Of(InSpace(AnchoredPosition(target))));
TWEEN_ACTION(RectTransformShakeAnchorPosTweenAction, RectTransform, Shake, InPlane(InSpace(AnchoredPosition(target))));
TWEEN_ACTION(RectTransformAnchorMinTweenAction, RectTransform, Point2, To(AnchorMin(target)));
TWEEN_ACTION(RectTransformAnchorMaxTweenAction, RectTransform, Point2, To(AnchorMax(target)));
// Pivot rows use EndValue, so they offer no snapping, unlike the anchors and sizes around them.
TWEEN_ACTION(RectTransformPivotTweenAction, RectTransform, EndValue<Vector2>, To(Pivot(target)));
TWEEN_ACTION(RectTransformPivotXTweenAction, RectTransform, EndValue<float>, To(XOf(Pivot(target))));
TWEEN_ACTION(RectTransformPivotYTweenAction, RectTransform, EndValue<float>, To(YOf(Pivot(target))));
TWEEN_ACTION(RectTransformSizeDeltaTweenAction, RectTransform, Point2, To(SizeDelta(target)));
TWEEN_ACTION(RectTransformSizeDeltaWidthTweenAction, RectTransform, Number, To(XOf(SizeDelta(target))));
TWEEN_ACTION(RectTransformSizeDeltaHeightTweenAction, RectTransform, Number, To(YOf(SizeDelta(target))));
TWEEN_ACTION(RectTransformSnapshotPreset, RectTransform, Snapshot,
             RectTransformSnapshotExtensions::DOMorph(target, Snapshot_, Duration()));

// The engine has one kind of body. It is moved in its plane by the first five, and in space by the others.
TWEEN_ACTION(Rigidbody2DMoveTweenAction, Body, Point2, To(PlaceOf(target)));
// Takes one axis of the plane property. A write still goes through PlaceOf's setter, so the depth
// is kept.
TWEEN_ACTION(Rigidbody2DMoveXTweenAction, Body, Number, To(XOf(PlaceOf(target))));
TWEEN_ACTION(Rigidbody2DMoveYTweenAction, Body, Number, To(YOf(PlaceOf(target))));
TWEEN_ACTION(Rigidbody2DJumpTweenAction, Body, Jump, To(InSpace(PlaceOf(target))));
// Only the z angle is driven, which is the turn within the plane.
TWEEN_ACTION(Rigidbody2DRotateTweenAction, Body, EndValue<float>, To(ZOf(AnglesOf(Rotation(target.GetTransform())))));
// From here on the rows use the transform's full position, so z is part of the move.
TWEEN_ACTION(RigidbodyMoveTweenAction, Body, Point3, To(Position(target.GetTransform())));
TWEEN_ACTION(RigidbodyMoveXTweenAction, Body, Number, To(WorldX(target.GetTransform())));
TWEEN_ACTION(RigidbodyMoveYTweenAction, Body, Number, To(WorldY(target.GetTransform())));
TWEEN_ACTION(RigidbodyMoveZTweenAction, Body, Number, To(WorldZ(target.GetTransform())));
TWEEN_ACTION(RigidbodyJumpTweenAction, Body, Jump, To(Position(target.GetTransform())));
TWEEN_ACTION(RigidbodyRotateTweenAction, Body, Angles, To(Rotation(target.GetTransform())));
// Uses Look without OrAtOther, so it has no other object to aim at and turns towards the stored
// point.
TWEEN_ACTION(RigidbodyLookAtTweenAction, Body, Look, At(target.GetTransform(), Towards_));
// clang-format on

} // namespace Qorv::TweenActions
