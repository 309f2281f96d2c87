/*
 * Forwards clicks on the button beside it to the rating service's OpenManualRating, which applies
 * neither the cool-down nor the show condition.
 */
#include "framework/rating/ManualRateAppButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/rating/IRateAppManager.h"

namespace Qorv {

REGISTER_TYPE(ManualRateAppButton);

void ManualRateAppButton::Describe(TypeBuilder<ManualRateAppButton>& type) {
    type.Base<Component>();
    type.Requires<Engine::Button>();
}

// Looks the button up on first use and keeps it, so it can be asked for even before OnCreate has
// run.
const Ref<Engine::Button>& ManualRateAppButton::Button() {
    if (!button_) button_ = GetComponent<Engine::Button>();
    return button_;
}

void ManualRateAppButton::OnCreate() {
    Button()->OnClick().Add(Bind<&ManualRateAppButton::OpenStore>(this));
}

void ManualRateAppButton::OpenStore() {
    AGame::Service<IRateAppManager>()->OpenManualRating();
}

} // namespace Qorv
