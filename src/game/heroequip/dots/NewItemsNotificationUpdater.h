#pragma once
// Counts the new items of the items module on its object, for a red dot. Its tags module may register at any time.

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IInventoryItemsModule.h"
#include "framework/inventory/tags/ItemTags.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/inventory/ItemTags.h"

#include <unordered_set>

namespace Entities {

template <class TTag> class ANewItemsNotificationUpdater : public Component {
    using Self = ANewItemsNotificationUpdater;

public:
    static void Describe(TypeBuilder<Self>& type) {
        type.template Base<Component>();
        type.Field("NotificationHolder", &Self::NotificationHolder_);
        type.Field("NewTag", &Self::NewTag_);
    }

protected:
    void OnStart() override {
        itemsModule_ = GetComponent<IInventoryItemsModule>();
        AGame::OnServiceWeak<IInventoryManager>(Bind<&Self::WaitForTagsModule>(this));
    }

private:
    void WaitForTagsModule(const Ref<IInventoryManager>& manager) {
        manager->ModuleRegisteredEvent().AddListener(Bind<&Self::HandleModuleRegistered>(this));
        TryInitialize();
    }

    void HandleModuleRegistered(const Ref<IInventoryModule>&) { TryInitialize(); }

    void TryInitialize() {
        if (!itemsModule_) return Debug::LogError(Log::I(this) + "_inventoryItemsModule is null");
        tagsModule_ = FindTagsModule<TTag>(itemsModule_->ModuleID());
        if (!tagsModule_) return;
        AGame::Service<IInventoryManager>()->ModuleRegisteredEvent().RemoveListener(
            Bind<&Self::HandleModuleRegistered>(this));
        tagsModule_->OnTagsChangedEvent().AddListener(Bind<&Self::HandleTagsChanged>(this));
        tagsModule_->OnTagsChangedSignal().AddEOFListener(Bind<&Self::Recount>(this));
        Recount();
    }

    // Merging all changes the tags of hundreds of items in one frame. So each change corrects the count for its own
    // item only, and the walk over all items waits for the end of the frame.
    void HandleTagsChanged(int itemID, const ItemTagList<TTag>& tags) {
        if (ContainsTag(tags, NewTag_) && itemsModule_->HasItem(itemID))
            newItemIDs_.insert(itemID);
        else
            newItemIDs_.erase(itemID);
        WriteCount();
    }

    void Recount() {
        newItemIDs_.clear();
        for (const Ref<IItemInstance>& item : itemsModule_->GetAllItems())
            if (tagsModule_->HasTag(item->UniqueID(), NewTag_)) newItemIDs_.insert(item->UniqueID());
        WriteCount();
    }

    void WriteCount() {
        const int count = static_cast<int>(newItemIDs_.size());
        if (count != NotificationHolder_->OwnNotificationsCount()) NotificationHolder_->OwnNotificationsCount(count);
    }

    Ref<GlobalNotificationHolder> NotificationHolder_;
    TTag NewTag_{};

    Ref<IInventoryItemsModule> itemsModule_;
    Ref<IBaseItemTagsInventoryModule<int, TTag>> tagsModule_;
    std::unordered_set<int> newItemIDs_;
};

class NewItemsNotificationUpdater : public ANewItemsNotificationUpdater<ItemTags> {};

} // namespace Entities
