#pragma once
// Keeps a short list of tags for item IDs, and saves it. It belongs to the items module that has the same module ID.
// It works on the saved list itself, in which an item has at most one entry, and no entry is empty.

#include "framework/inventory/items/AInventoryModule.h"
#include "framework/inventory/tags/IBaseItemTagsInventoryModule.h"
#include "framework/inventory/tags/ItemTagsEntry.h"
#include "framework/persistence/variables/PersistentListVariables.h"

#include <unordered_map>

namespace Qorv {

template <class TID, class TTag>
class AItemTagsInventoryModule : public AInventoryModule, public virtual IBaseItemTagsInventoryModule<TID, TTag> {
public:
    using Entry = ItemTagsEntry<TID, TTag>;

    static void Describe(TypeBuilder<AItemTagsInventoryModule>& type) {
        type.template Base<AInventoryModule>();
        type.Field("ModuleID", &AItemTagsInventoryModule::ModuleID_);
    }

    Ref<IInventoryModuleID> ModuleID() const override { return ModuleID_; }
    virtual Ref<APersistentListVariable<Entry>> SaveDataVariable() const = 0;

    Signal<TID, const ItemTagList<TTag>&>& OnTagsChangedEvent() override { return onTagsChangedEvent_; }
    SignalWithEOF<>& OnTagsChangedSignal() override { return onTagsChangedSignal_; }

    bool TryGetItemTags(TID itemID, ItemTagList<TTag>& tags) const override { return bool(tags = TagsOf(itemID)); }
    bool HasTag(TID itemID, const TTag& tag) const override { return ContainsTag(TagsOf(itemID), tag); }
    bool HasAnyItemTag(const TTag& tag) const override {
        return std::ranges::any_of(Entries(), [&](const Entry& entry) { return ContainsTag<TTag>(entry.Tags(), tag); });
    }

    void AddTag(TID itemID, TTag tag, DirtyFlag flag) override {
        if (HasTag(itemID, tag)) return;
        const auto [position, isFirstTag] = positions_.try_emplace(itemID, Entries().size());
        if (isFirstTag) Entries().emplace_back(itemID, std::make_shared<std::vector<TTag>>());
        const auto tags = Entries()[position->second].Tags();
        tags->push_back(std::move(tag));
        onTagsChangedEvent_.Dispatch(itemID, tags);
        FinishChange(flag);
    }

    bool RemoveTag(TID itemID, TTag tag, DirtyFlag flag) override {
        const auto position = positions_.find(itemID);
        if (position == positions_.end() || !RemoveTagAt(position->second, tag)) return false;
        FinishChange(flag);
        return true;
    }

    // The walk goes backwards, since a removed entry's place is taken by the last one.
    void RemoveTagFromAllItems(TTag tag, DirtyFlag flag) override {
        bool isAnyRemoved = false;
        for (std::size_t position = Entries().size(); position-- > 0;)
            if (position < Entries().size()) isAnyRemoved |= RemoveTagAt(position, tag);
        if (isAnyRemoved) FinishChange(flag);
    }

    bool RemoveAllTagsFromItem(TID itemID, DirtyFlag flag) override {
        const auto position = positions_.find(itemID);
        if (position == positions_.end()) return false;
        RemoveEntryAt(position->second);
        FinishChange(flag);
        return true;
    }

    // The module is empty before the first listener hears of it, so that listeners may change tags in turn.
    void RemoveAllTags(DirtyFlag flag) override {
        positions_.clear();
        for (const Entry& entry : std::exchange(Entries(), {})) {
            entry.Tags()->clear();
            onTagsChangedEvent_.Dispatch(entry.ItemID(), nullptr);
        }
        FinishChange(flag);
    }

    void SetDirty(DirtyFlag flag) override { SaveDataVariable()->SetDirty(flag); }
    void ClearDirty() override { SaveDataVariable()->ClearDirty(); }
    DirtyFlag DirtyFlagValue() const override { return SaveDataVariable()->DirtyFlagValue(); }

protected:
    void OnCreate() override {
        saveData_ = SaveDataVariable()->GetValue();
        BuildIndex();
    }

private:
    std::vector<Entry>& Entries() const { return saveData_->List(); }

    // Of two saved entries for one item the later counts. The earlier goes, or it would return at the next start.
    void BuildIndex() {
        positions_.reserve(Entries().size() + 4);
        for (Entry& entry : std::exchange(Entries(), {})) {
            const auto [position, isFirst] = positions_.try_emplace(entry.ItemID(), Entries().size());
            if (isFirst)
                Entries().push_back(std::move(entry));
            else
                Entries()[position->second] = std::move(entry);
        }
    }

    ItemTagList<TTag> TagsOf(TID itemID) const {
        const auto position = positions_.find(itemID);
        return position == positions_.end() ? nullptr : Entries()[position->second].Tags();
    }

    bool RemoveTagAt(std::size_t position, const TTag& tag) {
        const Entry entry = Entries()[position];
        if (std::erase(*entry.Tags(), tag) == 0) return false;
        if (entry.Tags()->empty())
            RemoveEntryAt(position);
        else
            onTagsChangedEvent_.Dispatch(entry.ItemID(), entry.Tags());
        return true;
    }

    void RemoveEntryAt(std::size_t position) {
        const TID itemID = Entries()[position].ItemID();
        positions_[Entries().back().ItemID()] = position;
        Entries()[position] = Entries().back();
        Entries().pop_back();
        positions_.erase(itemID);
        onTagsChangedEvent_.Dispatch(itemID, nullptr);
    }

    void FinishChange(DirtyFlag flag) {
        onTagsChangedSignal_.Dispatch();
        SetDirty(flag);
    }

    Ref<InventoryModuleID> ModuleID_;

    Ref<PersistentListSaveObject<Entry>> saveData_;
    std::unordered_map<TID, std::size_t> positions_; // Where each item's entry stands in the list.
    Signal<TID, const ItemTagList<TTag>&> onTagsChangedEvent_;
    SignalWithEOF<> onTagsChangedSignal_;
};

} // namespace Qorv
