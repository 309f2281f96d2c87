#pragma once
// The bar of skills in a battle. Its screen hands it each battle as that starts.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Entities {

class IUnitWorld;
class TriggerEquippedCardSlotDisplay;

class SkillUseController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<SkillUseController>& type);

    // Makes all three skills available again.
    void Initialize(IUnitWorld& levelWorld);

private:
    Ref<TriggerEquippedCardSlotDisplay> Slot1_, Slot2_, Slot3_;
};

} // namespace Entities
