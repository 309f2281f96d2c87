#pragma once
// The service through which everybody reaches the campaign:
//   AGame::Service<ProgressManager>()->CampaignGameplayPreset()->CurrentPlayerAge()

#include "framework/core/services/AService.h"
#include "game/battle/campaign/GameplayPreset.h"

namespace Entities {

class ProgressManager : public ALoadableServiceManager<ProgressManager> {
public:
    static void Describe(TypeBuilder<ProgressManager>& type);

    const Ref<GameplayPreset>& CampaignGameplayPreset() const { return CampaignGameplayPreset_; }
    // The campaign battles finished since the game was started.
    int SessionRounds() const { return sessionRounds_; }
    void SessionRounds(int rounds) { sessionRounds_ = rounds; }

protected:
    Task<> LoadRoutine(Action<float> progress) override;

private:
    Ref<GameplayPreset> CampaignGameplayPreset_;
    int sessionRounds_ = 0;
};

// The same in one word, for code that runs only after the service has loaded.
GameplayPreset& CurrentCampaign();

} // namespace Entities
