#pragma once
// The game's analytics service. Besides the features' events it logs what
// belongs to none of them: the first start, how long loading took, and the A/B
// test that this installation is in. Two user properties follow the balances.

#include "framework/analytics/BaseAnalyticsManager.h"
#include "framework/currency/CurrencyTypes.h"

namespace Qorv {
class AbTestContextConfig;
class AbTestContextVariable;
} // namespace Qorv

namespace Entities {

struct EventFirstAppOpen;
struct EventLoadCompleted;

class AnalyticsManager : public BaseAnalyticsManager {
public:
    static void Describe(TypeBuilder<AnalyticsManager>& type);

    static constexpr const char* EVENT_NEW_USER = "new_user";
    static constexpr const char* EVENT_LOAD_COMPLETED = "load_completed";
    static constexpr const char* PARAM_LOADING_TIME = "loadingTime";
    static constexpr const char* USER_PROP_INVENTORY_COINS = "inv_coins";
    static constexpr const char* USER_PROP_INVENTORY_GEMS = "inv_gems";
    static constexpr const char* USER_NEW_AB_TEST_ASSIGNED = "new_test_assigned";
    static constexpr const char* USER_NEW_AB_TEST_ASSIGNED_TARGET_USERS = "target_users";
    static constexpr const char* USER_NEW_AB_TEST_ASSIGNED_ACTIVATION_EVENT = "activation_event";
    static constexpr const char* USER_NEW_AB_TEST_ASSIGNED_OTHER_SEGMENTATION = "other_segmentation";

    // None for a build without one.
    const Ref<Qorv::AbTestContextConfig>& AbTestContextConfig() const { return ABTestContextConfig_; }

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void PopulateDependencies(TypeSet& dependencies) const override;

private:
    void OnFirstAppOpen(EventFirstAppOpen);
    void OnLoadCompleted(EventLoadCompleted completed);
    void OnBalanceChanged(ACurrencyPocket<>& pocket, const ICurrencyChange& change);
    void TryLoggingAssignedAbTest();

    Ref<Qorv::AbTestContextConfig> ABTestContextConfig_;
    Ref<AbTestContextVariable> AssignedAbTestContextVariable_;
};

} // namespace Entities
