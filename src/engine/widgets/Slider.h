#pragma once
// A number between two limits, shown by how far an image is filled and by where a handle stands in its parent.
// Without a handle it is a bar, which takes no input.

#include "engine/events/AuthoredEvent.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

class Image;

class Slider : public Selectable, public virtual IDragHandler {
public:
    static void Describe(TypeBuilder<Slider>& type);

    // Listeners hear only of changes, also of those that new limits force.
    float Value() const { return value_; }
    void Value(float value);
    void SetValueWithoutNotify(float value);
    float NormalizedValue() const { return Math::InverseLerp(min_, max_, value_); }
    void NormalizedValue(float share) { Value(Math::Lerp(min_, max_, share)); }
    AuthoredEvent<float>& OnValueChanged() { return onValueChanged_; }

    float MinValue() const { return min_; }
    void MinValue(float min);
    float MaxValue() const { return max_; }
    void MaxValue(float max);
    bool WholeNumbers() const { return wholeNumbers_; }
    void WholeNumbers(bool whole);

    void OnPointerDown(PointerEvent& event) override;
    void OnPrepareDrag(PointerEvent& event) override;
    bool WantsDrag(Vector2 direction) const override { return TakesInput(); }
    void OnDrag(PointerEvent& event) override;

protected:
    Ref<Graphic> DefaultGraphic() const override;
    void OnEnable() override;

private:
    bool TakesInput() const { return handle_ && IsInteractable(); }
    Axis AlongAxis() const { return isVertical_ ? AxisY : AxisX; }
    float ShareAt(Vector2 screenPoint) const;
    void ShowValue();

    float value_ = 0;
    float min_ = 0;
    float max_ = 1;
    bool wholeNumbers_ = false;
    bool isVertical_ = false;
    Ref<Image> fill_;
    Ref<RectTransform> handle_;
    AuthoredEvent<float> onValueChanged_;
    float grip_ = 0; // How far beside its middle the handle was taken, as a share of the track.
};

} // namespace Engine
