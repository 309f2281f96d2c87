/*
 * Starts vibrations from events of an object: enabling it plays the one set up in the asset, and
 * clicking its button plays a fixed strong one.
 */
#include "game/common/feedback/VibrationTriggers.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"

namespace Entities {

REGISTER_TYPE(OnEnableVibration);
REGISTER_TYPE(VibrateOnButtonClicked);

void OnEnableVibration::Describe(TypeBuilder<OnEnableVibration>& type) {
    type.Base<Component>();
    type.Field("Settings", &OnEnableVibration::Settings_);
}

void VibrateOnButtonClicked::OnCreate() {
    // Without a button on the object, the component does nothing.
    if (const Ref<Button> button = GetComponent<Button>())
        button->OnClick().Add(Bind<&VibrateOnButtonClicked::OnTapped>(this));
}

} // namespace Entities
