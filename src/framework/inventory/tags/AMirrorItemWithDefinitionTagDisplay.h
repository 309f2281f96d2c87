#pragma once
// A child display for previews: its toggle shows a tag of the first owned item that has the same definition as its own.
// If none is owned, it stays with the one that it found last. It doesn't follow changes of the tags.

#include "framework/inventory/displays/AItemInstanceDisplay.h"
#include "framework/inventory/tags/ItemTags.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

template <class TTag> class AMirrorItemWithDefinitionTagDisplay : public AItemInstanceDisplay<> {
    using Self = AMirrorItemWithDefinitionTagDisplay;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<AItemInstanceDisplay<>>();
        type.Field("ModuleID", &Self::ModuleID_);
        type.Field("ToggleBehaviour", &Self::ToggleBehaviour_);
        type.Field("TargetTag", &Self::TargetTag_);
    }

    const TTag& TargetTag() const { return TargetTag_; }
    void TargetTag(TTag tag) {
        TargetTag_ = std::move(tag);
        UpdateTag();
    }

    void SetInstance(const Ref<IItemInstance>& item) {
        if (!item || !item->BaseDefinition()) return;
        if (const auto owned = FirstOwned(item->BaseDefinition())) itemID_ = owned->UniqueID();
        UpdateTag();
    }

    void UpdateTag() { UpdateTag(itemID_ && ItemTags::HasTag(*itemID_, TargetTag_, ModuleID_)); }
    void UpdateTag(bool state) {
        if (ToggleBehaviour_) ToggleBehaviour_->State(state);
    }

protected:
    void HandleItemChanged(const Ref<IItemInstance>& item) override { SetInstance(item); }

private:
    static Ref<IItemInstance> FirstOwned(const Ref<IItemDefinition>& definition) {
        if (const auto manager = AGame::Service<IInventoryManager>())
            for (const Ref<IItemInstance>& item : manager->GetAllItems())
                if (item->BaseDefinition() == definition) return item;
        return nullptr;
    }

    Ref<InventoryModuleID> ModuleID_;
    Ref<AToggleableBehaviour> ToggleBehaviour_;
    TTag TargetTag_{};

    std::optional<int> itemID_;
};

} // namespace Qorv
