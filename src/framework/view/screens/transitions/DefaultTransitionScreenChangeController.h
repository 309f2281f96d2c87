#pragma once
// Changes the screen with the hooks of a transition between the steps.

#include "framework/view/screens/AScreenChangeController.h"
#include "framework/view/screens/transitions/AScreenTransition.h"

namespace Qorv {

class DefaultTransitionScreenChangeController : public AScreenChangeController {
public:
    explicit DefaultTransitionScreenChangeController(ScreenManager& screenManager)
        : AScreenChangeController(screenManager) {}

    Task<bool> Run(Ref<IScreenDefinition> screenDefinition, std::vector<Any> paramList) override;
    void Clear() override;

    Ref<IScreenTransition> ScreenTransition;
};

} // namespace Qorv
