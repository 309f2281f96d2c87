#pragma once
// The base of the displays of one aspect of an item. A subclass writes HandleItemChanged, which runs when the display
// is given an item, when it is shown, and at the end of a frame in which its item has changed. An item that is no
// TItemInstance counts as none.

#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/utils/logging/Debug.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

template <class TItemInstance = IItemInstance>
class AItemInstanceDisplay : public AViewBehaviour, public virtual IItemInstanceDisplay {
public:
    static void Describe(TypeBuilder<AItemInstanceDisplay>& type) {
        type.template Base<AViewBehaviour>();
        type.template Implements<IItemInstanceDisplay>();
    }

    const Ref<TItemInstance>& ItemInstance() const { return itemInstance_; }
    virtual Ref<IItemDefinition> ItemDefinition() const {
        return itemInstance_ ? itemInstance_->BaseDefinition() : nullptr;
    }

    bool CanDisplay(const Ref<IItemInstance>& item) const override { return item.Is<TItemInstance>(); }
    void DisplayItemInstance(const Ref<IItemInstance>& item) override {
        SetItem(item);
        Refresh();
    }

protected:
    void OnShow() override {
        AViewBehaviour::OnShow();
        StartFollowingItem();
        Refresh();
    }

    void OnHide() override {
        AViewBehaviour::OnHide();
        StopFollowingItem();
    }

    // The display follows the new item even while it is hidden.
    void SetItem(const Ref<IItemInstance>& item) {
        StopFollowingItem();
        itemInstance_ = item.As<TItemInstance>();
        StartFollowingItem();
    }

    virtual void HandleItemChanged(const Ref<TItemInstance>& item) = 0;

private:
    void StartFollowingItem() {
        if (itemInstance_) itemInstance_->OnItemChangeSignal().AddEOFListener(ChangeListener());
    }

    void StopFollowingItem() {
        if (itemInstance_) itemInstance_->OnItemChangeSignal().RemoveEOFListener(ChangeListener());
    }

    Action<const Ref<IItemInstance>&> ChangeListener() { return Bind<&AItemInstanceDisplay::OnItemChanged>(this); }
    void OnItemChanged(const Ref<IItemInstance>&) { Refresh(); }

    void Refresh() {
        if (!IsDestroyed()) return HandleItemChanged(itemInstance_);
        Debug::LogErrorFormat("{0} Stagel is destroyed, but still receiving events!",
                              Engine::TypeName<AItemInstanceDisplay>());
    }

    Ref<TItemInstance> itemInstance_;
};

} // namespace Qorv
