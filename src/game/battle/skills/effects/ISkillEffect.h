#pragma once
// What a skill does to a battle. One object, held by the card's definition, serves every use of that card.

#include "engine/Engine.h"

namespace Qorv {
class AProgressBarController;
class IItemInstance;
} // namespace Qorv

namespace Entities {

class IUnitWorld;

class ISkillEffect {
public:
    virtual ~ISkillEffect() = default;

    // The card gives the strength. The bar, which may be none, shows the time that is left.
    virtual Routine ApplyEffect(Ref<IUnitWorld> levelWorld, Ref<IItemInstance> itemInstance,
                                Ref<AProgressBarController> progressBar) = 0;
};

} // namespace Entities
