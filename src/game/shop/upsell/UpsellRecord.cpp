/*
 * Declares how a record is read from data, and measures the battles since its definition was last
 * chosen. That count is kept by definition ID, so records with one definition share it.
 */
#include "game/shop/upsell/UpsellRecord.h"

#include "game/battle/campaign/ProgressManager.h"
#include "game/shop/upsell/UpsellOfferDisplayData.h"

namespace Entities {

REGISTER_TYPE(UpsellRecord);

void UpsellRecord::Describe(TypeBuilder<UpsellRecord>& type) {
    type.Field("Definition", &UpsellRecord::Definition_).Required().Saved("Record");
    type.Field("Weight", &UpsellRecord::Weight_).Saved("RecordWeight");
    type.Field("RecordCooldown", &UpsellRecord::RecordCooldown_).Saved("LocalMinInterval");
    type.Field("MinBattlePlayInterval", &UpsellRecord::MinBattlePlayInterval_).Saved();
}

bool UpsellRecord::HasValidBattleInterval(const Ref<UpsellOfferDisplayVariable>& displays) const {
    if (!displays) return false;
    int playedThen = 0;
    if (!displays->GetValue()->TryGetLastMatchDisplayForUpsellOfferData(Definition_->UniqueID(), playedThen))
        return true;
    // If it was chosen after 10 battles and the interval is 3, it may return from battle 13. An
    // interval of 0 lets it return at once.
    return CurrentCampaign().GamesPlayedCount() - playedThen >= MinBattlePlayInterval_;
}

} // namespace Entities
