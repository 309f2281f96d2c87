#pragma once
// The portraits of the three units of an age.

#include "engine/Engine.h"

namespace Qorv {
class DynamicSpriteDisplay;
}

namespace Entities {

class AgeDefinition;

class ArmyView : public Component {
public:
    static void Describe(TypeBuilder<ArmyView>& type);

    void Show(const AgeDefinition& age);

private:
    Ref<DynamicSpriteDisplay> Unit1_, Unit2_, Unit3_;
};

} // namespace Entities
