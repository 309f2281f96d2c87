#pragma once
// The portraits of the three units of an age, or of the player in a battle.

#include "engine/Engine.h"

namespace Qorv {
class DynamicSpriteDisplay;
}

namespace Entities {

class ABaseGameMode;
class AgeDefinition;

class ArmyView : public Component {
public:
    static void Describe(TypeBuilder<ArmyView>& type);

    void Show(const AgeDefinition& age);
    // As the battle has left them.
    void Show(const ABaseGameMode& battle);

private:
    Ref<DynamicSpriteDisplay> Unit1_, Unit2_, Unit3_;
    bool AreBeaten_ = false;
};

} // namespace Entities
