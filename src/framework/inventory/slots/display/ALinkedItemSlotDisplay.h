#pragma once
// The half of a slot on the screen that is seen. It shows the item of the state that it is linked to, tells that state
// where it is, and turns a tap on the item into the state's click signal. Derive from the form with a display's class.

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/IItemButtonDisplay.h"
#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/inventory/slots/display/ItemSlotStateData.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

template <> class ALinkedItemSlotDisplay<void> : public AViewBehaviour, public virtual IItemSlotDisplay {
public:
    static void Describe(TypeBuilder<ALinkedItemSlotDisplay>& type);

    virtual Ref<IItemMasterDisplay> BaseItemMasterDisplay() const = 0;
    const Ref<ItemSlotStateData>& LinkedSlotState() const { return linkedSlotState_; }

    // The state remains the caller's to dispose.
    void LinkState(Ref<ItemSlotStateData> state);
    void UnlinkState();
    void Refresh();

    // Without a state these two answer none, and the others throw.
    Ref<IItemInstance> CurrentActualItem() const override;
    Ref<IItemInstance> VisualItem() const override;
    Vector3 WorldPosition() const override { return linkedSlotState_->WorldPosition(); }
    Signal<>& ChangeSignal() override { return linkedSlotState_->ChangeSignal(); }
    ClickSignal& SignalItemClicked() override { return linkedSlotState_->SignalItemClicked(); }
    bool IsOccupied() const override { return linkedSlotState_->IsOccupied(); }
    void SetItemSilent(const Ref<IItemInstance>& item) override { linkedSlotState_->SetItemSilent(item); }
    void ShowItem(const Ref<IItemInstance>& item) override { linkedSlotState_->ShowItem(item); }
    void SetEmpty() override { linkedSlotState_->SetEmpty(); }

protected:
    void OnShow() override;
    void OnHide() override;
    void OnDestroy() override;

    // Links a state that the display has made for itself, and that it disposes when it unlinks it.
    void LinkOwnState(const Ref<ItemSlotStateData>& state);
    Vector3 OwnPosition() const { return GetTransform().Position(); }

    virtual void RegisterClickEvent() { ListenToButtonOf(BaseItemMasterDisplay()); }
    virtual void UnregisterClickEvent() { StopListeningToButtonOf(BaseItemMasterDisplay()); }
    // The display may be none, or have no button.
    void ListenToButtonOf(const Ref<IItemMasterDisplay>& display);
    void StopListeningToButtonOf(const Ref<IItemMasterDisplay>& display);

private:
    void HandleItemClicked(const Ref<IItemButtonDisplay>& sender, const Ref<IItemInstance>& item);

    Ref<ItemSlotStateData> linkedSlotState_;
    bool ownsState_ = false;
};

template <class TItemDisplay> class ALinkedItemSlotDisplay : public ALinkedItemSlotDisplay<> {
public:
    static void Describe(TypeBuilder<ALinkedItemSlotDisplay>& type) {
        type.template Base<ALinkedItemSlotDisplay<>>();
        type.Field("ItemMasterDisplay", &ALinkedItemSlotDisplay::ItemMasterDisplay_);
    }

    Ref<IItemMasterDisplay> BaseItemMasterDisplay() const override { return ItemMasterDisplay_; }
    const Ref<TItemDisplay>& ItemMasterDisplay() const { return ItemMasterDisplay_; }

private:
    Ref<TItemDisplay> ItemMasterDisplay_;
};

} // namespace Qorv
