#pragma once
// These stand on a button or a toggle and play a sound at each tap. The kit's buttons come with the standard one; a
// button that has a sound of its own disables it.

#include "engine/Engine.h"
#include "engine/events/PointerEvent.h"

namespace Engine {
class Button;
}

namespace Entities {

class ASoundOnButtonClick : public Component, public virtual IPointerClickHandler {
public:
    // Of a toggle, since a button says so itself.
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    virtual std::string ClickSound() const = 0;
    void OnTapped();

    Ref<Button> button_;
};

class SoundOnButtonClick : public ASoundOnButtonClick {
public:
    static void Describe(TypeBuilder<SoundOnButtonClick>& type);

private:
    std::string ClickSound() const override { return SoundName_; }

    std::string SoundName_;
};

class UIClickButtonSound : public ASoundOnButtonClick {
    std::string ClickSound() const override { return "UI_Click"; }
};

} // namespace Entities
