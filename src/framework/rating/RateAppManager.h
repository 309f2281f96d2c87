#pragma once
// Decides when the player may be asked to rate the game, opens the window for it and records the answer. Whoever has
// rated isn't asked again, and the others not before a cool-down has passed.

#include "framework/core/services/AService.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/rating/IRateAppManager.h"

namespace Qorv {

template <class T> class AVariable;
class AExternalLink;
class RateAppConfig;

class RateAppManager : public AServiceManager<IRateAppManager>,
                       public virtual IRateAppManager,
                       public virtual IDependencyOwner {
public:
    static constexpr const char* COOLDOWN_TIMER_ID = "RateCooldown";
    static constexpr const char* ANALYTICS_EVENT_RATE_SHOWN = "rate_app_shown";
    static constexpr const char* ANALYTICS_EVENT_RATE_RESULT = "rate_app_result";

    static void Describe(TypeBuilder<RateAppManager>& type);

    int NumTimesRateAppShown() const override;
    bool UserRatedApp() const override;
    bool UserSentToRateOnStore() const override;
    const Ref<WindowDefinition>& RateAppWindow() const override { return RateAppWindowDefinition_; }

    bool TryShowRateAppWindow() override;
    bool TryShowRateAppWindow(Ref<WindowDetail>& window) override;
    Task<bool> TryShowRateAppWindowAsync() override;
    bool IsReadyToShow() const override;

    void OpenManualRating() override;
    void PrepareRateFlow() override;
    void CompleteRateFlow(std::optional<int> rating, const Action<>& continueCallback = {}) override;

    // As if the player had never been asked.
    virtual void ResetState();

    TypeSet GetDependencies() const override;

protected:
    void OnCreate() override;

private:
    bool IsPlayerDone() const;
    void StartCooldown();
    void RecordRating(int rating);

    Ref<WindowDefinition> RateAppWindowDefinition_;
    Ref<AExternalLink> ManualStoreLink_; // Optional. Without it, the store's page of this application opens.
    Ref<TimerHandler> CooldownTimer_;
    Ref<RateAppConfig> RateAppConfig_;
    Ref<AVariable<int>> NumTimesRateAppShownVariable_;
    Ref<AVariable<bool>> UserRatedAppVariable_;
    Ref<AVariable<bool>> UserSentToRateOnStoreVariable_;
};

} // namespace Qorv
