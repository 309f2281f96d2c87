/*
 * Ties the promotion code classes to the names they have in JSON, and brings entered codes into
 * the one form in which they are compared. A definition's actions are created by their registered
 * type names, so the registrations and the saved names together form the format shared with the
 * back-end. Changing either makes existing codes unreadable.
 */
#include "game/progression/codes/PromotionCodeDefinition.h"

#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Entities {

REGISTER_TYPE(APromoCodeAction);
REGISTER_TYPE_AS("RewardPromoCodeAction", RewardPromoCodeAction);
REGISTER_TYPE(ASpecialPromoCodeAction);
REGISTER_TYPE(PromotionCodeDefinition);
REGISTER_TYPE(PromoCodeConfig);

void RewardPromoCodeAction::Describe(TypeBuilder<RewardPromoCodeAction>& type) {
    type.Base<APromoCodeAction>();
    // The saved name differs from the field's own, and it is "RewInstance" that a code's JSON has
    // to use.
    type.Field("rewardInstance", &RewardPromoCodeAction::rewardInstance_).Saved("RewInstance");
}

void ASpecialPromoCodeAction::Describe(TypeBuilder<ASpecialPromoCodeAction>& type) {
    type.Base<APromoCodeAction>();
    type.Field("ImgUrl", &ASpecialPromoCodeAction::ImgUrl_).Saved();
    type.Field("RewardText", &ASpecialPromoCodeAction::RewardText_).Saved();
}

void PromotionCodeDefinition::Describe(TypeBuilder<PromotionCodeDefinition>& type) {
    type.Field("StartDate", &PromotionCodeDefinition::StartDate_).Saved("startDate");
    type.Field("ExpirationDate", &PromotionCodeDefinition::ExpirationDate_).Saved("expirationDate");
    type.Field("ClaimLimit", &PromotionCodeDefinition::ClaimLimit_).Saved("claimLimit");
    type.Field("Code", &PromotionCodeDefinition::Code_).Saved("code");
    type.Field("Actions", &PromotionCodeDefinition::Actions_).Saved("actions");
}

std::string PromotionCodeDefinition::Normalize(std::string_view enteredCode) {
    // Works on whole characters instead of bytes, since white space outside ASCII takes several
    // bytes in UTF-8. "wel c\tome" becomes "WELCOME", and a text of nothing but spaces becomes
    // empty.
    std::u32string characters = Unicode::Decode(Strings::ToUpper(enteredCode));
    std::erase_if(characters, Unicode::IsWhiteSpace);
    return Unicode::Encode(characters);
}

void PromoCodeConfig::Describe(TypeBuilder<PromoCodeConfig>& type) {
    type.Base<DataAsset>();
    type.Field("PromoCodes", &PromoCodeConfig::PromoCodes_).Saved("PromoCodeDefinition");
}

} // namespace Entities
