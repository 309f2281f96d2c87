/*
 * Each time the component is enabled, the sound named in its data goes to the sound manager, and
 * no handle is kept to stop it.
 */
#include "game/common/sound/SoundOnEnable.h"

#include "engine/reflection/Describe.h"
#include "game/common/sound/SoundManager.h"

namespace Entities {

REGISTER_TYPE(SoundOnEnable);

void SoundOnEnable::Describe(TypeBuilder<SoundOnEnable>& type) {
    type.Base<Component>();
    type.Field("SoundName", &SoundOnEnable::SoundName_);
}

void SoundOnEnable::OnEnable() {
    SoundManager::Play(SoundName_);
}

} // namespace Entities
