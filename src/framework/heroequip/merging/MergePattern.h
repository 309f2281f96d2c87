#pragma once
// What an item of one rarity must consume to climb to the next: one item for each component.

#include "framework/heroequip/merging/MergeComponents.h"
#include "framework/inventory/rarities/BaseRarityDefinition.h"

namespace Qorv {

using MergeComponentList = std::vector<Ref<AMergeComponent>>;

class IMergePattern {
public:
    virtual ~IMergePattern() = default;

    virtual Ref<IRarityDefinition> CurrentBaseRarity() const = 0;
    // This only describes the pattern: a merge always leads to the next rarity of the chain.
    virtual Ref<IRarityDefinition> ResultBaseRarity() const = 0;
    virtual const MergeComponentList& GetSortedMergeComponents() const = 0;

    virtual bool CanFulfillWith(const Ref<IItemInstance>& targetItem, const ItemList& itemPool) const = 0;
    // Each component takes the earliest item that fits, never the target, and a stack counts once. What was chosen
    // before a component found nothing stays in the list.
    virtual bool TrySelectMergeItems(const Ref<IItemInstance>& targetItem, const ItemList& itemPool,
                                     ItemList& selectedItems) const = 0;
};

// A base for patterns with rules of their own.
class AMergePattern : public Object, public virtual IMergePattern {};

class MergePattern : public Object, public virtual IMergePattern {
public:
    static void Describe(TypeBuilder<MergePattern>& type);

    MergePattern() = default;
    MergePattern(Ref<BaseRarityDefinition> currentRarity, Ref<BaseRarityDefinition> resultRarity)
        : CurrentRarity_(std::move(currentRarity)), ResultRarity_(std::move(resultRarity)) {}

    Ref<IRarityDefinition> CurrentBaseRarity() const override { return CurrentRarity_; }
    Ref<IRarityDefinition> ResultBaseRarity() const override { return ResultRarity_; }
    const MergeComponentList& GetSortedMergeComponents() const override;

    bool CanFulfillWith(const Ref<IItemInstance>& targetItem, const ItemList& itemPool) const override;
    bool TrySelectMergeItems(const Ref<IItemInstance>& targetItem, const ItemList& itemPool,
                             ItemList& selectedItems) const override;

private:
    Ref<BaseRarityDefinition> CurrentRarity_;
    Ref<BaseRarityDefinition> ResultRarity_;
    MergeComponentList Components_;

    mutable MergeComponentList sortedComponents_;
};

} // namespace Qorv
