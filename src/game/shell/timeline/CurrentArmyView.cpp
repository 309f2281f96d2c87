/*
 * Looks up the campaign's current age afresh at each OnShow and has the army portraits drawn from
 * it, so the view itself keeps no age that could go stale.
 */
#include "game/shell/timeline/CurrentArmyView.h"

#include "engine/reflection/Describe.h"
#include "game/battle/campaign/AgeDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shell/timeline/ArmyView.h"

namespace Entities {

REGISTER_TYPE(CurrentArmyView);

void CurrentArmyView::Describe(TypeBuilder<CurrentArmyView>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Army", &CurrentArmyView::Army_).Required();
}

void CurrentArmyView::OnShow() {
    AViewBehaviour::OnShow();
    Army_->Show(*CurrentCampaign().CurrentPlayerAge());
}

} // namespace Entities
