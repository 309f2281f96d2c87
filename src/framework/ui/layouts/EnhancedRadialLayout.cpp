/*
 * Shares an arc among the child rectangles by weight and sets each active one at the middle of its
 * share. Arrange does this on enabling, on a layout pass and when a setter changes a value. It
 * leaves the share and angle in the elements, and the lookup by angle searches these instead of
 * the transforms, so its answers are as recent as the last pass.
 */
#include "framework/ui/layouts/EnhancedRadialLayout.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StagelExtensions.h"
#include "framework/utils/numbers/AngleUtils.h"

namespace Qorv {

REGISTER_TYPE(RadialLayoutElement);
REGISTER_TYPE(EnhancedRadialLayout);

void RadialLayoutElement::Describe(TypeBuilder<RadialLayoutElement>& type) {
    type.Base<UiComponent>();
    type.Field("IgnoreLayout", &RadialLayoutElement::IgnoreLayout_);
    type.Field("ElementWeight", &RadialLayoutElement::ElementWeight_);
}

// Expects an angle normalised in the same way as the ends. A share may run across the point where
// normalised angles start over: if its ends become 315 and 45, low exceeds high, and it covers
// what is from 315 up or from 45 down.
bool RadialLayoutElement::Covers(float angle) const {
    const float half = std::abs(currentArc_) / 2;
    // The ends of a full circle normalise to the same direction, so the comparison below couldn't
    // tell it from an empty share.
    if (half >= 180) return true;
    const float low = AngleUtils::Normalize(currentAngle_ - half);
    const float high = AngleUtils::Normalize(currentAngle_ + half);
    return low <= high ? low <= angle && angle <= high : angle >= low || angle <= high;
}

void EnhancedRadialLayout::Describe(TypeBuilder<EnhancedRadialLayout>& type) {
    type.Base<LayoutGroup>();
    type.Field("RadialAlignment", &EnhancedRadialLayout::RadialAlignment_);
    type.Field("Radius", &EnhancedRadialLayout::Radius_);
    type.Field("ReverseOrder", &EnhancedRadialLayout::ReverseOrder_);
    type.Field("AngleOffset", &EnhancedRadialLayout::AngleOffset_);
    type.Field("RotateElements", &EnhancedRadialLayout::RotateElements_);
    type.Field("ElementAngleOffset", &EnhancedRadialLayout::ElementAngleOffset_);
    type.Field("ArcLength", &EnhancedRadialLayout::ArcLength_);
}

void EnhancedRadialLayout::OnEnable() {
    LayoutGroup::OnEnable();
    Arrange();
}

void EnhancedRadialLayout::Change(float& field, float value) {
    // A value that is practically the same doesn't cost another pass.
    if (Math::Approximately(field, value)) return;
    field = value;
    Arrange();
}

void EnhancedRadialLayout::Arrange() {
    elements_.clear();
    float totalWeight = 0;
    for (const Ref<Transform>& child : GetTransform().ChildrenCopy()) {
        if (!child.As<RectTransform>()) continue;
        const auto element = StagelExtensions::GetOrAddComponent<RadialLayoutElement>(child);
        if (element->IgnoreLayout_) continue;
        elements_.push_back(element);
        totalWeight += element->ElementWeight_;
    }
    // Avoids a division by zero. An empty list ends here as well, which front() below relies on.
    if (totalWeight <= 0) return;

    for (const auto& element : elements_)
        element->currentArc_ = element->ElementWeight_ / totalWeight * ArcLength_;
    const float direction = ReverseOrder_ ? -1 : 1;
    const float firstArc = elements_.front()->currentArc_;
    // The border is the edge where the next share begins, half a share before the first middle.
    // Four equal elements on 360 degrees, centred, get 90 each: the offset is -135, the border
    // starts at -180, and the middles fall on -135, -45, 45 and 135.
    float border = AngleOffset_ + AlignmentOffset(firstArc) - direction * firstArc / 2;
    for (const auto& element : elements_) {
        if (element->GetObject().ActiveSelf()) Place(*element, border + direction * element->currentArc_ / 2);
        border += direction * element->currentArc_;
    }
}

// Where the middle of the first element lies.
float EnhancedRadialLayout::AlignmentOffset(float firstArc) const {
    // Three equal elements on 90 degrees have a span of 60: their middles run from -60 to 0 for
    // Left, 0 to 60 for Right and -30 to 30 for Center. Reverse order starts from the other end of
    // the same range.
    const float span = ArcLength_ - firstArc;
    if (RadialAlignment_ == HorizontalAlignment::Left) return ReverseOrder_ ? 0 : -span;
    if (RadialAlignment_ == HorizontalAlignment::Right) return ReverseOrder_ ? span : 0;
    return ReverseOrder_ ? span / 2 : -span / 2;
}

void EnhancedRadialLayout::Place(RadialLayoutElement& element, float angle) const {
    Transform& place = element.GetTransform();
    place.LocalPosition(AngleUtils::GetVectorFromAngle3D_XY(angle + 90) * Radius_);
    // Without RotateElements_ the element keeps its own turn around z, while x and y are set to 0
    // in either case.
    place.LocalEulerAngles({0, 0, RotateElements_ ? angle + ElementAngleOffset_ : place.LocalEulerAngles().z});
    element.currentAngle_ = angle;
}

// Returns null if the angle lies outside the shares, as it can when the arc is less than a full
// circle. Children that ignore the layout are not in the list and so aren't found.
Ref<RadialLayoutElement> EnhancedRadialLayout::GetElementAtAngle(float angle) const {
    const float wanted = AngleUtils::Normalize(ReverseOrder_ ? -angle : angle);
    for (const Ref<RadialLayoutElement>& element : elements_)
        if (element && element->Covers(wanted)) return element;
    return nullptr;
}

void EnhancedRadialLayout::ResetElementAngle() {
    // While the layout turns the elements, its next pass would overwrite the rotation set here.
    if (RotateElements_ || elements_.empty()) return;
    ElementAngleOffset_ = 0;
    for (const Ref<RadialLayoutElement>& element : elements_)
        if (element) element->GetTransform().LocalRotation(Quaternion::Identity());
}

} // namespace Qorv
