/*
 * Turns the item of a preset into a reward, and tells whether the preset may be drawn at all.
 * Generating doesn't look at IsAvailable, so a locked preset still gives its reward when asked
 * directly. The conditional kind changes only the availability and generates as its base does.
 */
#include "framework/inventory/items/ItemRewardPresets.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ARequirement.h"
#include "framework/inventory/items/ItemRewardInstance.h"

namespace Qorv {

REGISTER_TYPE_AS("RewPres_ItemInstance", ItemInstanceRewardPreset);
REGISTER_TYPE_AS("CondRewPres_ItmInst", ConditionalItemInstanceRewardPreset);

void ItemInstanceRewardPreset::Describe(TypeBuilder<ItemInstanceRewardPreset>& type) {
    type.Base<AModifiedRewardPreset>();
    type.Field("Item", &ItemInstanceRewardPreset::Item_).Saved();
}

bool ItemInstanceRewardPreset::IsAvailable(const GeneratorContext& context) const {
    // A preset without an item, or whose definition knows no unlocking, counts as available.
    const auto locked = Item_ ? Item_->BaseDefinition().As<IItemDefinitionWithUnlock>() : nullptr;
    return !locked || ConditionExtensions::TryEvaluate(locked->UnlockRequirement());
}

bool ItemInstanceRewardPreset::TryGenerateReward(Simplify, const GeneratorContext& context,
                                                 Ref<IRewardInstance>& reward) const {
    // The reward copies the item, so what is done to the reward afterwards leaves the preset's own
    // item as it was loaded.
    reward = New<ItemRewardInstance>(Item_);
    ModifyReward(reward, context);
    return true;
}

void ConditionalItemInstanceRewardPreset::Describe(TypeBuilder<ConditionalItemInstanceRewardPreset>& type) {
    type.Base<ItemInstanceRewardPreset>();
    type.Field("Requirement", &ConditionalItemInstanceRewardPreset::Requirement_);
}

bool ConditionalItemInstanceRewardPreset::IsAvailable(const GeneratorContext& context) const {
    // Evaluated up front, so it runs even while the item itself is locked. Within the && it would
    // be skipped then.
    const bool isOwnMet = ConditionExtensions::TryEvaluate(Requirement_);
    return ItemInstanceRewardPreset::IsAvailable(context) && isOwnMet;
}

} // namespace Qorv
