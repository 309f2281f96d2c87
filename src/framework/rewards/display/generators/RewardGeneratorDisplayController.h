#pragma once
// Shows, in a region of a window, what a generator can give before it has run. A record for whose preset there is no
// display is shown by a sample of its rewards.

#include "framework/rewards/generators/ARecordRewardGenerator.h"

namespace Qorv {

class ACompactRewardGeneratorDisplay;
class AvailableRewardInstanceDisplays;
class RewardGeneratorDisplayPreset;

class RewardGeneratorDisplayController : public Component {
public:
    static void Describe(TypeBuilder<RewardGeneratorDisplayController>& type);

    // These add to what is shown: to replace it, clean first.
    void DisplayRewardGenerator(const Ref<ARewardGenerator>& generator, const GeneratorContext& context = nullptr);
    void DisplayRewardGenerator(const std::vector<Ref<ARewardGenerator>>& generators,
                                const GeneratorContext& context = nullptr);

    // The expanded and the compact way, between which a config chooses.
    void DisplayReward(const GeneratorRecords& records, const GeneratorContext& context);
    void DisplayReward(const Ref<ACompactRewardGeneratorDisplay>& tembrel, const Ref<ARewardGenerator>& generator,
                       const GeneratorContext& context);

    // Hiding only releases the samples; cleaning also destroys everything else in the region.
    void Hide();
    void CleanDisplay();

private:
    void DisplayRecord(const GeneratorRecord& record, const GeneratorContext& context);
    bool TryDisplayPreset(const Ref<ARewardPreset>& preset);
    void DisplaySample(const GeneratorRecord& record, const GeneratorContext& context);

    Ref<RewardGeneratorDisplayPreset> Displays_;
    Ref<AvailableRewardInstanceDisplays> FallbackRewardInstancePreset_;
    Ref<Transform> ParentTransform_;
};

} // namespace Qorv
