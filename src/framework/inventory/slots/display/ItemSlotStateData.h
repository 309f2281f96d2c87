#pragma once
// The half of a slot on the screen that knows what it holds, what it shows and where it is. It needs no display, so a
// window can keep it while the slot's cell is scrolled away. Whoever makes it disposes it.

#include "framework/inventory/slots/IEquipmentSlotDefinition.h"
#include "framework/inventory/slots/display/IItemSlotDisplay.h"

namespace Qorv {

class ItemSlotStateData : public Object, public virtual IItemSlotDisplay {
public:
    using DisplayAction = Action<const Ref<ALinkedItemSlotDisplay<>>&>;
    using PositionGetter = Callback<Vector3()>;

    // The slot may be none. The position counts while no display is linked.
    ItemSlotStateData(const Ref<IEquipmentSlotDefinition>& slot, Vector3 worldPosition)
        : baseSlotDefinition_(slot), defaultWorldPosition_(worldPosition) {}

    const Ref<IEquipmentSlotDefinition>& BaseSlotDefinition() const { return baseSlotDefinition_; }
    // A linked display runs this after each refresh.
    const DisplayAction& InitializeDisplayAction() const { return initializeDisplayAction_; }
    void InitializeDisplayAction(const DisplayAction& action) { initializeDisplayAction_ = action; }
    const PositionGetter& WorldPositionOverrideGetter() const { return worldPositionOverrideGetter_; }
    void WorldPositionOverrideGetter(const PositionGetter& getter) { worldPositionOverrideGetter_ = getter; }

    Vector3 WorldPosition() const override;
    Signal<>& ChangeSignal() override { return changeSignal_; }
    ClickSignal& SignalItemClicked() override { return signalItemClicked_; }

    // The two setters announce nothing.
    Ref<IItemInstance> CurrentActualItem() const override { return currentActualItem_; }
    void CurrentActualItem(const Ref<IItemInstance>& item) { currentActualItem_ = item; }
    Ref<IItemInstance> VisualItem() const override { return visualItem_; }
    void VisualItem(const Ref<IItemInstance>& item) { visualItem_ = item; }
    bool IsOccupied() const override { return currentActualItem_ != nullptr; }

    void SetItemSilent(const Ref<IItemInstance>& item) override;
    void ShowItem(const Ref<IItemInstance>& item) override;
    void SetEmpty() override { ShowItem(nullptr); }
    virtual void Dispose();

private:
    Ref<IEquipmentSlotDefinition> baseSlotDefinition_;
    Vector3 defaultWorldPosition_;
    Signal<> changeSignal_;
    ClickSignal signalItemClicked_;
    Ref<IItemInstance> currentActualItem_;
    Ref<IItemInstance> visualItem_;
    DisplayAction initializeDisplayAction_;
    PositionGetter worldPositionOverrideGetter_;
};

} // namespace Qorv
