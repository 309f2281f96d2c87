#pragma once
// A control that is clicked.

#include "engine/events/AuthoredEvent.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

class Button : public Selectable, public virtual IPointerClickHandler {
public:
    static void Describe(TypeBuilder<Button>& type);

    Button() : Selectable(UsualPressedScale) {}

    // Invoke it to click from code, whether the player could or not.
    AuthoredEvent<>& OnClick() { return onClick_; }

    void OnPointerClick(PointerEvent& event) override;

private:
    AuthoredEvent<> onClick_;
};

} // namespace Engine
