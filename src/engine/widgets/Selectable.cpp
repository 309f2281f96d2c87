/*
 * Pointer and selection events only set flags here; State() derives one state from them, and
 * ShowState() starts a transition when that differs from the state last shown. A transition has
 * two independent halves, a tint and a scale, each with its own tween. An empty shownState_ means
 * the component is off and keeps events from drawing anything. Whatever the control borrows for
 * its look (hit padding, sprite, materials, outlines, scale) is remembered first, so that it can
 * be put back.
 */
#include "engine/widgets/Selectable.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/tween/Tweens.h"

namespace Engine {
namespace {

// The tweens below run unscaled, so these are real seconds even while the game's time stands
// still.
constexpr float PressSeconds = 0.06f;
constexpr float ReleaseSeconds = 0.18f;
constexpr float ReleaseOvershoot = 3;
constexpr float ColorSeconds = 0.1f;

// A held control is hit this much further out: it shrinks under the finger, and fingers roll as they lift.
constexpr float HeldMargin = 40;

} // namespace

REGISTER_ENUM(SelectionState, Normal, Highlighted, Pressed, Selected, Disabled);

void StateColors::Describe(TypeBuilder<StateColors>& type) {
    type.Field("normal", &StateColors::normal);
    type.Field("highlighted", &StateColors::highlighted);
    type.Field("pressed", &StateColors::pressed);
    type.Field("selected", &StateColors::selected);
    type.Field("disabled", &StateColors::disabled);
}

// The array must list the colors in the order of the enum, since the state is the index: Pressed
// is 2 and picks the third. A value outside the enum makes at() throw.
Color StateColors::Of(SelectionState state) const {
    return std::array{normal, highlighted, pressed, selected, disabled}.at(static_cast<std::size_t>(state));
}

REGISTER_TYPE(Selectable);

void Selectable::Describe(TypeBuilder<Selectable>& type) {
    type.Base<UiComponent>();
    type.Field("interactable", &Selectable::interactable_);
    type.Field("graphic", &Selectable::graphic_);
    type.Field("feedback", &Selectable::givesFeedback_);
    type.Field("colors", &Selectable::colors_);
    type.Field("disabledSprite", &Selectable::disabledSprite_);
    type.Field("disabledMaterial", &Selectable::disabledMaterial_);
    type.Field("disabledOutline", &Selectable::disabledOutline_);
    type.Field("pressedScale", &Selectable::pressedScale_);
}

// The new value is stored before anything is drawn, so State() already sees it. While the
// component is off only the flag changes, and OnEnable() shows the result later.
void Selectable::Interactable(bool interactable) {
    if (std::exchange(interactable_, interactable) == interactable || !shownState_) return;
    // The look can change though the state doesn't: under a group that has disabled the control already.
    if (State() == *shownState_) ShowColor(*shownState_, false);
    ShowState();
}

bool Selectable::IsInteractable() const {
    return interactable_ && IsActiveAndEnabled() && CanvasGroup::AllowsInteraction(GetObject());
}

// The first match wins: disabled, pressed, selected, highlighted, normal. A held and selected
// control whose finger slides off shows Selected, and Pressed again once the finger returns.
// Unlike IsInteractable(), this ignores whether the component is active, so OnDisable() can still
// ask for a resting state.
SelectionState Selectable::State() const {
    if (!interactable_ || !CanvasGroup::AllowsInteraction(GetObject())) return SelectionState::Disabled;
    if (isHeld_ && !hasSlidOff_) return SelectionState::Pressed;
    if (isSelected_) return SelectionState::Selected;
    return isHovered_ ? SelectionState::Highlighted : SelectionState::Normal;
}

Ref<Graphic> Selectable::TargetGraphic() const {
    return graphic_ ? graphic_ : DefaultGraphic();
}

void Selectable::TargetGraphic(Ref<Graphic> graphic) {
    graphic_ = std::move(graphic);
    if (shownState_) ShowColor(*shownState_, true);
}

Ref<Graphic> Selectable::DefaultGraphic() const {
    return GetComponentInChildren<Graphic>();
}

void Selectable::Colors(const StateColors& colors) {
    colors_ = colors;
    if (shownState_) ShowColor(*shownState_, true);
}

void Selectable::OnPointerDown(PointerEvent& event) {
    if (event.button != PointerButton::Left) return;
    Hold(true);
    ShowState();
}

void Selectable::OnPointerUp(PointerEvent& event) {
    if (event.button != PointerButton::Left) return;
    Hold(false);
    ShowState();
}

void Selectable::OnPointerEnter(PointerEvent&) {
    isHovered_ = true;
    hasSlidOff_ = false;
    ShowState();
}

void Selectable::OnPointerExit(PointerEvent&) {
    isHovered_ = false;
    // This is set even when nothing is held, which does no harm: State() reads it only during a
    // hold, and Hold() clears it.
    hasSlidOff_ = true;
    ShowState();
}

void Selectable::OnSelect(const PointerEvent*) {
    isSelected_ = true;
    ShowState();
}

void Selectable::OnDeselect(const PointerEvent*) {
    isSelected_ = false;
    ShowState();
}

void Selectable::OnEnable() {
    shownState_ = State();
    DoStateTransition(*shownState_, true);
}

// The flags are cleared first, so State() can only give Normal or Disabled here. The press is
// reset separately because the state may be Normal already while the release tween still runs; the
// scale must not stay halfway.
void Selectable::OnDisable() {
    Hold(false);
    isHovered_ = isSelected_ = false;
    const std::optional<SelectionState> shown = std::exchange(shownState_, std::nullopt);
    if (State() != shown) DoStateTransition(State(), true);
    ShowPress(false, true);
}

// The old padding goes back before the new one is read, so two presses in a row widen by 40, not
// by 80. The widened graphic is kept by itself, because TargetGraphic() may name another one by
// the time the hold ends.
void Selectable::Hold(bool isHeld) {
    isHeld_ = isHeld;
    hasSlidOff_ = false;
    if (widenedGraphic_) widenedGraphic_->HitPadding(ownHitPadding_);
    widenedGraphic_ = isHeld ? TargetGraphic() : nullptr;
    if (!widenedGraphic_) return;
    const auto [left, bottom, right, top] = ownHitPadding_ = widenedGraphic_->HitPadding();
    widenedGraphic_->HitPadding({left + HeldMargin, bottom + HeldMargin, right + HeldMargin, top + HeldMargin});
}

void Selectable::ShowState() {
    if (!shownState_) return;
    const SelectionState state = State();
    if (std::exchange(*shownState_, state) != state) DoStateTransition(state, false);
}

void Selectable::DoStateTransition(SelectionState state, bool instant) {
    ShowColor(state, instant);
    ShowPress(state == SelectionState::Pressed, instant);
}

// Only its own switch greys a control. Groups switch whole windows off while these open, which must not flash grey.
void Selectable::ShowColor(SelectionState state, bool instant) {
    const Ref<Graphic> graphic = TargetGraphic();
    if (!givesFeedback_ || !graphic) return;
    if (disabledSprite_) ShowDisabledSprite(!interactable_);
    ShowDisabledContents(!interactable_);
    // A control that only its group disables keeps the normal tint, and so does one whose disabled
    // sprite already tells the story.
    if (state == SelectionState::Disabled && (interactable_ || disabledSprite_)) state = SelectionState::Normal;

    // The running fade is stopped before the tint is read, so a new fade starts from the color on
    // screen and doesn't jump.
    colorTween_.Kill();
    const Color from = graphic->Tint(), to = colors_.Of(state);
    if (instant || from == to) return graphic->Tint(to);
    colorTween_ = Tweens::Progress(graphic, ColorSeconds, [=](float share) { graphic->Tint(Lerp(from, to, share)); });
    colorTween_.Unscaled().Target(this);
}

// Returns early if the image already shows the right sprite; otherwise a second call would store
// the disabled sprite as the control's own. An image that has no sprite of its own is left as it
// is.
void Selectable::ShowDisabledSprite(bool shows) {
    const Ref<Image> image = TargetGraphic().As<Image>();
    if (!image || shows == (image->GetSprite() == disabledSprite_)) return;
    if (shows) ownSprite_ = image->GetSprite();
    if (ownSprite_) image->SetSprite(shows ? disabledSprite_ : ownSprite_);
}

// Everything is restored first, even when it is about to be greyed again, so a repeated call never
// records the disabled material as an image's own. A material or outline that somebody else has
// set meanwhile is kept, as it no longer equals the disabled one.
void Selectable::ShowDisabledContents(bool shows) {
    for (const auto& [image, material] : std::exchange(ownMaterials_, {}))
        if (image && image->GetMaterial() == disabledMaterial_) image->SetMaterial(material);
    for (const auto& [text, outline] : std::exchange(ownOutlines_, {}))
        if (text && text->OutlineColor() == disabledOutline_) text->OutlineColor(outline);
    if (!shows) return;

    // Inactive children are included, so that they look right if they are activated while the
    // control is off.
    for (const Ref<Image>& image : GetComponentsInChildren<Image>(Search::IncludeInactive)) {
        if (!disabledMaterial_ || (disabledSprite_ && image == TargetGraphic())) continue;
        ownMaterials_.emplace_back(image, image->GetMaterial());
        image->SetMaterial(disabledMaterial_);
    }
    for (const Ref<Text>& text : GetComponentsInChildren<Text>(Search::IncludeInactive)) {
        // An outline with alpha 0 is invisible, and giving it the disabled color could make it
        // appear.
        if (!disabledOutline_ || text->OutlineColor().a == 0) continue;
        ownOutlines_.emplace_back(text, text->OutlineColor());
        text->OutlineColor(*disabledOutline_);
    }
}

void Selectable::ShowPress(bool isPressed, bool instant) {
    // A release runs on through the changes of state that follow it.
    if (!isPressed && !instant && !isShownPressed_) return;
    // With the flag down, later calls for the same release return above and don't restart its
    // tween.
    isShownPressed_ = isPressed;
    scaleTween_.Kill();
    const float goal = isPressed && givesFeedback_ ? pressedScale_ : 1;
    if (goal == scaleFactor_) return;
    if (instant) return ScaleBy(goal);

    const Property<float> factor{this, [this] { return scaleFactor_; }, [this](float value) { ScaleBy(value); }};
    // A press eases straight to its goal; OutBack carries a release a little past 1 before it
    // settles.
    scaleTween_ = isPressed ? Tweens::To(factor, goal, PressSeconds).Eased(Ease::OutQuad)
                            : Tweens::To(factor, goal, ReleaseSeconds).Eased(Ease::OutBack, ReleaseOvershoot);
    scaleTween_.Unscaled();
}

// Others may scale the object meanwhile, a pulse for one: whatever they set is its own scale from then on.
void Selectable::ScaleBy(float factor) {
    Transform& transform = GetTransform();
    // This repeats the last call's multiplication, so a mismatch means somebody else wrote the
    // scale. With an own scale of 1 and a factor of 0.94, finding 1.2 makes 1.2 the own scale. The
    // test needs the old factor, so it must come before the next line.
    if (transform.LocalScale() != ownScale_ * scaleFactor_) ownScale_ = transform.LocalScale();
    scaleFactor_ = factor;
    transform.LocalScale(ownScale_ * factor);
}

} // namespace Engine
