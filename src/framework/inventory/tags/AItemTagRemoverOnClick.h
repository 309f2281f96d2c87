/*
 * On creation it subscribes to the clicks of the button on its own object, and a click then leads
 * through HandleOnItemClicked to RemoveTag. The tags module is looked up anew for each removal.
 */
#pragma once
// Takes a tag from the item that is tapped in the ItemButtonDisplay beside it. It does nothing without its tags module.

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/ItemButtonDisplay.h"
#include "framework/inventory/tags/ItemTags.h"

namespace Qorv {

template <class TTag> class AItemTagRemoverOnClick : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AItemTagRemoverOnClick>& type) {
        type.template Base<AViewBehaviour>();
        type.Field("ModuleID", &AItemTagRemoverOnClick::ModuleID_);
        type.Field("TagToRemove", &AItemTagRemoverOnClick::TagToRemove_);
    }

    // False if the module is missing or the item didn't have the tag. The change is marked for
    // saving at the end of the frame.
    bool RemoveTag(int itemID) {
        const auto tags = FindTagsModule<TTag>(ModuleID_);
        return tags && tags->RemoveTag(itemID, TagToRemove_, DirtyFlag::OnEndOfFrame);
    }

protected:
    void OnCreate() override {
        AViewBehaviour::OnCreate();
        // The button is looked up just this once. Without one, RemoveTag still works when called
        // directly.
        if (const auto button = GetComponent<ItemButtonDisplay>())
            button->OnItemClickEvent().AddUnique(Bind<&AItemTagRemoverOnClick::HandleOnItemClicked>(this));
    }

private:
    void HandleOnItemClicked(const Ref<IItemButtonDisplay>&, const Ref<IItemInstance>& item) {
        // A click without an item is ignored.
        if (item) RemoveTag(item->UniqueID());
    }

    Ref<InventoryModuleID> ModuleID_;
    TTag TagToRemove_{};
};

} // namespace Qorv
