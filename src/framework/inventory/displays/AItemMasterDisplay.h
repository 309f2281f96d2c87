#pragma once
// The root of every view of an item. It hands its item to the child displays that the template lists, and hands it
// to them again whenever it is shown, and at the end of a frame in which the item has changed.

#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AItemMasterDisplay : public AViewBehaviour, public virtual IItemMasterDisplay {
public:
    static void Describe(TypeBuilder<AItemMasterDisplay>& type);

    Transform& RootTransform() const override { return GetTransform(); }
    Ref<IItemInstance> Item() const override { return item_; }
    bool AutoUpdateOnItemChangeEnabled() const override { return isAutoUpdateEnabled_; }
    void AutoUpdateOnItemChangeEnabled(bool isEnabled) override { isAutoUpdateEnabled_ = isEnabled; }
    std::span<const Ref<Component>> ChildDisplays() const override { return ChildDisplays_; }

    void DisplayItemInstance(const Ref<IItemInstance>& item) override;

protected:
    void OnShow() override;
    void OnHide() override;

    virtual void RefreshDynamicData(const Ref<IItemInstance>& item) { PushItemToChildren(); }

private:
    void PushItemToChildren();
    void StartFollowingItem();
    void StopFollowingItem();
    void OnItemChanged(const Ref<IItemInstance>& item);

    std::vector<Ref<Component>> ChildDisplays_;
    Ref<IItemInstance> item_;
    bool isAutoUpdateEnabled_ = true;
};

} // namespace Qorv
