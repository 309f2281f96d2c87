#pragma once
// A child display that marks an item which would fill an empty slot of one set, or is rarer than what a slot holds.

#include "framework/heroequip/gear/IItemRecommendationModule.h"
#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AToggleableBehaviour;
class BaseEquipmentSetDefinition;

class RecommendedItemDisplay : public AViewBehaviour, public virtual IItemInstanceDisplay {
public:
    static void Describe(TypeBuilder<RecommendedItemDisplay>& type);

    const Ref<IItemInstanceWithType>& Item() const { return item_; }
    bool CanDisplay(const Ref<IItemInstance>& item) const override { return item.Is<IItemInstanceWithType>(); }
    // An item without a type counts as none, which switches the "AvailableToggle" off.
    void DisplayItemInstance(const Ref<IItemInstance>& item) override { SetInstance(item.As<IItemInstanceWithType>()); }
    void SetInstance(const Ref<IItemInstanceWithType>& item);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    static Ref<IItemRecommendationModule> FindModule();

    void HandleInfoChanged(const Ref<IItemTypeDefinition>& type, const EquipmentTypeCachedInfo& info);
    void UpdateMarks();
    bool IsRecommended() const;

    Ref<AToggleableBehaviour> IsRecommendedToggle_;
    Ref<BaseEquipmentSetDefinition> EquipmentSetDefinition_;
    Ref<AToggleableBehaviour> AvailableToggle_;

    Ref<IItemInstanceWithType> item_;
};

} // namespace Qorv
