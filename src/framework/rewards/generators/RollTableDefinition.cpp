/*
 * Picks records at random by their frequency, for one reward or for many. The plain way fills a
 * weighted bag and draws once for each reward, while the adaptive way shares the whole count among
 * the records at once and then makes each one's part. The preset rolls a table several times,
 * modifies each result and joins them into one reward.
 */
#include "framework/rewards/generators/RollTableDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/model/RewardUtils.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/random/AdaptiveSampling.h"
#include "framework/utils/random/WeightedRandomBag.h"

#include <numeric>

namespace Qorv {

REGISTER_TYPE(RollTableRecord);
REGISTER_TYPE_AS("RollTableDefinition", RollTableDefinition);
REGISTER_TYPE_AS("RollTableRewPres", RollTableRewardPreset);

void RollTableRecord::Describe(TypeBuilder<RollTableRecord>& type) {
    type.Base<GeneratorRecord>();
    type.Field("Frequency", &RollTableRecord::Frequency_).Saved("Freq");
}

void RollTableDefinition::Describe(TypeBuilder<RollTableDefinition>& type) {
    type.Base<ARecordRewardGenerator<RollTableRecord>>();
    type.Field("UseAdaptiveWeights", &RollTableDefinition::UseAdaptiveWeights_);
    type.Field("SkewnessCoefficient", &RollTableDefinition::SkewnessCoefficient_);
}

bool RollTableDefinition::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                            Ref<IRewardInstance>& reward) {
    WeightedRandomBag<Ref<RollTableRecord>> bag;
    // The bag is filled anew at each roll, so a change in what is available takes effect at once.
    for (const auto& record : Records_)
        if (record && record->IsAvailable(nullptr)) bag.AddEntry(record, record->Frequency());

    const auto picked = bag.GetRandom();
    Ref<IRewardInstance> made;
    // If the bag is empty or the picked record fails, the roll fails; no other record is tried in
    // its place.
    reward = picked && picked->TryGenerateReward(Simplify::No, context, made) ? SimplifiedIf(simplify, made) : nullptr;
    return bool(reward);
}

bool RollTableDefinition::TryGenerateRewards(int count, Simplify simplify, const GeneratorContext& context,
                                             RewardList& rewards) {
    // Without records there is nothing to weigh.
    if (!UseAdaptiveWeights_ || Records_.empty())
        return ARewardGenerator::TryGenerateRewards(count, simplify, context, rewards);

    rewards.clear();
    // Gives the number of picks for each record, at the same index as in Records_. Two equal
    // frequencies and a count of 6 give 3 and 3.
    const auto picks = RandomHelper::RandomAdaptiveWeightedSampling(Frequencies(), count, SkewnessCoefficient_);
    for (std::size_t index = 0; index < picks.size(); ++index) {
        const auto& record = Records_[index];
        // Picks that fall on a null record, or whose reward fails, aren't replaced, so the list
        // ends up short and the result is false.
        for (int left = picks[index]; record && left > 0; --left)
            if (Ref<IRewardInstance> made; record->TryGenerateReward(Simplify::No, context, made))
                rewards.push_back(made);
    }
    return std::ssize(rewards) == count;
}

// Appends to the list it was given and returns it. Frequencies 1, 3 and 4 add 0.125, 0.375 and
// 0.5.
std::vector<float> RollTableDefinition::CalculateProbabilities(std::vector<float> destList) const {
    const std::vector<float> frequencies = Frequencies();
    const float total = std::accumulate(frequencies.begin(), frequencies.end(), 0.0f);
    // If the total is 0, each record gets 0 and nothing is divided by zero.
    for (const float frequency : frequencies)
        destList.push_back(total > 0 ? frequency / total : 0);
    return destList;
}

std::vector<float> RollTableDefinition::Frequencies() const {
    std::vector<float> frequencies;
    // A null record gets 0 instead of being left out, so that indexes keep matching Records_.
    for (const auto& record : Records_)
        frequencies.push_back(record ? record->Frequency() : 0);
    return frequencies;
}

void RollTableRewardPreset::Describe(TypeBuilder<RollTableRewardPreset>& type) {
    type.Base<ARewardGeneratorPreset<Qorv::RollTableDefinition>>();
    type.Field("Amount", &RollTableRewardPreset::Amount_).Saved("Amt");
}

bool RollTableRewardPreset::TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                                              Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    // A table of a later version counts as none.
    if (!Generator() || !Generator()->IsValid()) return false;

    RewardList rewards;
    // A short list is logged but not refused: what could be rolled is still given, even if that is
    // nothing.
    if (!Generator()->TryGenerateRewards(Amount_, simplify, context, rewards))
        Debug::LogErrorFormat("RollTableRewardPreset: Failed to generate all rewards ({0}/{1})", rewards.size(),
                              Amount_);
    // Modifies each roll before they are joined: two rolls of 2 coins times 10 become 20 and 20.
    for (const auto& rolled : rewards)
        ModifyReward(rolled, context);
    // Each roll may be simple already, but the joined list can hold a currency twice, so it is
    // simplified again: 20 and 20 become 40.
    reward = SimplifiedIf(simplify, RewardUtils::SingleOrMulti(std::move(rewards)));
    return true;
}

} // namespace Qorv
