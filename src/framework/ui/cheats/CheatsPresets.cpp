/*
 * Registers the preset assets and names the fields that their data fills. The shared row templates
 * and colours are described once, in ACheatsGUIPreset, and the two panel presets add their own
 * templates to that through Base.
 */
#include "framework/ui/cheats/CheatsPresets.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

// Has a Describe but no REGISTER_TYPE: the colours are no asset of their own but a value inside
// ACheatsGUIPreset, reached through its GUIColorPreset field.
void CheatsGUIColorPreset::Describe(TypeBuilder<CheatsGUIColorPreset>& type) {
    type.Field("DefaultElementBkgColor", &CheatsGUIColorPreset::DefaultElementBkgColor_);
    type.Field("CorrectElementBkgColor", &CheatsGUIColorPreset::CorrectElementBkgColor_);
    type.Field("IncorrectElementBkgColor", &CheatsGUIColorPreset::IncorrectElementBkgColor_);
    // The multiplier and the tint below are authored apart and combined on reading, in
    // GetColorTint.
    type.Field("BkgColorTintMultiplier", &CheatsGUIColorPreset::BkgColorTintMultiplier_);
    type.Field("DirectColorTint", &CheatsGUIColorPreset::DirectColorTint_);
    type.Field("DefaultValueTextColor", &CheatsGUIColorPreset::DefaultValueTextColor_);
    type.Field("DefaultNameTextColor", &CheatsGUIColorPreset::DefaultNameTextColor_);
    type.Field("DefaultButtonColors", &CheatsGUIColorPreset::DefaultButtonColors_);
    type.Field("CorrectButtonColors", &CheatsGUIColorPreset::CorrectButtonColors_);
    type.Field("IncorrectButtonColors", &CheatsGUIColorPreset::IncorrectButtonColors_);
    type.Field("DefaultCategoryBkgColor", &CheatsGUIColorPreset::DefaultCategoryBkgColor_);
    type.Field("CorrectCategoryBkgColor", &CheatsGUIColorPreset::CorrectCategoryBkgColor_);
    type.Field("IncorrectCategoryBkgColor", &CheatsGUIColorPreset::IncorrectCategoryBkgColor_);
}

// Needs no Describe, as it adds no fields; the macro names the base directly.
REGISTER_SUBTYPE(CheatsSettings, DataAsset);

REGISTER_TYPE(ACheatsGUIPreset);
void ACheatsGUIPreset::Describe(TypeBuilder<ACheatsGUIPreset>& type) {
    type.Base<DataAsset>();
    // The interface is listed apart from the base. It has no fields, so those that back its
    // getters are described here.
    type.Implements<IBaseCheatsGUIPreset>();
    type.Field("ElementDisplayTembrels", &ACheatsGUIPreset::ElementDisplayTembrels_);
    type.Field("SubCategoryDisplayTembrel", &ACheatsGUIPreset::SubCategoryDisplayTembrel_);
    type.Field("CategoryGroupDisplayTembrel", &ACheatsGUIPreset::CategoryGroupDisplayTembrel_);
    type.Field("MethodButtonTembrel", &ACheatsGUIPreset::MethodButtonTembrel_);
    type.Field("SelectItemDisplayTembrel", &ACheatsGUIPreset::SelectItemDisplayTembrel_);
    type.Field("GUIColorPreset", &ACheatsGUIPreset::GUIColorPreset_);
}

REGISTER_TYPE(CheatsUIPreset);
void CheatsUIPreset::Describe(TypeBuilder<CheatsUIPreset>& type) {
    type.Base<ACheatsGUIPreset>();
    // The custom panel preset uses the same field name for another type of view, so data cannot
    // simply be moved from one preset to the other.
    type.Field("PanelTembrel", &CheatsUIPreset::PanelTembrel_);
}

REGISTER_TYPE(CheatCustomPanelGUIPreset);
void CheatCustomPanelGUIPreset::Describe(TypeBuilder<CheatCustomPanelGUIPreset>& type) {
    type.Base<ACheatsGUIPreset>();
    type.Field("PanelContainerTembrel", &CheatCustomPanelGUIPreset::PanelContainerTembrel_);
    type.Field("PanelTembrel", &CheatCustomPanelGUIPreset::PanelTembrel_);
}

REGISTER_TYPE(TextPreviewPopupPreset);
void TextPreviewPopupPreset::Describe(TypeBuilder<TextPreviewPopupPreset>& type) {
    // Stands apart from the panel presets: it derives from DataAsset and carries neither row
    // templates nor colours.
    type.Base<DataAsset>();
    type.Field("PopoverTembrel", &TextPreviewPopupPreset::PopoverTembrel_);
}

} // namespace Qorv
