#pragma once
// A component of a merge pattern is the rule that one of the consumed items must meet, and says what a downgrade gives
// back for it.

#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

enum class MergeComponentType { SameType, SameItem };

class AMergeComponent : public Object {
public:
    static void Describe(TypeBuilder<AMergeComponent>& type) {}

    // Components of a lower order choose their items first.
    virtual int Order() const = 0;
    // The answer must not tell apart items of one definition and rarity: the module checks one of them for all.
    virtual bool IsCompatible(const Ref<IItemInstance>& target, const Ref<IItemInstance>& other) const = 0;
    // May be none.
    virtual Ref<IRewardInstance> GetRefundInstance(const Ref<IItemInstance>& item) const = 0;
    virtual MergeComponentType CorrespondingEnumValue() const = 0;

    bool TryGetFirstCompatible(const Ref<IItemInstance>& target, const ItemList& others,
                               Ref<IItemInstance>& firstCompatible) const;
};

// Takes another item of the target's definition and rarity, and refunds a copy of the item that it is given.
class SameItemMergeComponent : public AMergeComponent {
public:
    int Order() const override { return 0; }
    bool IsCompatible(const Ref<IItemInstance>& target, const Ref<IItemInstance>& other) const override;
    Ref<IRewardInstance> GetRefundInstance(const Ref<IItemInstance>& item) const override;
    MergeComponentType CorrespondingEnumValue() const override { return MergeComponentType::SameItem; }
    std::string ToString() const override { return "Same Item"; }
};

// Takes any piece or material of the target's type at the base grade of its rarity, and refunds one such material.
class SameTypeMergeComponent : public AMergeComponent {
public:
    int Order() const override { return 1; }
    bool IsCompatible(const Ref<IItemInstance>& target, const Ref<IItemInstance>& other) const override;
    Ref<IRewardInstance> GetRefundInstance(const Ref<IItemInstance>& item) const override;
    MergeComponentType CorrespondingEnumValue() const override { return MergeComponentType::SameType; }
    std::string ToString() const override { return "Same Type"; }

    // None if the target has no rarity, or that has no base grade.
    Ref<IRarityDefinition> GetRequiredRarity(const Ref<IItemInstance>& target) const;
};

} // namespace Qorv
