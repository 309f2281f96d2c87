/*
 * Merges gear in bulk by working through one queue until it is empty. Each piece taken from the
 * front gets its pattern from the merge module, chooses from the rest of the queue and is raised
 * in place, after which the queue and the lists of consumed and resulting pieces are brought into
 * line. Refunds gather along the way and are claimed once at the end. The lists are not emptied
 * afterwards, so a builder serves a single run.
 */
#include "framework/heroequip/merging/MergeAllBuilder.h"

#include "framework/heroequip/gear/HeroEquipItemInstance.h"
#include "framework/heroequip/merging/MergePattern.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/inventory/rarities/AItemInstanceSorter.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"

namespace Qorv {
namespace {

// Rising rarity lets merges chain. Where three alike are needed, three commons merge first, and
// their result joins the queue behind two fines of the same item to complete the next three.
class MergeQueueSorter : public AItemInstanceSorter {
    std::string UniqueId() const override { return "MergeQueue"; }
    void AddKeys(Ordering& ordering) const override { ordering.By(Rarity).ByDescending(Level); }
};

} // namespace

template <class T> MergeAllBuilder<T>::MergeAllBuilder(const std::vector<Ref<T>>& allEquipmentItems) {
    std::ranges::copy(MergeQueueSorter().Reorder(allEquipmentItems), std::back_inserter(tempItemsPool_));
}

template <class T>
bool MergeAllBuilder<T>::TryExecute(IHeroEquipMergeModule& heroEquipMergeModule, Ref<MergeAllContext>& result) {
    result = nullptr;
    for (Ref<T> item; TryDequeueItem(item);)
        if (item && TryMergeItem(item, heroEquipMergeModule)) tempItemsPool_.push_back(item);
    // Each merge adds an entry, and entries are blanked but never removed, so an empty list means
    // that nothing has merged.
    if (tempResultItems_.empty()) return false;

    // The merges only append their refunds, so they are granted here, in one claim for the whole
    // run.
    if (const auto claimer = AGame::Service<IGlobalRewardClaimer>(); claimer && !tempRefundRewards_.empty())
        claimer->TryClaim(New<MultiRewardInstance>(tempRefundRewards_), nullptr, ClaimRule::AllOrNothing);
    result = New<MergeAllContext>(consumedItems_, ResultRewards());
    return true;
}

template <class T> bool MergeAllBuilder<T>::TryDequeueItem(Ref<T>& item) {
    if (tempItemsPool_.empty()) return false;
    item = tempItemsPool_.front().template As<T>();
    tempItemsPool_.pop_front();
    return true;
}

template <class T>
bool MergeAllBuilder<T>::TryMergeItem(const Ref<T>& item, IHeroEquipMergeModule& heroEquipMergeModule) {
    // A piece exactly at the highest rarity still merges, and so can end one step above it.
    if (item->Rarity() > heroEquipMergeModule.MaxRarityForMergeAll()) return false;
    Ref<IMergePattern> pattern;
    ItemList selected;
    if (!heroEquipMergeModule.TryGetMergePattern(item, pattern) || !TrySelectFromQueue(*pattern, item, selected))
        return false;

    // The merge changes the item itself, so its earlier form must be copied first.
    const Ref<IItemInstance> earlierForm = item->GetCopy();
    if (!heroEquipMergeModule.TryMergeItems(item, selected, tempRefundRewards_)) return false;

    for (const Ref<IItemInstance>& mergeItem : selected) {
        // The items were chosen from this queue, each once, so the search finds every one.
        tempItemsPool_.erase(std::ranges::find(tempItemsPool_, mergeItem));
        ConsumeItem(mergeItem);
    }
    // This must come before the new position is stored, or it would blank the new entry instead of
    // the one from the piece's previous merge.
    ConsumeItem(item, earlierForm);
    resultPositions_[item] = tempResultItems_.size();
    tempResultItems_.push_back(item);
    return true;
}

// A pattern takes the earliest items that fit, and those nearly always stand close to the front. So it is shown the
// front of the queue, and more only if that isn't enough: a merge then costs the same however long the queue is.
template <class T>
bool MergeAllBuilder<T>::TrySelectFromQueue(const IMergePattern& pattern, const Ref<IItemInstance>& target,
                                            ItemList& selected) const {
    constexpr std::size_t FirstLook = 32;
    // With 100 pieces queued, it looks at 32 and then at all 100. A shorter look that succeeds
    // chooses the same items as the whole queue would, since each component takes its earliest
    // fit.
    for (std::size_t count = FirstLook;; count *= 4) {
        const ItemList front(tempItemsPool_.begin(), tempItemsPool_.begin() + std::min(count, tempItemsPool_.size()));
        if (pattern.TrySelectMergeItems(target, front, selected)) return true;
        if (front.size() == tempItemsPool_.size()) return false;
    }
}

// An entry is blanked, not erased, so that the stored positions of the others stay right. If three
// commons make a fine that is then consumed with two other fines, five pieces are recorded as
// consumed and one result remains.
template <class T>
void MergeAllBuilder<T>::ConsumeItem(const Ref<IItemInstance>& item, const Ref<IItemInstance>& copyOverride) {
    // A piece that has merged in this run is recorded already, in the form that it had before.
    if (const auto position = resultPositions_.extract(item))
        tempResultItems_[position.mapped()] = nullptr;
    else
        consumedItems_.push_back(copyOverride ? copyOverride : item);
}

template <class T> RewardList MergeAllBuilder<T>::ResultRewards() const {
    RewardList rewards;
    for (const Ref<IItemInstance>& item : tempResultItems_)
        if (item) rewards.push_back(New<ItemRewardInstance>(item));
    rewards.insert(rewards.end(), tempRefundRewards_.begin(), tempRefundRewards_.end());
    return rewards;
}

template class MergeAllBuilder<HeroEquipItemInstance>;

} // namespace Qorv
