/*
 * Describes how a text parameter is written in data.
 */
#include "game/shop/offers/model/LocalizationParamPreset.h"

#include "engine/reflection/Describe.h"

namespace Entities {

void LocalizationParamPreset::Describe(TypeBuilder<LocalizationParamPreset>& type) {
    // The short form sets only the key and the plain value. Localize_ stays false, so a translated
    // value needs the long form.
    type.KeyedForm("Key", "Value");
    type.Field("Key", &LocalizationParamPreset::Key_).Saved();
    type.Field("Localize", &LocalizationParamPreset::Localize_).Saved();
    type.Field("Value", &LocalizationParamPreset::Value_).Saved();
    type.Field("LocalizedValue", &LocalizationParamPreset::LocalizedValue_).Saved("LocValue");
}

} // namespace Entities
