/*
 * Makes an offer available from a certain age on by keeping its own copy of the player's age
 * index. Initialize asks for the progress service, FollowCampaign subscribes and takes the first
 * reading, and OnPlayerProgression refreshes the copy and signals a change. Disable takes these
 * steps back.
 */
#include "game/shop/offers/providers/ChapterPackOfferDefinitionProvider.h"

#include "framework/core/game/AGame.h"
#include "game/battle/campaign/ProgressManager.h"

namespace Entities {

REGISTER_TYPE(ChapterPackOfferDefinitionProvider);

void ChapterPackOfferDefinitionProvider::Describe(TypeBuilder<ChapterPackOfferDefinitionProvider>& type) {
    type.Base<OfferDefinitionProvider>();
    type.Field("StageToUnlock", &ChapterPackOfferDefinitionProvider::StageToUnlock_);
}

bool ChapterPackOfferDefinitionProvider::IsAvailable() const {
    // Until the campaign is followed the copy is 0, so an offer with a stage above 0 stays
    // unavailable.
    return OfferDefinitionProvider::IsAvailable() && currentAge_ >= StageToUnlock_;
}

void ChapterPackOfferDefinitionProvider::Initialize(const Ref<OfferManager>& manager) {
    OfferDefinitionProvider::Initialize(manager);
    AGame::OnServiceWeak<ProgressManager>(Bind<&ChapterPackOfferDefinitionProvider::FollowCampaign>(this));
}

void ChapterPackOfferDefinitionProvider::FollowCampaign(const Ref<ProgressManager>& progress) {
    campaign_ = progress->CampaignGameplayPreset();
    campaign_->OnTimelineChanged().AddListener(Bind<&ChapterPackOfferDefinitionProvider::OnPlayerProgression>(this));
    campaign_->OnAgeChanged().AddListener(Bind<&ChapterPackOfferDefinitionProvider::OnPlayerProgression>(this));
    currentAge_ = campaign_->CurrentPlayerAgeIndex();
}

void ChapterPackOfferDefinitionProvider::OnPlayerProgression() {
    const int age = campaign_->CurrentPlayerAgeIndex();
    // Both campaign signals end here, and the second one with the same age is silent. The new age
    // is stored before the dispatch, so that listeners who ask IsAvailable get the new answer.
    if (std::exchange(currentAge_, age) != age) OnStateChangedSignal().Dispatch();
}

void ChapterPackOfferDefinitionProvider::Disable() {
    using Self = ChapterPackOfferDefinitionProvider;
    OfferDefinitionProvider::Disable();
    AGame::CancelOnServiceWeak<ProgressManager>(Bind<&Self::FollowCampaign>(this));
    // Null if the service never came, in which case nothing was subscribed.
    if (!campaign_) return;
    campaign_->OnTimelineChanged().RemoveListener(Bind<&Self::OnPlayerProgression>(this));
    campaign_->OnAgeChanged().RemoveListener(Bind<&Self::OnPlayerProgression>(this));
}

} // namespace Entities
