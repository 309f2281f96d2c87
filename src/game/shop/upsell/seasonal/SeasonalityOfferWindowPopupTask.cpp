/*
 * Decides whether to open the window of the season's offers. The task compares the active module's
 * ID with two saved ones: the last displayed stops a second showing, and the current one tells
 * when a new season starts and the battles must be counted afresh. An early return opens nothing.
 */
#include "game/shop/upsell/seasonal/SeasonalityOfferWindowPopupTask.h"

#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowDetail.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/upsell/seasonal/OffersSeasonModule.h"
#include "game/shop/upsell/seasonal/SeasonalityOfferData.h"

namespace Entities {

REGISTER_TYPE_AS("SeasonalityOfferWindowPopupTask", SeasonalityOfferWindowPopupTask);

void SeasonalityOfferWindowPopupTask::Describe(TypeBuilder<SeasonalityOfferWindowPopupTask>& type) {
    using Self = SeasonalityOfferWindowPopupTask;
    type.Base<AWindowPopupTask>();
    type.Field("WindowDefinition", &Self::WindowDefinition_);
    type.Field("BattlesToComplete", &Self::BattlesToComplete_);
    type.Field("SeasonalityOfferVariable", &Self::SeasonalityOfferVariable_);
}

Task<> SeasonalityOfferWindowPopupTask::Execute(CancellationToken token) {
    const Ref<OffersSeasonModule> module = OffersSeasonModule::FindActive();
    if (!module) co_return;
    const Ref<SeasonalityOfferData> data = SeasonalityOfferVariable_->GetValue();
    if (data->LastDisplayedSeasonModuleID() == module->ID()) co_return;

    const int played = CurrentCampaign().GamesPlayedCount();
    // A new season takes the present count as its start, so the difference below is zero on this
    // run.
    if (data->CurrentSeasonModuleID() != module->ID()) {
        data->SetNewSeasonModuleId(module->ID());
        data->SetBattlesCompletedAtStartOfCurrentSeason(played);
    }
    // With the default of 3, a season first seen at 40 battles waits at 42 (2 < 3) and passes at
    // 43.
    if (played - data->BattlesCompletedAtStartOfCurrentSeason() < BattlesToComplete_) co_return;
    // This stands before the mark, so a season with nothing to sell yet isn't used up.
    if (!module->IsAnyOfferAvailable()) co_return;

    // The mark comes first, so that a player who quits with the window open isn't shown it again.
    data->SetLastDisplayedSeasonModuleId(module->ID());
    co_await OpenAndWaitForWindowResult(WindowDefinition_, Any());
}

} // namespace Entities
