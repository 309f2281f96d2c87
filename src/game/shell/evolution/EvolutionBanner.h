#pragma once
// Keeps the next age in sight above the upgrades, and lights up when it is within reach. Its button only leads to the
// evolution tab, which says what the step costs the player.

#include "engine/Engine.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {
class AToggleableBehaviour;
class CurrencyDisplay;
class DynamicSpriteDisplay;
} // namespace Qorv

namespace Entities {

class EvolutionBanner : public Component {
public:
    static void Describe(TypeBuilder<EvolutionBanner>& type);

    void Refresh();

private:
    Ref<DynamicSpriteDisplay> CurrentIcon_, NextIcon_;
    Ref<TextBinder> NextTitle_;
    Ref<CurrencyDisplay> Price_;
    Ref<AToggleableBehaviour> TravelToggle_, WithinReachToggle_;
};

} // namespace Entities
