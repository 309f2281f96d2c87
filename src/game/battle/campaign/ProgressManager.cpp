/*
 * Initializes the campaign's preset as the service's loading step, which then finishes at once,
 * and hands battle code a plain reference to that preset. CurrentCampaign dereferences both the
 * service and its preset, so both must exist.
 */
#include "game/battle/campaign/ProgressManager.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ProgressManager);

void ProgressManager::Describe(TypeBuilder<ProgressManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("CampaignGameplayPreset", &ProgressManager::CampaignGameplayPreset_).Required();
}

Task<> ProgressManager::LoadRoutine(Action<float>) {
    CampaignGameplayPreset_->Initialize();
    return {};
}

GameplayPreset& CurrentCampaign() {
    return *AGame::Service<ProgressManager>()->CampaignGameplayPreset();
}

} // namespace Entities
