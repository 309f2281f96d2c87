/*
 * Keeps the pop-up task's memory between sessions as three saved values. The task reads them
 * through the getters and changes them through the setters, and each setter stores its value
 * before it marks the object dirty.
 */
#include "game/shop/upsell/seasonal/SeasonalityOfferData.h"

namespace Entities {

REGISTER_TYPE(SeasonalityOfferData);
REGISTER_TYPE(SeasonalityOfferVariable);

void SeasonalityOfferData::Describe(TypeBuilder<SeasonalityOfferData>& type) {
    type.Base<APersistentVariableSaveObjectDirty>();
    // Stored values are found by these names, so a renamed one would miss what players have
    // already saved.
    type.Saved("current", &SeasonalityOfferData::currentSeasonModuleID_);
    type.Saved("displayed", &SeasonalityOfferData::lastDisplayedSeasonModuleID_);
    type.Saved("battles", &SeasonalityOfferData::battlesCompletedAtStartOfCurrentSeason_);
}

void SeasonalityOfferData::SetNewSeasonModuleId(Ref<SeasonModuleID> id) {
    currentSeasonModuleID_ = std::move(id);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void SeasonalityOfferData::SetLastDisplayedSeasonModuleId(Ref<SeasonModuleID> id) {
    lastDisplayedSeasonModuleID_ = std::move(id);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void SeasonalityOfferData::SetBattlesCompletedAtStartOfCurrentSeason(int battles) {
    battlesCompletedAtStartOfCurrentSeason_ = battles;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Entities
