#pragma once
// Shows items of several kinds in one place: of its variants, the first that accepts the item is the only active one.

#include "framework/inventory/displays/IItemInstanceDisplay.h"

namespace Qorv {

class AItemMasterDisplay;

class UniversalItemDisplay : public Component, public virtual IItemMasterDisplay {
public:
    static void Describe(TypeBuilder<UniversalItemDisplay>& type);

    const std::vector<Ref<AItemMasterDisplay>>& ItemDisplayVariants() const { return ItemDisplayVariants_; }
    // None while no variant accepts the item.
    const Ref<AItemMasterDisplay>& CurrentlyActiveMasterDisplay() const { return currentlyActiveMasterDisplay_; }

    Transform& RootTransform() const override { return GetTransform(); }
    Ref<IItemInstance> Item() const override;
    // It is only stored; each variant has a setting of its own.
    bool AutoUpdateOnItemChangeEnabled() const override { return isAutoUpdateEnabled_; }
    void AutoUpdateOnItemChangeEnabled(bool isEnabled) override { isAutoUpdateEnabled_ = isEnabled; }
    std::span<const Ref<Component>> ChildDisplays() const override;

    bool CanDisplay(const Ref<IItemInstance>& item) const override;
    void DisplayItemInstance(const Ref<IItemInstance>& item) override;

private:
    Ref<AItemMasterDisplay> FindVariantFor(const Ref<IItemInstance>& item) const;

    std::vector<Ref<AItemMasterDisplay>> ItemDisplayVariants_;
    Ref<AItemMasterDisplay> currentlyActiveMasterDisplay_;
    bool isAutoUpdateEnabled_ = true;
};

} // namespace Qorv
