/*
 * Advances a quest from two sources, completed rewarded videos and skipped ads. Neither service
 * has to exist when the quest starts listening: the quest asks for each weakly, and subscribes to
 * its signal once the service is handed over. Stopping undoes both stages, the request and the
 * subscription.
 */
#include "game/progression/quests/kinds/WatchAdQuest.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/offers/skip/SkipitsManager.h"

namespace Entities {

REGISTER_TYPE(WatchAdQuestDefinition);
REGISTER_TYPE(WatchAdQuestInstance);

void WatchAdQuestDefinition::Describe(TypeBuilder<WatchAdQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToWatch", &WatchAdQuestDefinition::AmountToWatch_);
}

QuestRef WatchAdQuestDefinition::CreateInstance() {
    return New<WatchAdQuestInstance>(AmountToWatch_, this);
}

void WatchAdQuestInstance::Describe(TypeBuilder<WatchAdQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.Saved("toW", &WatchAdQuestInstance::target_);
}

void WatchAdQuestInstance::RegisterListeners() {
    AGame::OnServiceWeak<IAds>(Bind<&WatchAdQuestInstance::ListenToVideos>(this));
    AGame::OnServiceWeak<SkipitsManager>(Bind<&WatchAdQuestInstance::ListenToTickets>(this));
}

void WatchAdQuestInstance::ListenToVideos(Ref<IAds> ads) {
    // The method and the object bound here must match those in UnRegisterListeners, which removes
    // the listener by the same pair.
    ads->OnRewardedVideoCompletedSignal().AddListener(Bind<&WatchAdQuestInstance::OnVideoCompleted>(this));
}

void WatchAdQuestInstance::ListenToTickets(Ref<SkipitsManager> skipits) {
    skipits->OnAdSkipped().AddListener(Bind<&WatchAdQuestInstance::OnAdSkipped>(this));
}

void WatchAdQuestInstance::UnRegisterListeners() {
    // Open requests go first, so that a service that turns up later can't subscribe a quest that
    // has stopped listening.
    AGame::CancelOnServiceWeak<IAds>(Bind<&WatchAdQuestInstance::ListenToVideos>(this));
    AGame::CancelOnServiceWeak<SkipitsManager>(Bind<&WatchAdQuestInstance::ListenToTickets>(this));
    // A service that is absent has no subscription to remove.
    if (const auto ads = AGame::Service<IAds>())
        ads->OnRewardedVideoCompletedSignal().RemoveListener(Bind<&WatchAdQuestInstance::OnVideoCompleted>(this));
    if (const auto skipits = AGame::Service<SkipitsManager>())
        skipits->OnAdSkipped().RemoveListener(Bind<&WatchAdQuestInstance::OnAdSkipped>(this));
}

} // namespace Entities
