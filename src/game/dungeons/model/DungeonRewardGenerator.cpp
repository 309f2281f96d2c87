/*
 * Turns a level index into an amount of currency: a base amount plus a fixed change for each
 * level. The real and the displayed reward share GrowthAt and BaseAmountPlus, and differ in the
 * rounding and in the currency, which is drawn from the pool for the real one and fixed for the
 * display.
 */
#include "game/dungeons/model/DungeonRewardGenerator.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/utils/random/RandomHelper.h"

namespace Entities {

REGISTER_TYPE(DungeonRewardGenerator);

void DungeonRewardGenerator::Describe(TypeBuilder<DungeonRewardGenerator>& type) {
    type.Base<ARewardGenerator>();
    type.Field("BaseCurrencyDefinitionPool", &DungeonRewardGenerator::BaseCurrencyDefinitionPool_);
    type.Field("BaseVisualCurrencyDefinition", &DungeonRewardGenerator::BaseVisualCurrencyDefinition_);
    type.Field("BaseCurrencyAmount", &DungeonRewardGenerator::BaseCurrencyAmount_);
    type.Field("CurrencyChangePerLevel", &DungeonRewardGenerator::CurrencyChangePerLevel_);
}

bool DungeonRewardGenerator::TryGenerateReward(Simplify, const GeneratorContext& context,
                                               Ref<IRewardInstance>& reward) {
    // Cleared first, so a failed call never leaves an older reward in the caller's hands.
    reward = nullptr;
    const auto level = context.As<DungeonRewardContext>();
    // An empty pool offers nothing to draw from. The display way does not look at the pool, so it
    // can succeed where this one fails.
    if (!level || BaseCurrencyDefinitionPool_.empty()) return false;
    reward =
        BaseAmountPlus(Numbers::RoundToInt(GrowthAt(*level)), RandomHelper::RandomItem(BaseCurrencyDefinitionPool_));
    return true;
}

bool DungeonRewardGenerator::TryGenerateDisplayReward(Simplify, const GeneratorContext& context,
                                                      Ref<IRewardInstance>& reward) const {
    reward = nullptr;
    const auto level = context.As<DungeonRewardContext>();
    if (!level) return false;
    reward = BaseAmountPlus(Numbers::FloorToInt(GrowthAt(*level)), BaseVisualCurrencyDefinition_);
    return true;
}

// Level 0 adds nothing and pays the base amount. With a change of 0.4, level 4 grows by 1.6: the
// real reward adds 2, the displayed one 1.
float DungeonRewardGenerator::GrowthAt(const DungeonRewardContext& level) const {
    return CurrencyChangePerLevel_ * float(level.LevelIndex());
}

Ref<IRewardInstance> DungeonRewardGenerator::BaseAmountPlus(int growth,
                                                            const Ref<CurrencyDefinitionInt>& currency) const {
    return New<CurrencyIntRewardInstance>(currency, BaseCurrencyAmount_ + growth);
}

} // namespace Entities
