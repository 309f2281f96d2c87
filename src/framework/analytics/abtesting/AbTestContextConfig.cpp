/*
 * Describes the A/B test asset to reflection and sums it up as text.
 */
#include "framework/analytics/abtesting/AbTestContextConfig.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AbTestContextConfig);
// Saved records hold a variant as its number, V1 being 2, so the order must stay and new variants
// belong at the end.
REGISTER_ENUM(ABTestVariant, NotInTesting, Base, V1, V2, V3, V4, V5, V6, V7, V8, V9, V10);
REGISTER_ENUM(TargetUsers, undefined, all_users, new_users, current_users, custom);

void AbTestContextConfig::Describe(TypeBuilder<AbTestContextConfig>& type) {
    using Self = AbTestContextConfig;
    type.Base<DataAsset>();
    // Assets name this field TestName; Saved gives it the second, shorter key.
    type.Field("TestName", &Self::TestName_).Saved("name");
    type.Field("VariantId", &Self::VariantId_).Saved("var");
    type.Field("VariantDesc", &Self::VariantDesc_).Saved("desc");
    type.Field("TargetUsers", &Self::TargetUsers_).Saved("target_users");
    type.Field("ActivationEvent", &Self::ActivationEvent_).Saved("activation_event");
    type.Field("OtherSegmentation", &Self::OtherSegmentation_).Saved("other_segmentation");
}

std::string AbTestContextConfig::ToString() const {
    // The variant alone decides: a filled-in test name doesn't count while it is NotInTesting.
    if (!IsInTesting()) return "Not a part of AB test";
    return Format("Is in ab test: {0}\n Variant: {1} \n Desc: {2}", TestName_, VariantId_, VariantDesc_);
}

} // namespace Qorv
