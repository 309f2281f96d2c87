/*
 * Makes copies of a preset's template and finds the pool that keeps them. The pool is looked up on
 * first need and remembered in the preset, while InstantiateTembrel attaches each copy according
 * to the placement that should be kept.
 */
#include "framework/rewards/display/ARewardDisplayPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplaysPool.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(DisplayListModificationType, Unmodified, Replace, AddAndRemove);
REGISTER_TYPE(ARewardDisplayPreset);

void ARewardDisplayPreset::Describe(TypeBuilder<ARewardDisplayPreset>& type) {
    type.Base<DataAsset>();
    type.Implements<IPooledObject>();
    type.Field("DisplayTembrel", &ARewardDisplayPreset::DisplayTembrel_);
    type.Field("DisplayListModification", &ARewardDisplayPreset::DisplayListModification_);
    type.Field("Pooled", &ARewardDisplayPreset::Pooled_);
    type.Field("InitInstances", &ARewardDisplayPreset::InitInstances_);
    type.Field("MaxPoolSize", &ARewardDisplayPreset::MaxPoolSize_);
}

Ref<RewardDisplaysPool> ARewardDisplayPreset::FindPool() {
    if (!Pooled_) return nullptr;
    // Only a pool that was found is kept, so while the service is missing each call looks again
    // and logs again.
    if (!cachedDisplayPool_ && !AGame::TryGetService(cachedDisplayPool_))
        Debug::LogError(Log::I(this) +
                        "RewardDisplaysPool not found while Pooled is set to true. New instance will be created");
    return cachedDisplayPool_;
}

Ref<SceneObject> ARewardDisplayPreset::InstantiateTembrel(const Ref<Transform>& parent, Keep keep) const {
    // With LocalPlacement the copy is created under its parent. Otherwise it starts without one
    // and is attached afterwards, so that its world placement survives the move.
    const auto object = Instantiate(DisplayTembrel_, keep == Keep::LocalPlacement ? parent : nullptr);
    if (keep == Keep::WorldPlacement) object->GetTransform().SetParent(parent, keep);
    return object;
}

} // namespace Qorv
