#pragma once
// Shows by how many per cent all bonuses together raise the army's damage and its hit points. It follows them while it
// is shown.

#include "framework/viewtree/AViewBehaviour.h"
#include "game/battle/abilities/StatOwners.h"

namespace Qorv {
class BaseModifierDefinition;
class ItemFloatModifierDisplay;
} // namespace Qorv

namespace Entities {

class MainStatsAggregateDisplay : public AViewBehaviour,
                                  public virtual IHitPointsVariableOwner,
                                  public virtual IDamageVariableOwner {
public:
    static void Describe(TypeBuilder<MainStatsAggregateDisplay>& type);

    FloatModifiableVariable& Damage() override { return damage_; }
    FloatModifiableVariable& HitPoints() override { return hitPoints_; }
    ModifiableVariableList GetAllModifiableVariables() override { return {&hitPoints_, &damage_}; }

    void UpdateDisplays();

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Ref<BaseModifierDefinition> DamageModifierDefinition_, HitPointsModifierDefinition_;
    Ref<ItemFloatModifierDisplay> DamageDisplay_, HitPointsDisplay_;

    FloatModifiableVariable damage_, hitPoints_;
};

} // namespace Entities
