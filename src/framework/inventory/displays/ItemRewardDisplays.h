#pragma once
// Shows an item reward through a master display. The two classes differ only in the name of their field.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"

namespace Qorv {

class AItemMasterDisplay;

class AItemRewardDisplay : public ABaseRewardInstanceDisplay {
public:
    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;

protected:
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override;

    Ref<AItemMasterDisplay> Display_;
};

class ItemRewardInstanceDisplay : public AItemRewardDisplay {
public:
    static void Describe(TypeBuilder<ItemRewardInstanceDisplay>& type);
};

class ItemInstanceRewardDisplay : public AItemRewardDisplay {
public:
    static void Describe(TypeBuilder<ItemInstanceRewardDisplay>& type);
};

} // namespace Qorv
