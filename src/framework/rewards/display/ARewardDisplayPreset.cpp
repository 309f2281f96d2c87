#include "framework/rewards/display/ARewardDisplayPreset.h"

#include "engine/reflection/Describe.h"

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

} // namespace Qorv
