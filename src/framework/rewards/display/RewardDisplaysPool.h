#pragma once
// Keeps released reward displays under its own object, a stack for each pooled preset, and makes some ahead at its
// start.

#include "framework/core/services/AService.h"
#include "framework/rewards/display/RewardInstanceDisplayPreset.h"

#include <unordered_map>

namespace Qorv {

class ABaseRewardDefinitionDisplay;
class RewardDefinitionDisplayPreset;

class RewardDisplaysPool : public AServiceManager<RewardDisplaysPool> {
public:
    static void Describe(TypeBuilder<RewardDisplaysPool>& type);

    // A parked display still shows its last reward. Without a parent it stays under the pool.
    Ref<ABaseRewardInstanceDisplay> GetDisplay(RewardInstanceDisplayPreset& preset, const Ref<Transform>& parent,
                                               Keep keep = Keep::LocalPlacement);
    Ref<ABaseRewardDefinitionDisplay> GetDisplay(RewardDefinitionDisplayPreset& preset, const Ref<Transform>& parent,
                                                 Keep keep = Keep::LocalPlacement);
    // Parks it if there is room, and discards it otherwise.
    void ReleaseDisplay(ABaseRewardInstanceDisplay& display);
    void ReleaseDisplay(ABaseRewardDefinitionDisplay& display);
    // Takes the object out of its region at once, so that nobody releases it again before it is destroyed.
    static void Discard(Transform& root);

protected:
    void OnStart() override;

private:
    Ref<Transform> Unpark(const ARewardDisplayPreset& preset, const Ref<Transform>& parent, Keep keep);
    Ref<Transform> GetPooledObject(const IPooledObject& kind);
    void ParkOrDiscard(const Ref<ARewardDisplayPreset>& preset, Transform& root);
    bool TryPark(const IPooledObject& kind, Transform& root);

    std::vector<Ref<ARewardDisplayPreset>> RewardDisplayPresets_;
    std::unordered_map<int, std::vector<Ref<Transform>>> pools_;
};

} // namespace Qorv
