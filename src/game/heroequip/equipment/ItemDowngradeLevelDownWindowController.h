#pragma once
// The window in which a piece is dismantled. It only hands the piece to its displays and its tabs.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/view/windows/WindowController.h"

namespace Qorv {
class AItemMasterDisplay;
}

namespace Entities {

class AItemDowngradeLevelDownTab;

class ItemDowngradeLevelDownWindowController : public WindowController<IBaseHeroEquipItemInstance> {
public:
    static void Describe(TypeBuilder<ItemDowngradeLevelDownWindowController>& type);

protected:
    void PrepareToOpenWindow(const HeroEquipItemRef& item) override;
    void OnWindowClosed(bool onPreload) override;

private:
    void ForEachTab(FunctionRef<void(AItemDowngradeLevelDownTab&)> step) const;

    std::vector<Ref<AItemMasterDisplay>> ItemDisplays_;
    std::vector<Ref<AItemDowngradeLevelDownTab>> SubViews_;
};

} // namespace Entities
