/*
 * Every change of the value ends in SetValueWithoutNotify(), which brings it within the limits and
 * redraws fill and handle. Pointer input takes the same road: a screen point becomes a share of
 * the handle's parent, the share becomes a value, and listeners hear if it differs.
 */
#include "engine/widgets/Slider.h"

#include "engine/base/Numbers.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Engine {

REGISTER_TYPE(Slider);

void Slider::Describe(TypeBuilder<Slider>& type) {
    type.Base<Selectable>();
    type.Field("value", &Slider::value_);
    type.Field("min", &Slider::min_);
    type.Field("max", &Slider::max_);
    type.Field("wholeNumbers", &Slider::wholeNumbers_);
    type.Field("vertical", &Slider::isVertical_);
    type.Field("fill", &Slider::fill_);
    type.Field("handle", &Slider::handle_);
    type.Field("onValueChanged", &Slider::onValueChanged_);
}

void Slider::Value(float value) {
    const float before = value_;
    SetValueWithoutNotify(value);
    // Compared after clamping: at a maximum of 1, setting 5 on a slider that stands at 1 tells
    // nobody.
    if (value_ != before) onValueChanged_.Invoke(value_);
}

// Progress is often a quotient, and 0 of 0 must not poison the layout.
void Slider::SetValueWithoutNotify(float value) {
    value_ = std::isnan(value) ? min_ : Math::Clamp(wholeNumbers_ ? Numbers::Round(value) : value, min_, max_);
    ShowValue();
}

void Slider::MinValue(float min) {
    min_ = min;
    Value(value_);
}

void Slider::MaxValue(float max) {
    max_ = max;
    // Setting the same value again also redraws: 5 of 10 stands at 0.5, but at 0.25 once the
    // maximum is 20.
    Value(value_);
}

void Slider::WholeNumbers(bool whole) {
    wholeNumbers_ = whole;
    Value(value_);
}

void Slider::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    if (!TakesInput()) return;
    const bool isOnHandle = handle_->ContainsScreenPoint(event.position, GetCanvas()->WorldCamera().Get());
    // A handle at 0.5 taken at 0.53 gives a grip of 0.03, so dragging to 0.73 sets 0.7 and the
    // handle doesn't jump. A press beside it has no grip and moves it there at once.
    grip_ = isOnHandle ? ShareAt(event.position) - NormalizedValue() : 0;
    if (!isOnHandle) OnDrag(event);
}

void Slider::OnPrepareDrag(PointerEvent& event) {
    if (TakesInput()) event.useDragThreshold = false;
}

void Slider::OnDrag(PointerEvent& event) {
    if (TakesInput()) NormalizedValue(ShareAt(event.position) - grip_);
}

Ref<Graphic> Slider::DefaultGraphic() const {
    return handle_ ? handle_->GetComponentInChildren<Graphic>() : nullptr;
}

void Slider::OnEnable() {
    Selectable::OnEnable();
    SetValueWithoutNotify(value_);
}

float Slider::ShareAt(Vector2 screenPoint) const {
    const Ref<RectTransform> track = handle_->Parent().As<RectTransform>();
    const std::optional<Vector2> point = track->ScreenToLocal(screenPoint, GetCanvas()->WorldCamera().Get());
    const Rect rect = track->LocalRect();
    // Without a point, or on a track of no length, the present share is returned, which also
    // avoids dividing by zero.
    if (!point || rect.Size()[AlongAxis()] <= 0) return NormalizedValue();
    return (*point - rect.Min())[AlongAxis()] / rect.Size()[AlongAxis()];
}

void Slider::ShowValue() {
    if (fill_) fill_->FillAmount(NormalizedValue());
    if (!handle_) return;
    RectPlacement placement = handle_->Placement();
    // Equal anchors pin the handle to one point along the track; the other axis stays untouched.
    placement.anchorMin[AlongAxis()] = placement.anchorMax[AlongAxis()] = NormalizedValue();
    handle_->Placement(placement);
}

} // namespace Engine
