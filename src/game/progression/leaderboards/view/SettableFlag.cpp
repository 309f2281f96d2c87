/*
 * Shows either the picture of a country or a default one with a short text. Each way sets both the
 * text and the picture, so one can follow the other on the same flag.
 */
#include "game/progression/leaderboards/view/SettableFlag.h"

#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"

namespace Entities {

REGISTER_TYPE(SettableFlag);

void SettableFlag::Describe(TypeBuilder<SettableFlag>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Text", &SettableFlag::Text_).Required();
    type.Field("Image", &SettableFlag::Image_).Required();
    type.Field("DefaultFlag", &SettableFlag::DefaultFlag_);
}

void SettableFlag::SetFlag(std::string_view countryCode) {
    if (countryCode.empty()) SetDefaultFlag("XX");
}

void SettableFlag::SetDefaultFlag(const std::string& text) {
    // An earlier SetCountryFlag may have hidden the text.
    Text_->GetObject().SetActive(true);
    Text_->Content(text);
    Image_->SetSprite(DefaultFlag_);
}

void SettableFlag::SetCountryFlag(std::string_view country, const Ref<Sprite>& flag) {
    Text_->GetObject().SetActive(false);
    Image_->SetSprite(flag);
}

} // namespace Entities
