#pragma once
// The records by which bundles and roll tables give items:
//   {"$type": "ItemInstanceRewardPreset", "Item": {"$type": "…", "Definition": "inventory/items/…"}}

#include "framework/rewards/generators/RewardPresets.h"

namespace Qorv {

class ARequirement;
class IItemInstance;

class ItemInstanceRewardPreset : public AModifiedRewardPreset {
public:
    static void Describe(TypeBuilder<ItemInstanceRewardPreset>& type);

    const Ref<IItemInstance>& Item() const { return Item_; }

    // False while the item's definition has an unlock requirement that isn't met.
    bool IsAvailable(const GeneratorContext& context) const override;
    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    Ref<IItemInstance> Item_;
};

// Has a requirement of its own besides that of the item.
class ConditionalItemInstanceRewardPreset : public ItemInstanceRewardPreset {
public:
    static void Describe(TypeBuilder<ConditionalItemInstanceRewardPreset>& type);

    // May be none.
    const Ref<ARequirement>& Requirement() const { return Requirement_; }
    bool IsAvailable(const GeneratorContext& context) const override;

private:
    Ref<ARequirement> Requirement_;
};

} // namespace Qorv
