#pragma once
// The tabs of the dismantle window. Each previews what one way of undoing a piece would refund, and does it at a tap.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "game/common/navigation/Tabs.h"

namespace Qorv {
class IClaimMetaData;
class IRewardInstance;
class ISafeCommand;
class RewardInstanceDisplayController;
} // namespace Qorv

namespace Entities {

class AItemDowngradeLevelDownTab : public TabController {
public:
    static void Describe(TypeBuilder<AItemDowngradeLevelDownTab>& type);

    // Between these two calls, every change of the item prepares the action anew.
    virtual void Initialize(const HeroEquipItemRef& item);
    virtual void Terminate();
    const HeroEquipItemRef& Item() const { return item_; }

    void UpdateDynamicValues();
    void Execute() { TryExecute(); }
    bool TryExecute();
    // The claim window that shows the refund takes the place of this tab's window.
    Ref<IClaimMetaData> GetRefundsClaimMetaData();
    void CloseWindowImmediately();

protected:
    void OnCreate() override;
    // It answers whether the action is available.
    virtual bool Prepare(Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) = 0;

private:
    void OnItemChanged(const Ref<IItemInstance>&) { UpdateDynamicValues(); }

    Ref<AToggleableBehaviour> IsAvailableToggle_;
    Ref<RewardInstanceDisplayController> SummaryDisplay_;
    Ref<Engine::Button> ExecuteButton_;
    HeroEquipItemRef item_;
    Ref<ISafeCommand> safeCommand_;
};

// Takes a piece back to level 1.
class ItemLevelDownTab : public AItemDowngradeLevelDownTab {
    bool Prepare(Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) override;
};

// Takes a piece back to the base grade of its rarity.
class ItemDowngradeRarityTab : public AItemDowngradeLevelDownTab {
    bool Prepare(Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) override;
};

} // namespace Entities
