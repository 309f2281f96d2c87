/*
 * Fills the banner from the current campaign each time Refresh is called. It subscribes to nothing
 * itself, so whoever changes the age, the timeline or the wallet has to see to a new call. Before
 * the last age it shows the next age and its price; in the last age it shows the next timeline
 * instead.
 */
#include "game/shell/evolution/EvolutionBanner.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/shell/upgrades/Purchases.h"

namespace Entities {

REGISTER_TYPE(EvolutionBanner);

void EvolutionBanner::Describe(TypeBuilder<EvolutionBanner>& type) {
    type.Base<Component>();
    type.Field("CurrentIcon", &EvolutionBanner::CurrentIcon_);
    type.Field("NextIcon", &EvolutionBanner::NextIcon_);
    type.Field("NextTitle", &EvolutionBanner::NextTitle_).Required();
    type.Field("Price", &EvolutionBanner::Price_).Required();
    type.Field("TravelToggle", &EvolutionBanner::TravelToggle_);
    type.Field("WithinReachToggle", &EvolutionBanner::WithinReachToggle_);
}

void EvolutionBanner::Refresh() {
    const GameplayPreset& campaign = CurrentCampaign();
    CurrentIcon_->SetDynamicSprite(campaign.CurrentPlayerAge()->Icon());
    TravelToggle_->State(campaign.IsInLastAge());
    if (campaign.IsInLastAge()) {
        const TimelineDefinition& next = *campaign.Definition()->GetTimeline(campaign.CurrentTimelineIndex() + 1);
        // A timeline's icon has to be wrapped in a controller first, while an age's icon is passed
        // on as it is.
        NextIcon_->SetDynamicSprite(New<ClassicDynamicSpriteAssetController>(next.Icon()));
        NextTitle_->StringReference(next.LocalizedTitle());
        WithinReachToggle_->State(campaign.CanTravel());
        // Travelling is decided by CanTravel and has no price to show, so the lines for the next
        // age are skipped.
        return;
    }
    NextIcon_->SetDynamicSprite(campaign.NextPlayerAge()->Icon());
    NextTitle_->StringReference(campaign.NextPlayerAge()->LocalizedTitle());
    // Without a price the amount is left alone.
    if (Ref<CurrencyAmount<int>> price; campaign.TryGetEvolutionCurrency(price)) Price_->SetAmount(price);
    WithinReachToggle_->State(CanPayForEvolution());
}

} // namespace Entities
