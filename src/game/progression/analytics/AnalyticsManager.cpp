/*
 * Turns events and balance changes of the game into analytics events and user properties. Loading
 * runs the base routine and then subscribes the handlers, which do the rest as signals arrive. The
 * end of loading also compares the configured A/B test with a record kept in a variable, so that
 * an assignment is logged when it changes and not at every start.
 */
#include "game/progression/analytics/AnalyticsManager.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/abtesting/ABTestContextSO.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/pockets/CurrencyPocket.h"
#include "game/common/GameEvents.h"
#include "game/common/currency/CurrencyGlobalData.h"

namespace Entities {

REGISTER_TYPE(AnalyticsManager);

void AnalyticsManager::Describe(TypeBuilder<AnalyticsManager>& type) {
    type.Base<BaseAnalyticsManager>();
    type.Field("ABTestContextConfig", &AnalyticsManager::ABTestContextConfig_);
    type.Field("AssignedAbTestContextVariable", &AnalyticsManager::AssignedAbTestContextVariable_).Required();
}

void AnalyticsManager::PopulateDependencies(TypeSet& dependencies) const {
    BaseAnalyticsManager::PopulateDependencies(dependencies);
    dependencies.Add<ICurrencyManager>();
}

Task<> AnalyticsManager::LoadRoutine(Action<float> progress) {
    using Self = AnalyticsManager;
    // The base comes first, so the handlers below start to listen once its own loading is done.
    co_await BaseAnalyticsManager::LoadRoutine(progress);
    RegisterSignalListener(AGame::Service<ICurrencyManager>()->SignalOnCurrencyChange(),
                           Bind<&Self::OnBalanceChanged>(this));
    RegisterEventHandler<EventFirstAppOpen>(Bind<&Self::OnFirstAppOpen>(this));
    RegisterEventHandler<EventLoadCompleted>(Bind<&Self::OnLoadCompleted>(this));
}

void AnalyticsManager::OnFirstAppOpen(EventFirstAppOpen) {
    LogEvent(EVENT_NEW_USER);
}

void AnalyticsManager::OnLoadCompleted(EventLoadCompleted completed) {
    LogEvent(EVENT_LOAD_COMPLETED).Param(PARAM_LOADING_TIME, completed.LoadingTime);
    TryLoggingAssignedAbTest();
}

void AnalyticsManager::OnBalanceChanged(ACurrencyPocket<>& pocket, const ICurrencyChange&) {
    const bool isCoins = pocket.Definition() == CurrencyGlobalData::Coins();
    if (!isCoins && pocket.Definition() != CurrencyGlobalData::Gems()) return;
    // The pocket's number type isn't known here, so Visit() supplies the typed balance. The
    // property gets the new total, not the change.
    SetUserProperty(isCoins ? USER_PROP_INVENTORY_COINS : USER_PROP_INVENTORY_GEMS,
                    pocket.Visit([](const auto& balance) { return ToText(balance.Value()); }));
}

void AnalyticsManager::TryLoggingAssignedAbTest() {
    const Ref<ABTestContextSO> record = AssignedAbTestContextVariable_->GetValue();
    if (!ABTestContextConfig_ || !ABTestContextConfig_->IsInTesting()) {
        // Forgetting the test means that the same one, should it come back later, is announced as
        // a new assignment. An empty record is left untouched.
        if (record->HasTestAssigned()) record->SetAssignedAbTest(std::nullopt);
        return;
    }
    // Name and variant alone identify an assignment: moving from V1 to V2 of one test is logged,
    // but a change of its target users isn't.
    const ABTestConfigSaveEntry assigned{ABTestContextConfig_->TestName(), ABTestContextConfig_->VariantId()};
    if (record->CurrentlyAssignedTest() == assigned) return;
    LogEvent(USER_NEW_AB_TEST_ASSIGNED)
        .Param(USER_NEW_AB_TEST_ASSIGNED_TARGET_USERS, ToText(ABTestContextConfig_->TargetUsers()))
        .Param(USER_NEW_AB_TEST_ASSIGNED_ACTIVATION_EVENT, ABTestContextConfig_->ActivationEvent())
        .Param(USER_NEW_AB_TEST_ASSIGNED_OTHER_SEGMENTATION, ABTestContextConfig_->OtherSegmentation());
    // Without this entry the comparison above would fail at the next start, and the same
    // assignment would be logged again.
    record->SetAssignedAbTest(assigned);
}

} // namespace Entities
