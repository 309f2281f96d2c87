#pragma once
// The service that says how fast a battle runs; TimeScale applies its answer. The player owns a level for good, has
// the next one for some time after a video, and chooses among all up to that.
//
// That time is a saved timer, which runs only during a battle that is neither paused nor at its normal speed.

#include "framework/core/services/AService.h"
#include "framework/data/values/UTimeSpan.h"
#include "game/battle/campaign/speedup/SpeedupType.h"

namespace Qorv {
template <class T> class AVariable;
class TimerHandler;
enum class TimerState;
} // namespace Qorv

namespace Entities {

class SpeedupConfig;
class SpeedupVariable;

class SpeedupManager : public AServiceManager<SpeedupManager>, public virtual IDependencyOwner {
public:
    static constexpr const char* TEMP_SPEEDUP_TIMER_ID = "TempSpeedupTime";

    static void Describe(TypeBuilder<SpeedupManager>& type);
    TypeSet GetDependencies() const override;

    float BaseSpeedupValue() const;
    float CurrentSpeedupValue() const;

    SpeedupType PurchasedSpeedupType() const;
    SpeedupType MaxAvailableSpeedupType() const;
    SpeedupType CurrentSpeedupType() const;
    // At most the highest available.
    void CurrentSpeedupType(SpeedupType type);
    // Where a tap on the toggle leads: one up, and from the highest back to None.
    SpeedupType NextAvailableSpeedup() const;

    // The player has fought enough battles to be offered a video.
    bool IsPurchaseAvailable() const;
    bool IsTempSpeedupAvailable() const;
    bool IsTempSpeedupOfferAvailable() const { return MaxAvailableSpeedupType() == SpeedupType::None; }
    // Also chooses the new level.
    void UnlockTempSpeedup();
    // Leaves the choice as it is.
    void UnlockPermSpeedup(SpeedupType type);

    // Lowers a choice that is no longer available, and tells nobody.
    void UpdateValues();
    void UpdateTempTimerState();
    void ForcePauseTimer();

    // True whenever the timer starts to run, false when it is spent.
    Event<bool>& OnTempSpeedupChanged() { return onTempSpeedupChanged_; }
    Event<float>& OnSpeedupChanged() { return onSpeedupChanged_; }
    Event<>& OnSpeedupUnlocked() { return onSpeedupUnlocked_; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnTimerStateChanged(TimerState state);
    void OnGameInProgressChanged(bool, bool) { UpdateTempTimerState(); }
    void OnPauseStateChanged(bool) { UpdateTempTimerState(); }
    void Store(SpeedupType purchased, SpeedupType current);

    Ref<SpeedupVariable> SpeedupVariable_;
    UTimeSpan TempSpeedupDuration_;
    Ref<AVariable<int>> GamesPlayedVariable_;
    Ref<SpeedupConfig> Config_;

    Ref<TimerHandler> tempTimer_;
    Event<bool> onTempSpeedupChanged_;
    Event<float> onSpeedupChanged_;
    Event<> onSpeedupUnlocked_;
};

} // namespace Entities
