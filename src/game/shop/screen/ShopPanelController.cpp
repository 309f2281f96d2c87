/*
 * Moves the shop's panel between parents and scrolls it to the section that a context asks for. On
 * creation it notes its first parent and registers itself, after which a screen can assign it
 * elsewhere and release it again. Assigning should come before setting the context, since the
 * scrolling is measured from the layout of the moment.
 */
#include "game/shop/screen/ShopPanelController.h"

#include "engine/canvas/RectTransform.h"
#include "engine/layout/Layout.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/scrolling/AutoScroller.h"
#include "game/common/views/ViewExtensions.h"
#include "game/shop/screen/ShopSectionController.h"

namespace Entities {

REGISTER_TYPE(ShopPanelController);

void ShopPanelController::Describe(TypeBuilder<ShopPanelController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Sections", &ShopPanelController::Sections_);
    type.Field("AutoScroller", &ShopPanelController::AutoScroller_).Required();
}

void ShopPanelController::OnCreate() {
    ParentViewBehaviour::OnCreate();
    // Read before the panel registers, because from then on others can reach and move it, and the
    // first parent would be lost.
    defaultParent_ = GetTransform().Parent().As<RectTransform>();
    if (const auto views = AGame::Service<ViewExtensions>()) views->RegisterShopView(this);
}

void ShopPanelController::SetContext(const Ref<AShopOpenContext>& context) {
    const auto sectionContext = context.As<ShopOpenSectionContext>();
    // A context of another type becomes Unknown, which leads to the top unless a section in the
    // list carries that value itself.
    const ShopSection wanted = sectionContext ? sectionContext->SectionToScrollTo() : ShopSection::Unknown;
    const auto section = std::ranges::find_if(Sections_, [&](const auto& each) { return each->Section() == wanted; });

    // Sections come and go as the panel is shown, and the way is measured from where they will lie.
    Layout::RebuildMarked();
    if (section == Sections_.end())
        AutoScroller_->ScrollToTop(ScrollPace::Immediate);
    else
        AutoScroller_->ScrollTo((*section)->ScrollTarget(), ScrollPace::Animated);
}

void ShopPanelController::AssignTo(RectTransform& newParent) {
    RectTransform& rect = *GetComponent<RectTransform>();
    // The placement kept here is overwritten below with the parent's own values. With anchors from
    // 0 to 1 and a size delta of 0 the panel fills its parent; a delta of -40 on a parent 1000
    // wide would apply once more and leave the panel 960 wide.
    rect.SetParent(&newParent, Keep::LocalPlacement);
    rect.AnchorMin(newParent.AnchorMin());
    rect.AnchorMax(newParent.AnchorMax());
    rect.SizeDelta(newParent.SizeDelta());
    rect.LocalScale({1, 1, 1});
    rect.AnchoredPosition3D({newParent.AnchoredPosition(), 0});
}

void ShopPanelController::Release() {
    // A panel created without a parent of this type has nowhere to return to, and stays where it
    // is.
    if (defaultParent_) AssignTo(*defaultParent_);
}

} // namespace Entities
