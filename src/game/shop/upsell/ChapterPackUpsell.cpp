/*
 * The condition and the action share one persistent number, held by the UpsellingManager. The
 * condition compares it with the current age index, and the action overwrites it with that index,
 * which turns the condition false until the index changes.
 */
#include "game/shop/upsell/ChapterPackUpsell.h"

#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/upsell/UpsellingManager.h"

namespace Entities {

REGISTER_TYPE(CurrentChapterPackNotUpselledCondition);
REGISTER_SUBTYPE(MarkLastUpsellingChapterPack, AOnDisplayUpsellOfferAction);

void CurrentChapterPackNotUpselledCondition::Describe(TypeBuilder<CurrentChapterPackNotUpselledCondition>& type) {
    type.Implements<ICondition>();
}

bool CurrentChapterPackNotUpselledCondition::Evaluate() const {
    const auto upselling = AGame::Service<UpsellingManager>();
    if (!upselling || !AGame::Service<ProgressManager>()) return false;
    // With 2 stored and the player in age 3 this is true; once Execute has stored 3 it is false.
    return upselling->LastUpsellingChapterPackVariable()->GetValue() != CurrentCampaign().CurrentPlayerAgeIndex();
}

void MarkLastUpsellingChapterPack::Execute() {
    const auto lastAge = AGame::Service<UpsellingManager>()->LastUpsellingChapterPackVariable();
    lastAge->SetValue(CurrentCampaign().CurrentPlayerAgeIndex(), DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
