#pragma once
// What a won level of a dungeon pays: one currency of a pool, in an amount that grows with the level.

#include "framework/rewards/generators/ARewardGenerator.h"

namespace Qorv {
class CurrencyDefinitionInt;
}

namespace Entities {

class DungeonRewardContext : public Object, public virtual IRewardGeneratorContext {
public:
    explicit DungeonRewardContext(int levelIndex) : levelIndex_(levelIndex) {}

    int LevelIndex() const { return levelIndex_; }

private:
    int levelIndex_;
};

// Both ways fail without a DungeonRewardContext.
class DungeonRewardGenerator : public ARewardGenerator {
public:
    static void Describe(TypeBuilder<DungeonRewardGenerator>& type);

    bool TryGenerateReward(Simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) override;
    // What is promised before the run. It rounds down, so it is never more than the real one.
    bool TryGenerateDisplayReward(Simplify, const GeneratorContext& context, Ref<IRewardInstance>& reward) const;

private:
    float GrowthAt(const DungeonRewardContext& level) const;
    Ref<IRewardInstance> BaseAmountPlus(int growth, const Ref<CurrencyDefinitionInt>& currency) const;

    std::vector<Ref<CurrencyDefinitionInt>> BaseCurrencyDefinitionPool_;
    Ref<CurrencyDefinitionInt> BaseVisualCurrencyDefinition_; // Stands for the whole pool.
    int BaseCurrencyAmount_ = 0;
    float CurrencyChangePerLevel_ = 0;
};

} // namespace Entities
