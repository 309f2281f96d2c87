#pragma once
// A line that the player types into. A tap starts the editing; Enter, or a tap elsewhere, ends it. The field writes
// into a Text below it, as much as fits around the caret, and shows a placeholder while it is empty.

#include "engine/events/AuthoredEvent.h"
#include "engine/widgets/EditedText.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

class Image;
class Text;

class InputField : public Selectable, public virtual IPointerClickHandler, public virtual IDragHandler {
public:
    static void Describe(TypeBuilder<InputField>& type);

    // Listeners hear only of changes, also of those by code, so one of them may rewrite the text.
    std::string Content() const;
    void Content(const std::string& text);
    void SetTextWithoutNotify(const std::string& text);
    AuthoredEvent<std::string>& OnValueChanged() { return onValueChanged_; }
    AuthoredEvent<std::string>& OnSubmit() { return onSubmit_; }   // By Enter.
    AuthoredEvent<std::string>& OnEndEdit() { return onEndEdit_; } // In whatever way.

    // For what the player types; 0 sets none.
    int CharacterLimit() const { return characterLimit_; }
    void CharacterLimit(int limit) { characterLimit_ = limit; }

    bool IsFocused() const { return isFocused_; }
    void ActivateInputField();
    void DeactivateInputField();
    void ForceLabelUpdate();

    void OnPointerClick(PointerEvent& event) override;
    bool WantsDrag(Vector2 direction) const override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnDeselect(const PointerEvent* cause) override;

protected:
    // Overrides call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnRectChange() override { ForceLabelUpdate(); }

private:
    void OnFrame() override;
    void Type(const Keystroke& keystroke);
    int CaretAt(Vector2 screenPoint) const;
    std::u32string_view ScrollToCaret();
    void ShowCaret();

    Ref<Text> label_;
    Ref<Graphic> placeholder_;
    int characterLimit_ = 0;
    AuthoredEvent<std::string> onValueChanged_, onSubmit_, onEndEdit_;

    EditedText edited_;
    int firstShown_ = 0;
    bool isFocused_ = false;
    Ref<Image> caret_; // Widened, it also marks the selection.
    double caretMovedAt_ = 0;
};

} // namespace Engine
