/*
 * Joins the edited text to the focus, the label and the listeners. While the field has the focus,
 * each frame's keystrokes are applied to the text, the label is rewritten, and a change is then
 * reported. The label holds only the stretch that fits, and firstShown_ is where that stretch
 * begins; it translates between places in the text and in the label.
 */
#include "engine/widgets/InputField.h"

#include "engine/async/Time.h"
#include "engine/base/Unicode.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/events/EventSystem.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "engine/text/Text.h"

namespace Engine {
namespace {

constexpr float CaretWidth = 3;
constexpr double BlinkSeconds = 1;
constexpr float SelectionOpacity = 0.3f;

} // namespace

REGISTER_TYPE(InputField);
void InputField::Describe(TypeBuilder<InputField>& type) {
    type.Base<Selectable>();
    // Loading sets the text without an event or a label update; OnEnable writes the label.
    type.Property(
        "text", [](const InputField& field) { return field.Content(); },
        [](InputField& field, const std::string& text) { field.edited_.Characters(Unicode::Decode(text)); });
    type.Field("label", &InputField::label_);
    type.Field("placeholder", &InputField::placeholder_);
    type.Field("characterLimit", &InputField::characterLimit_);
    type.Field("onValueChanged", &InputField::onValueChanged_);
    type.Field("onSubmit", &InputField::onSubmit_);
    type.Field("onEndEdit", &InputField::onEndEdit_);
    type.Method<&InputField::ActivateInputField>("ActivateInputField");
}

std::string InputField::Content() const {
    return Unicode::Encode(edited_.Characters());
}

void InputField::Content(const std::string& text) {
    // Ends the recursion when a listener rewrites the text: "a" becomes "A", which is reported
    // once more, and setting "A" again returns here.
    if (Unicode::Decode(text) == edited_.Characters()) return;
    SetTextWithoutNotify(text);
    onValueChanged_.Invoke(Content());
}

void InputField::SetTextWithoutNotify(const std::string& text) {
    edited_.Characters(Unicode::Decode(text));
    ForceLabelUpdate();
}

void InputField::ActivateInputField() {
    if (isFocused_ || !IsInteractable()) return;
    // Comes before the request for text input: another field that loses the selection by this
    // withdraws its own request, and would undo ours if it came later.
    EventSystem::Select(&GetObject());
    isFocused_ = true;
    Input::WantsText(true);
    edited_.MoveCaret(edited_.Length());
    ForceLabelUpdate();
}

void InputField::DeactivateInputField() {
    // Clearing the flag at once lets a second call do nothing, such as one from a listener or from
    // OnDisable, so each editing ends with one event.
    if (!std::exchange(isFocused_, false)) return;
    Input::WantsText(false);
    edited_.MoveCaret(0);
    ForceLabelUpdate();
    onEndEdit_.Invoke(Content());
}

void InputField::OnPointerClick(PointerEvent& event) {
    // Has to be read before the activation, which moves the caret to the end and may scroll the
    // label, so that the same point would mean another character.
    const int caret = CaretAt(event.position);
    ActivateInputField();
    if (!isFocused_) return;
    edited_.MoveCaret(caret);
    ForceLabelUpdate();
}

bool InputField::WantsDrag(Vector2 direction) const {
    return isFocused_ && std::abs(direction.x) > std::abs(direction.y);
}

void InputField::OnBeginDrag(PointerEvent& event) {
    // Otherwise the release could count as a click, which would move the caret and drop the
    // selection.
    event.isEligibleForClick = false;
    // The selection starts where the finger went down, not where the movement was recognised as a
    // drag.
    if (isFocused_) edited_.MoveCaret(CaretAt(event.pressPosition));
}

void InputField::OnDrag(PointerEvent& event) {
    if (!isFocused_) return;
    edited_.SelectUpTo(CaretAt(event.position));
    ForceLabelUpdate();
}

void InputField::OnDeselect(const PointerEvent* cause) {
    Selectable::OnDeselect(cause);
    DeactivateInputField();
}

void InputField::OnEnable() {
    Selectable::OnEnable();
    ForceLabelUpdate();
}

void InputField::OnDisable() {
    Selectable::OnDisable();
    DeactivateInputField();
}

void InputField::OnFrame() {
    if (!isFocused_) return;
    if (!IsInteractable()) return DeactivateInputField();
    // The focus is asked for at each keystroke, because Enter or a listener may end the editing;
    // the rest of the frame's keys are then dropped.
    for (const Keystroke& keystroke : Input::Keystrokes())
        if (isFocused_) Type(keystroke);
    ShowCaret();
}

void InputField::Type(const Keystroke& keystroke) {
    if (keystroke.key == EditKey::Enter) {
        onSubmit_.Invoke(Content());
        return DeactivateInputField();
    }
    // A copy to compare with: moving the caret, or typing at the limit, changes nothing and isn't
    // reported.
    const std::u32string before = edited_.Characters();
    edited_.Apply(keystroke, characterLimit_);
    ForceLabelUpdate();
    if (edited_.Characters() != before) onValueChanged_.Invoke(Content());
}

int InputField::CaretAt(Vector2 screenPoint) const {
    if (!label_) return edited_.Length();
    const RectTransform& rect = label_->GetRectTransform();
    const std::optional<Vector2> point = rect.ScreenToLocal(screenPoint, GetCanvas()->WorldCamera().Get());
    // A point that can't be placed on the label leaves the caret where it is.
    if (!point) return edited_.Caret();
    return firstShown_ + label_->GetLayout().CaretNearest(*point - rect.LocalRect().Min());
}

void InputField::ForceLabelUpdate() {
    if (placeholder_) placeholder_->Enabled(edited_.Length() == 0);
    if (!label_) return;
    // Typed tags are shown as they are, the text stays on one line, and it may not shrink to fit,
    // since it scrolls instead.
    label_->RichText(false);
    label_->Wrap(false);
    label_->MinFontSize(label_->FontSize());
    label_->Content(Unicode::Encode(ScrollToCaret()));
    // Restarts the blinking, so that the caret is lit right after each edit or move.
    caretMovedAt_ = Time::UnscaledNow();
    ShowCaret();
}

// The stretch of the text that fits the label, moved no farther than it takes to hold the caret.
std::u32string_view InputField::ScrollToCaret() {
    // The whole text is laid out first, to learn each character's width; the caller then replaces
    // it with the stretch.
    label_->Content(Content());
    const std::vector<PlacedCharacter>& characters = label_->GetLayout().Characters();
    float room = label_->GetRectTransform().Size().x;
    // A label that has no size yet shows everything.
    if (room <= 0) room = std::numeric_limits<float>::infinity();
    const auto take = [&](int index) {
        if (characters[index].width > room) return false;
        room -= characters[index].width;
        return true;
    };
    // Goes back from the caret to the old start, then forward, and at the text's end back again to
    // use up free room. With room for 5 equal characters out of 10, a caret at 10 shows 5 to 10. A
    // caret at 7 changes nothing, and one at 3 shows 3 to 8.
    int begin = isFocused_ ? edited_.Caret() : 0, end = begin;
    while (begin > firstShown_ && take(begin - 1))
        --begin;
    while (end < edited_.Length() && take(end))
        ++end;
    while (begin > 0 && end == edited_.Length() && take(begin - 1))
        --begin;
    firstShown_ = begin;
    return std::u32string_view(edited_.Characters()).substr(begin, end - begin);
}

void InputField::ShowCaret() {
    if (caret_) caret_->Enabled(isFocused_);
    if (!isFocused_ || !label_) return;
    if (!caret_) {
        const Ref<SceneObject> object = SceneObject::Create<RectTransform>("Caret");
        object->GetTransform().SetParent(&label_->GetTransform(), Keep::LocalPlacement);
        caret_ = object->AddComponent<Image>();
        // The caret lies over the label and mustn't catch the taps meant for the field.
        caret_->RaycastTarget(false);
    }
    const TextLayout& layout = label_->GetLayout();
    // A selection may begin before the shown stretch; it is then marked from the label's start.
    const Vector2 from = layout.CaretPosition(std::max(0, edited_.SelectionBegin() - firstShown_));
    const Vector2 to = layout.CaretPosition(edited_.SelectionEnd() - firstShown_);
    // Centred between both ends of the selection. Without one they coincide, and only the caret's
    // own width is left.
    caret_->GetRectTransform().Placement(
        {.anchorMax = {0, 0},
         .anchoredPosition = (from + to + Vector2(0, CapitalHeight * layout.Size())) / 2,
         .sizeDelta = {std::abs(to.x - from.x) + CaretWidth, layout.Size() * 1.1f}});
    // Lit for the first 0.6 of each second. A selection doesn't blink.
    const bool isLit = std::fmod(Time::UnscaledNow() - caretMovedAt_, BlinkSeconds) < BlinkSeconds * 0.6;
    caret_->SetColor(label_->GetColor().WithAlpha(edited_.HasSelection() ? SelectionOpacity : isLit ? 1 : 0));
}

} // namespace Engine
