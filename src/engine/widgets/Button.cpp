/*
 * Invokes the button's event on a left click while the control is interactable, and describes that
 * event for authored scenes.
 */
#include "engine/widgets/Button.h"

#include "engine/reflection/Describe.h"

namespace Engine {

REGISTER_TYPE(Button);

void Button::Describe(TypeBuilder<Button>& type) {
    type.Base<Selectable>();
    type.Field("onClick", &Button::onClick_);
}

void Button::OnPointerClick(PointerEvent& event) {
    if (event.button == PointerButton::Left && IsInteractable()) onClick_.Invoke();
}

} // namespace Engine
