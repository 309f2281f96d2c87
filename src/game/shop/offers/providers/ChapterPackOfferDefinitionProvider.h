#pragma once
// An offer that is available only while the player is in a certain age or a later one.

#include "game/shop/offers/providers/OfferDefinitionProvider.h"

namespace Entities {

class GameplayPreset;
class ProgressManager;

class ChapterPackOfferDefinitionProvider : public OfferDefinitionProvider {
public:
    static void Describe(TypeBuilder<ChapterPackOfferDefinitionProvider>& type);

    // The index of that age.
    int StageToUnlock() const { return StageToUnlock_; }

    bool IsAvailable() const override;
    void Initialize(const Ref<OfferManager>& manager) override;
    void Disable() override;

private:
    void FollowCampaign(const Ref<ProgressManager>& progress);
    void OnPlayerProgression();

    int StageToUnlock_ = 0;
    Ref<GameplayPreset> campaign_;
    int currentAge_ = 0;
};

} // namespace Entities
