#pragma once
// The window of one dungeon, in which the player picks a level and takes the entry's offer. The offer gives nothing:
// the run starts because this window hears that it has been bought.

#include "framework/offers/OfferTypes.h"
#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Button;
}

namespace Entities {

class DungeonDefinition;
class DungeonEntryView;

// Its context is a DungeonEntryWindowContext.
class DungeonDetailWindowController : public BaseWindowController {
    using Self = DungeonDetailWindowController;

public:
    static void Describe(TypeBuilder<Self>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;
    void OnWindowClosed(bool onPreload) override;

private:
    void Refresh() const;
    void SelectPrevious() { Select(-1); }
    void SelectNext() { Select(1); }
    void Select(int offset);
    void OnOfferPurchased(const Ref<IBaseOffer>& offer, const Ref<PurchaseContext>&);

    Ref<DungeonEntryView> DungeonView_;
    Ref<Button> LeftButton_, RightButton_;

    Ref<DungeonDefinition> dungeon_;
};

} // namespace Entities
