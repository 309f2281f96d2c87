#pragma once
// One star of a rating window: a button that is filled or empty.

#include "framework/ui/state/AToggleableBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class RateStarController : public Component {
public:
    static void Describe(TypeBuilder<RateStarController>& type);

    const Ref<Engine::Button>& Button() const { return Button_; }
    bool State() const { return EnabledStateToggle_->State(); }
    void State(bool isFilled) { EnabledStateToggle_->State(isFilled); }

private:
    Ref<Engine::Button> Button_;
    Ref<AToggleableBehaviour> EnabledStateToggle_;
};

} // namespace Qorv
