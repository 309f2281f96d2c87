/*
 * Remembers just the ID of its item, and sets the toggle again whenever the item, the target tag
 * or the item's tags change. A new item or target tag is looked up at once, even while the display
 * is hidden. Changes of the tags arrive through the module's event, to which it listens from
 * OnShow to OnHide.
 */
#pragma once
// A child display whose toggle is on while its item has a tag. It follows the tags while it is shown, and stays with
// its last item when it is given none.

#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/inventory/tags/ItemTags.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

template <class TTag> class AItemTagToggleDisplay : public AViewBehaviour, public virtual IItemInstanceDisplay {
    using Self = AItemTagToggleDisplay;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<AViewBehaviour>();
        type.template Implements<IItemInstanceDisplay>();
        type.Field("ModuleID", &Self::ModuleID_);
        type.Field("ToggleBehaviour", &Self::ToggleBehaviour_);
        type.Field("TargetTag", &Self::TargetTag_);
    }

    const TTag& TargetTag() const { return TargetTag_; }
    void TargetTag(TTag tag) {
        TargetTag_ = std::move(tag);
        UpdateTag();
    }

    bool CanDisplay(const Ref<IItemInstance>&) const override { return true; }
    void DisplayItemInstance(const Ref<IItemInstance>& item) override { SetInstance(item); }

    void SetInstance(const Ref<IItemInstance>& item) {
        if (!item) return;
        itemID_ = item->UniqueID();
        UpdateTag();
    }

    // A missing module counts as no tag here, so the toggle goes off without a log entry.
    void UpdateTag() { UpdateTag(ItemTags::HasTag(itemID_, TargetTag_, ModuleID_)); }
    void UpdateTag(bool state) {
        if (ToggleBehaviour_) ToggleBehaviour_->State(state);
    }

protected:
    void OnShow() override {
        AViewBehaviour::OnShow();
        const auto tags = FindTagsModule<TTag>(ModuleID_);
        // Without the module there is nothing to listen to, and the toggle keeps its state.
        if (!tags)
            return Debug::LogErrorFormat("{0} IItemTagsInventoryModule<{1}> service not found", TypeName(),
                                         Engine::TypeName<TTag>());
        tags->OnTagsChangedEvent().AddListener(Bind<&Self::HandleTagsChangedEvent>(this));
        // Tags may have changed while nobody listened, so the state is read afresh.
        UpdateTag(tags->HasTag(itemID_, TargetTag_));
    }

    void OnHide() override {
        AViewBehaviour::OnHide();
        // The binding must name the same method and object as in OnShow, or the listener would
        // stay.
        if (const auto tags = FindTagsModule<TTag>(ModuleID_))
            tags->OnTagsChangedEvent().RemoveListener(Bind<&Self::HandleTagsChangedEvent>(this));
    }

private:
    // The event reports every item of the module, so others are filtered out. The list is null
    // once the last tag is gone, which switches the toggle off.
    void HandleTagsChangedEvent(int itemID, const ItemTagList<TTag>& tags) {
        if (itemID == itemID_) UpdateTag(ContainsTag(tags, TargetTag_));
    }

    Ref<InventoryModuleID> ModuleID_;
    Ref<AToggleableBehaviour> ToggleBehaviour_;
    TTag TargetTag_{};

    int itemID_ = 0;
};

} // namespace Qorv
