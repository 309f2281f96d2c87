#pragma once
// The game's loader of the in-scene adverts: the battle stands still for as long as their network asks for a pause.

#include "framework/ads/inscene/AdInMoManagerLoader.h"

namespace Entities {

class AdInMoManagerLoader : public Qorv::AdInMoManagerLoader {
protected:
    void CallbackPauseGame() override;
    void CallbackResumeGame() override;
};

} // namespace Entities
