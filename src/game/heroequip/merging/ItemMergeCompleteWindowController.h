#pragma once
// Shows one merge: the piece before, what went into it, and the piece after, with its gains. It grants nothing.

#include "framework/heroequip/merging/display/MergeComponentSlot.h"
#include "framework/ui/lists/DynamicStagelList.h"
#include "framework/view/windows/WindowController.h"
#include "game/heroequip/merging/ItemMergeResultContext.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {
class AttributeUpgradeDisplay;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

class ItemMergeCompleteWindowController : public WindowController<ItemMergeResultContext> {
public:
    static void Describe(TypeBuilder<ItemMergeCompleteWindowController>& type);

protected:
    void PrepareToOpenWindow(const Ref<ItemMergeResultContext>& merge) override;

private:
    std::vector<Ref<AItemMasterDisplay>> OldItemMasterDisplays_;
    DynamicStagelList<MergeComponentSlot> MergeComponentDisplays_;
    std::vector<Ref<AItemMasterDisplay>> NewItemMasterDisplays_;
    std::vector<Ref<AttributeUpgradeDisplay>> AttributeUpgradeDisplays_;
    Ref<TextBinder> AbilityName_;
    Ref<AToggleableBehaviour> NewAbilityUnlockedToggle_;
};

} // namespace Entities
