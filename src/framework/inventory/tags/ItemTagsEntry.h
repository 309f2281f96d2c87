#pragma once
// The saved tags of one item, in the order of their adding. Copies of an entry share its list.

#include "engine/reflection/Describe.h"

#include <memory>

namespace Qorv {

template <class TID, class TTag> class ItemTagsEntry {
public:
    using List = std::shared_ptr<std::vector<TTag>>;

    static void Describe(TypeBuilder<ItemTagsEntry>& type) {
        type.Saved("IID", &ItemTagsEntry::itemID_);
        type.Saved("T", &ItemTagsEntry::SavedTags, &ItemTagsEntry::TakeSavedTags).Replace();
    }

    ItemTagsEntry() = default;
    ItemTagsEntry(TID itemID, List tags) : itemID_(itemID), tags_(std::move(tags)) {}

    TID ItemID() const { return itemID_; }
    const List& Tags() const { return tags_; }
    void Tags(List tags) { tags_ = std::move(tags); }

private:
    std::vector<TTag> SavedTags() const { return *tags_; }
    void TakeSavedTags(const std::vector<TTag>& tags) { tags_ = std::make_shared<std::vector<TTag>>(tags); }

    TID itemID_{};
    List tags_ = std::make_shared<std::vector<TTag>>();
};

} // namespace Qorv
