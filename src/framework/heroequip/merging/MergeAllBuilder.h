#pragma once
// One run of merging all. The pieces queue up by rarity, the lowest first, and within one by level, the highest first.
// The piece in front merges with the earliest that fit behind it and joins the end, or leaves if it cannot. So the
// best-levelled piece is the one that climbs, and materials are never spent. The source file instantiates it.

#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "framework/heroequip/merging/MergeAllContext.h"

#include <deque>
#include <unordered_map>

namespace Qorv {

template <class TItemInstance> class MergeAllBuilder {
public:
    explicit MergeAllBuilder(const std::vector<Ref<TItemInstance>>& allEquipmentItems);

    // Grants the refunds too. False, with nothing changed, if no piece could merge.
    bool TryExecute(IHeroEquipMergeModule& heroEquipMergeModule, Ref<MergeAllContext>& result);

private:
    bool TryDequeueItem(Ref<TItemInstance>& item);
    bool TryMergeItem(const Ref<TItemInstance>& item, IHeroEquipMergeModule& heroEquipMergeModule);
    bool TrySelectFromQueue(const IMergePattern& pattern, const Ref<IItemInstance>& target, ItemList& selected) const;
    void ConsumeItem(const Ref<IItemInstance>& item, const Ref<IItemInstance>& copyOverride = nullptr);
    RewardList ResultRewards() const;

    std::deque<Ref<IItemInstance>> tempItemsPool_;
    ItemList tempResultItems_; // An entry becomes none when its piece merges again or is consumed.
    std::unordered_map<Ref<IItemInstance>, std::size_t> resultPositions_;
    RewardList tempRefundRewards_;
    ItemList consumedItems_;
};

} // namespace Qorv
