/*
 * Feeds the falls of one currency's balance into an achievement. RegisterListeners asks for the
 * currency manager, ListenToWallet subscribes to its change signal once it is handed over, and
 * OnCurrencyChange picks out the right pocket and turns a negative change into steps.
 * UnRegisterListeners cancels the request as well as the subscription.
 */
#include "game/progression/quests/achievements/SpendCurrencyAchievement.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"

namespace Entities {

REGISTER_TYPE(SpendCurrencyAchievementDefinition);
REGISTER_TYPE(SpendCurrencyAchievementInstance);

void SpendCurrencyAchievementDefinition::Describe(TypeBuilder<SpendCurrencyAchievementDefinition>& type) {
    type.Base<AIntAchievementDefinition>();
    type.Field("CurrencyDefinition", &SpendCurrencyAchievementDefinition::CurrencyDefinition_);
}

QuestRef SpendCurrencyAchievementDefinition::CreateInstance() {
    return New<SpendCurrencyAchievementInstance>(Values(), CurrencyDefinition_, this);
}

SpendCurrencyAchievementInstance::SpendCurrencyAchievementInstance(std::vector<int> values,
                                                                   Ref<CurrencyDefinitionInt> currency,
                                                                   const Ref<AQuestDefinition>& definition)
    : AIntAchievementQuestInstance(std::move(values), definition), currencyDefinition_(std::move(currency)) {}

void SpendCurrencyAchievementInstance::Describe(TypeBuilder<SpendCurrencyAchievementInstance>& type) {
    type.Base<AIntAchievementQuestInstance>();
    type.StoredName("SpendCurrencyAchievement");
    type.Saved("CurrencyDef", &SpendCurrencyAchievementInstance::currencyDefinition_);
}

void SpendCurrencyAchievementInstance::RegisterListeners() {
    AGame::OnServiceWeak<ICurrencyManager>(Bind<&SpendCurrencyAchievementInstance::ListenToWallet>(this));
}

void SpendCurrencyAchievementInstance::ListenToWallet(Ref<ICurrencyManager> currencies) {
    currencies->SignalOnCurrencyChange().AddListener(Bind<&SpendCurrencyAchievementInstance::OnCurrencyChange>(this));
}

void SpendCurrencyAchievementInstance::OnCurrencyChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change) {
    // A change in a pocket of another currency is passed over.
    if (pocket.Definition() != currencyDefinition_) return;
    // The pointer cast gives null for a change of another type, which is then ignored. A
    // ChangeDelta of -30 advances by 30, while +30 is clamped to 0, so income doesn't take
    // progress back. Widening comes before the negation because the lowest int, -2147483648, has
    // no positive counterpart in an int.
    if (const auto* whole = dynamic_cast<const CurrencyChange<int>*>(&change))
        Advance(std::max<std::int64_t>(0, -std::int64_t{whole->ChangeDelta}));
}

void SpendCurrencyAchievementInstance::UnRegisterListeners() {
    // A request still open would otherwise subscribe this instance after it stopped listening.
    AGame::CancelOnServiceWeak<ICurrencyManager>(Bind<&SpendCurrencyAchievementInstance::ListenToWallet>(this));
    if (const auto currencies = AGame::Service<ICurrencyManager>())
        currencies->SignalOnCurrencyChange().RemoveListener(
            Bind<&SpendCurrencyAchievementInstance::OnCurrencyChange>(this));
}

} // namespace Entities
