/*
 * Pairs a definition, which names the currency, with the instance that listens and keeps the
 * progress. CreateInstance hands the currency over and the instance saves it itself, so it can
 * match changes without asking its definition.
 */
#pragma once
// Counts how much of one currency the player spends.

#include "framework/currency/CurrencyTypes.h"
#include "game/progression/quests/achievements/AIntAchievement.h"

namespace Qorv {
class CurrencyDefinitionInt;
class ICurrencyManager;
} // namespace Qorv

namespace Entities {

class SpendCurrencyAchievementDefinition : public AIntAchievementDefinition {
public:
    static void Describe(TypeBuilder<SpendCurrencyAchievementDefinition>& type);

    QuestRef CreateInstance() override;

private:
    Ref<CurrencyDefinitionInt> CurrencyDefinition_;
};

class SpendCurrencyAchievementInstance : public AIntAchievementQuestInstance<> {
public:
    static void Describe(TypeBuilder<SpendCurrencyAchievementInstance>& type);

    SpendCurrencyAchievementInstance() = default;
    SpendCurrencyAchievementInstance(std::vector<int> values, Ref<CurrencyDefinitionInt> currency,
                                     const Ref<AQuestDefinition>& definition);

    void RegisterListeners() override;
    void UnRegisterListeners() override;

private:
    // Runs when the manager is handed over, and subscribes OnCurrencyChange.
    void ListenToWallet(Ref<ICurrencyManager> currencies);
    // Steps come from falls in the balance; a rise adds none.
    void OnCurrencyChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change);

    Ref<CurrencyDefinitionInt> currencyDefinition_;
};

} // namespace Entities
