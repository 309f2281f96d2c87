#pragma once
// A child display that tags every item which the player gets to see in it. It does nothing without its tags module.

#include "framework/inventory/displays/AItemInstanceDisplay.h"
#include "framework/inventory/tags/ItemTags.h"

namespace Qorv {

template <class TTag> class AItemTagAdderOnItemDisplayed : public AItemInstanceDisplay<> {
public:
    static void Describe(TypeBuilder<AItemTagAdderOnItemDisplayed>& type) {
        type.template Base<AItemInstanceDisplay<>>();
        type.Field("ModuleID", &AItemTagAdderOnItemDisplayed::ModuleID_);
        type.Field("TagToAdd", &AItemTagAdderOnItemDisplayed::TagToAdd_);
    }

    // False if there is no such tags module.
    bool TryAddTagToItem(const IItemInstance& item) {
        const auto tags = FindTagsModule<TTag>(ModuleID_);
        if (tags) tags->AddTag(item.UniqueID(), TagToAdd_, DirtyFlag::OnEndOfFrame);
        return static_cast<bool>(tags);
    }

protected:
    void OnShow() override {
        AItemInstanceDisplay::OnShow();
        if (ItemInstance()) TryAddTagToItem(*ItemInstance());
    }

    void HandleItemChanged(const Ref<IItemInstance>& item) override {
        if (item && IsVisible()) TryAddTagToItem(*item);
    }

private:
    Ref<InventoryModuleID> ModuleID_;
    TTag TagToAdd_{};
};

} // namespace Qorv
