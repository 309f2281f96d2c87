/*
 * A left click flips the value through IsOn(), which fades the check mark and then tells the
 * listeners, so they already read the new value. Enabling sets the mark without a fade or an
 * event.
 */
#include "engine/widgets/Toggle.h"

#include "engine/canvas/Graphic.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"

namespace Engine {
namespace {

constexpr float FadeSeconds = 0.1f;

} // namespace

REGISTER_TYPE(Toggle);

void Toggle::Describe(TypeBuilder<Toggle>& type) {
    type.Base<Selectable>();
    type.Field("on", &Toggle::isOn_);
    type.Field("check", &Toggle::check_);
    type.Field("onValueChanged", &Toggle::onValueChanged_);
}

void Toggle::IsOn(bool isOn) {
    if (isOn == isOn_) return;
    SetIsOnWithoutNotify(isOn);
    onValueChanged_.Invoke(isOn);
}

void Toggle::SetIsOnWithoutNotify(bool isOn) {
    // An inactive toggle changes its mark at once, with no fade.
    if (std::exchange(isOn_, isOn) != isOn) FadeCheck(isOn ? 1 : 0, IsActiveAndEnabled() ? FadeSeconds : 0);
}

void Toggle::FadeCheck(float alpha, float seconds) {
    // Stopped first, or an older fade would go on writing its alpha over the new one.
    fade_.Kill();
    if (!check_) return;
    const Property<Color> tint{check_, [check = check_] { return check->Tint(); },
                               [check = check_](Color value) { check->Tint(value); }};
    if (seconds <= 0) return AlphaOf(tint).set(alpha);
    fade_ = Tweens::To(AlphaOf(tint), alpha, seconds).Unscaled().Target(this);
}

void Toggle::OnPointerClick(PointerEvent& event) {
    if (event.button == PointerButton::Left && IsInteractable()) IsOn(!isOn_);
}

void Toggle::OnEnable() {
    Selectable::OnEnable();
    FadeCheck(isOn_ ? 1 : 0, 0);
}

} // namespace Engine
