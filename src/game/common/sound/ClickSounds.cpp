/*
 * Plays one sound per tap, whichever way the tap arrives. With a button on the same object the
 * sound follows its click signal while this component is enabled; without one it follows the
 * pointer event.
 */
#include "game/common/sound/ClickSounds.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

REGISTER_TYPE(ASoundOnButtonClick);
REGISTER_TYPE(SoundOnButtonClick);
REGISTER_SUBTYPE(UIClickButtonSound, ASoundOnButtonClick);

void ASoundOnButtonClick::OnCreate() {
    button_ = GetComponent<Button>();
}

void ASoundOnButtonClick::OnEnable() {
    if (button_) button_->OnClick().Add(Bind<&ASoundOnButtonClick::OnTapped>(this));
}

void ASoundOnButtonClick::OnDisable() {
    if (button_) button_->OnClick().Remove(Bind<&ASoundOnButtonClick::OnTapped>(this));
}

void ASoundOnButtonClick::OnPointerClick(PointerEvent&) {
    // A button's tap already arrives through its signal, and would otherwise sound twice.
    if (!button_) OnTapped();
}

void ASoundOnButtonClick::OnTapped() {
    SoundManager::Play(ClickSound());
}

void SoundOnButtonClick::Describe(TypeBuilder<SoundOnButtonClick>& type) {
    type.Base<ASoundOnButtonClick>();
    type.Field("SoundName", &SoundOnButtonClick::SoundName_);
}

} // namespace Entities
