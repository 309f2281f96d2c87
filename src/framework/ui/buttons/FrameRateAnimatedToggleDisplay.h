#pragma once
// A switch for the settings, between 60 and 30 frames a second.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Animator;
class Button;
} // namespace Engine

namespace Qorv {

class FrameRateAnimatedToggleDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<FrameRateAnimatedToggleDisplay>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void Toggle();

    Ref<Animator> Animator_;
    // The animator's states: 1 stands for 60 frames a second and 2 for any other rate, each as a move and at rest.
    std::string ToggleAnimation1ID_, ToggleAnimation2ID_;
    std::string ToggleAnimation1EndID_, ToggleAnimation2EndID_;
    Ref<Button> Button_;
};

} // namespace Qorv
