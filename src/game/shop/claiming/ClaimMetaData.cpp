/*
 * Describes the claim options to the reflection system, so that they can be written as data.
 */
#include "game/shop/claiming/ClaimMetaData.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Entities {

REGISTER_ENUM(ClaimWindowBehavior, ShowOnlySummary, ShowOnlyPopup, ShowBoth, ShowSimpleClaimSummary);
REGISTER_TYPE(AClaimMetaData);
// In data this class goes by ClaimMetaData, without the FlyIn of its C++ name.
REGISTER_TYPE_AS("ClaimMetaData", FlyInClaimMetaData);
REGISTER_TYPE_AS("OpenWindowClaimMetaData", OpenWindowClaimMetaData);

void AClaimMetaData::Describe(TypeBuilder<AClaimMetaData>& type) {
    // The callback isn't described, so metadata made from data has none unless code supplies it.
    type.Implements<IClaimMetaData>();
}

void FlyInClaimMetaData::Describe(TypeBuilder<FlyInClaimMetaData>& type) {
    type.Base<AClaimMetaData>();
    type.Field("SourcePosition", &FlyInClaimMetaData::SourcePosition_);
}

void OpenWindowClaimMetaData::Describe(TypeBuilder<OpenWindowClaimMetaData>& type) {
    type.Base<AClaimMetaData>();
    // The second, shorter name is the key in saves, so the two can't be swapped.
    type.Field("ClaimWindowBehavior", &OpenWindowClaimMetaData::ClaimWindowBehavior_).Saved("CWBeh");
    type.Field("VisualPreset", &OpenWindowClaimMetaData::VisualPreset_).Saved("VisPres");
    type.Field("FilterEmptyRewards", &OpenWindowClaimMetaData::FilterEmptyRewards_).Saved("FiltEty");
}

} // namespace Entities
