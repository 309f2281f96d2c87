#pragma once
// Turns a tap on an item into a view event, and then into an event of its own. It hears taps only while it is shown.

#include "framework/inventory/displays/IItemButtonDisplay.h"
#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class ItemButtonDisplay : public AViewBehaviour,
                          public virtual IItemButtonDisplay,
                          public virtual IItemInstanceDisplay {
public:
    static void Describe(TypeBuilder<ItemButtonDisplay>& type);

    // Its parameter is the item.
    static constexpr std::string_view ITEM_CLICKED_EVENT = "InvItemClicked";

    bool IsClickedGameEventDispatchEnabled() const override { return IsClickedGameEventEnabled_; }
    void IsClickedGameEventDispatchEnabled(bool isEnabled) override { IsClickedGameEventEnabled_ = isEnabled; }
    bool Interactable() const override;
    void Interactable(bool isInteractable) override;
    ClickEvent& OnItemClickEvent() override { return onItemClick_; }

    bool CanDisplay(const Ref<IItemInstance>&) const override { return true; }
    void DisplayItemInstance(const Ref<IItemInstance>& item) override { item_ = item; }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnClick();

    Ref<Button> Button_;
    bool IsClickedGameEventEnabled_ = true;
    ClickEvent onItemClick_;
    Ref<IItemInstance> item_;
};

} // namespace Qorv
