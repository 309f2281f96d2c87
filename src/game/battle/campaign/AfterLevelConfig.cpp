/*
 * Binds the settings of the multiplier offer to their saved keys and implements two conditions for
 * showing it. AfterLevelConfig::CanShow hands the question to whichever condition is assigned; one
 * draws a random number, the other goes by the session's rounds.
 */
#include "game/battle/campaign/AfterLevelConfig.h"

#include "engine/base/Numbers.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "game/battle/campaign/ProgressManager.h"

namespace Entities {

REGISTER_ENUM(MultiplierType, Disabled, Button, LuckyWheel, BounceBar);
REGISTER_TYPE(AMultiplierRestrictionType);
REGISTER_TYPE(ChanceMultiplierRestrictionType);
REGISTER_TYPE(CooldownMultiplierRestrictionType);
REGISTER_TYPE(AfterLevelConfig);

void ChanceMultiplierRestrictionType::Describe(TypeBuilder<ChanceMultiplierRestrictionType>& type) {
    type.Base<AMultiplierRestrictionType>();
    type.Field("ShowChance", &ChanceMultiplierRestrictionType::ShowChance_).Saved("showChance");
}

bool ChanceMultiplierRestrictionType::CanShow() const {
    // A draw equal to the chance still counts: with 0.25, draws of 0.1 and 0.25 show the offer,
    // and 0.3 doesn't.
    return Random::Value() <= ShowChance_;
}

void CooldownMultiplierRestrictionType::Describe(TypeBuilder<CooldownMultiplierRestrictionType>& type) {
    type.Base<AMultiplierRestrictionType>();
    type.Field("RoundCooldown", &CooldownMultiplierRestrictionType::RoundCooldown_).Saved("cooldown");
}

bool CooldownMultiplierRestrictionType::CanShow() const {
    // With a cooldown of 3, the offer comes at 0, 3 and 6 rounds, while 4 leaves a remainder of 1.
    // For a cooldown of 0 the helper answers with the rounds themselves, so nothing is divided by
    // 0.
    return Numbers::RemainderOrDividend(AGame::Service<ProgressManager>()->SessionRounds(), RoundCooldown_) == 0;
}

void AfterLevelConfig::Describe(TypeBuilder<AfterLevelConfig>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("MultiplierType", &AfterLevelConfig::MultiplierType_).Saved("multiplierType");
    type.Field("DefaultButtonMultiplier", &AfterLevelConfig::DefaultButtonMultiplier_).Saved("multiplier");
    // Required, because CanShow calls it without checking for null.
    type.Field("MultiplierShowCondition", &AfterLevelConfig::MultiplierShowCondition_)
        .Required()
        .Saved("multiplierRestrictionType");
    type.Field("ShowNoThanksButton", &AfterLevelConfig::ShowNoThanksButton_).Saved("lwShowNoThanksButton");
    type.Field("NoThanksDelay", &AfterLevelConfig::NoThanksDelay_).Saved("lwNoThanksDelay");
    type.Field("AfterLuckyWheelDelay", &AfterLevelConfig::AfterLuckyWheelDelay_).Saved("lwAfterLuckyWheelDelay");
}

} // namespace Entities
