/*
 * Sets a coin target from the player's present place in the campaign and adds up the coins of
 * battle events until it is reached.
 */
#include "game/progression/quests/kinds/EarnCoinsQuest.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "game/battle/campaign/ProgressManager.h"

namespace Entities {

REGISTER_TYPE(EarnCoinsQuestDefinition);
REGISTER_TYPE(EarnCoinsQuestInstance);

void EarnCoinsQuestDefinition::Describe(TypeBuilder<EarnCoinsQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToKill", &EarnCoinsQuestDefinition::AmountToKill_);
}

QuestRef EarnCoinsQuestDefinition::CreateInstance() {
    const GameplayPreset& campaign = CurrentCampaign();
    const std::int64_t coinsPerKill = campaign.Definition()->GetCoinsPerKill(
        UnitType::Unit1, campaign.CurrentTimelineIndex(), campaign.CurrentPlayerAgeIndex());
    // At 66 coins a kill, an AmountToKill of 2 asks for 132. The product is made in 64 bits and
    // then held to the int range, so 2000000000 kills give the int maximum.
    return New<EarnCoinsQuestInstance>(Numbers::SaturateToInt(coinsPerKill * AmountToKill_), this);
}

void EarnCoinsQuestInstance::Describe(TypeBuilder<EarnCoinsQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("EarnCoinsQuest");
    type.Saved("toE", &EarnCoinsQuestInstance::target_);
}

void EarnCoinsQuestInstance::OnEvent(const EarnedCoinsInLevelEvent& event) {
    AdvanceUpToTarget(event.Amount);
}

} // namespace Entities
