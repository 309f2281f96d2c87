#pragma once
// The three faces of a tags module, each of which adds to the one before: for those who know nothing of it, for those
// who know the type of its item IDs, and for those who also know its tags.

#include "framework/inventory/items/IInventoryManager.h"

#include <memory>

namespace Qorv {

// An item's live list, which follows its tags for as long as it has any. None stands for an item without tags.
template <class TTag> using ItemTagList = std::shared_ptr<const std::vector<TTag>>;

template <class TTag> bool ContainsTag(const ItemTagList<TTag>& tags, const TTag& tag) {
    return tags && std::ranges::find(*tags, tag) != tags->end();
}

template <class TID = void, class TTag = void> class IBaseItemTagsInventoryModule;

template <> class IBaseItemTagsInventoryModule<> : public virtual IInventoryModule, public virtual IDirtyFlag {
public:
    // Dispatched once for each operation that changes tags, after the events for the single items.
    virtual SignalWithEOF<>& OnTagsChangedSignal() = 0;
    virtual void RemoveAllTags(DirtyFlag flag) = 0;
};

template <class TID> class IBaseItemTagsInventoryModule<TID> : public virtual IBaseItemTagsInventoryModule<> {
public:
    // False if the item had none.
    virtual bool RemoveAllTagsFromItem(TID itemID, DirtyFlag flag) = 0;
};

template <class TID, class TTag> class IBaseItemTagsInventoryModule : public virtual IBaseItemTagsInventoryModule<TID> {
public:
    using TagsChangedHandle = Action<TID, const ItemTagList<TTag>&>;

    virtual Signal<TID, const ItemTagList<TTag>&>& OnTagsChangedEvent() = 0;

    virtual bool TryGetItemTags(TID itemID, ItemTagList<TTag>& tags) const = 0;
    virtual bool HasTag(TID itemID, const TTag& tag) const = 0;
    // It also counts the entries of items that are gone.
    virtual bool HasAnyItemTag(const TTag& tag) const = 0;

    // A call that changes nothing reports nothing.
    virtual void AddTag(TID itemID, TTag tag, DirtyFlag flag) = 0;
    virtual bool RemoveTag(TID itemID, TTag tag, DirtyFlag flag) = 0;
    virtual void RemoveTagFromAllItems(TTag tag, DirtyFlag flag) = 0;
};

} // namespace Qorv
