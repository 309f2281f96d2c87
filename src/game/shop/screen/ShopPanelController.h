#pragma once
// The shop's scrolling column of sections. There is one, which registers with the ViewExtensions service, and a screen
// that shows it takes it in through a ShopPanelAssigner.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class RectTransform;
}

namespace Qorv {
class AutoScroller;
}

namespace Entities {

class AShopOpenContext;
class ShopSectionController;

class ShopPanelController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<ShopPanelController>& type);

    // Glides to the section that the context names. Any other context, or none, makes it jump to the top.
    void SetContext(const Ref<AShopOpenContext>& context);

    // The panel copies the parent's own placement, so that must be stretched and without offsets.
    void AssignTo(RectTransform& newParent);
    // Moves the panel back to where it was created.
    void Release();

protected:
    void OnCreate() override;

private:
    std::vector<Ref<ShopSectionController>> Sections_;
    Ref<AutoScroller> AutoScroller_;

    Ref<RectTransform> defaultParent_;
};

} // namespace Entities
