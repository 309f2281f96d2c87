/*
 * Describes a row of modifiers to reflection, and fills the row's text with their values each time
 * the text is asked for.
 */
#include "framework/heroequip/gear/RarityUnlockPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/localization/LocalizedStringExtensions.h"
#include "framework/utils/logging/HT.h"

namespace Qorv {

REGISTER_TYPE(ARarityUnlockPreset);
REGISTER_TYPE(RarityUnlockPreset);

void RarityUnlockPreset::Describe(TypeBuilder<RarityUnlockPreset>& type) {
    type.Base<ARarityUnlockPreset>();
    type.Field("UnlockRarity", &RarityUnlockPreset::UnlockRarity_).Saved("UnlRar");
    type.Field("DescriptionLocalized", &RarityUnlockPreset::DescriptionLocalized_);
    type.Field("Modifiers", &RarityUnlockPreset::Modifiers_);
}

const OrmunLocalizedString& RarityUnlockPreset::GetDescriptionLocalized(std::optional<Color> valueColor) const {
    for (const Ref<AModifier<>>& modifier : Modifiers_) {
        // A missing modifier is skipped, so VALUE keeps what the one before it has set.
        if (!modifier) continue;
        std::string value = modifier->GetStringValue();
        // Runs before the values are set, so the lines below have the last word on any parameter
        // of the same name.
        modifier->PopulateLocalizeParams(DescriptionLocalized_);
        // Coloured before it is used, so the general gap and the named one both get the coloured
        // text.
        if (valueColor) value = HT::Color(value, *valueColor).ToString();
        LocalizedStringExtensions::SetParameterValue(DescriptionLocalized_, "VALUE", value);
        if (const auto named = modifier.As<IIdentifiableModifier>())
            LocalizedStringExtensions::SetParameterValue(DescriptionLocalized_, named->UniqueID(), value);
    }
    return LocalizedStringExtensions::GetSafe(DescriptionLocalized_);
}

} // namespace Qorv
