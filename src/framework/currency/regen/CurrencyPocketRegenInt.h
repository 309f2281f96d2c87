#pragma once
// The pocket of a regenerating currency. Below the cap a timer runs to the end of the current cycle. When it expires,
// in this session or between two, the pocket adds a step for every cycle that has passed, and the next cycle begins
// where the last one ended, so no waiting is lost.

#include "framework/currency/pockets/CurrencyPocket.h"
#include "framework/currency/regen/CurrencyDefinitionRegenInt.h"
#include "framework/currency/regen/CurrencyPocketRegenIntSO.h"
#include "framework/persistence/timers/TimerHandler.h"

namespace Qorv {

class ICurrencyPocketRegen {
public:
    virtual ~ICurrencyPocketRegen() = default;
    // Adds the units that are due. False if none are.
    virtual bool TryRegenerate() = 0;
    // Adds a step now. The next one still comes when it was due.
    virtual void ForceRegenerate() = 0;
};

class CurrencyPocketRegenInt : public CurrencyPocketInt, public virtual ICurrencyPocketRegen {
public:
    static DateTime GetCurrentDateTime();

    CurrencyPocketRegenInt(const Ref<CurrencyDefinitionRegenInt>& definition, const Ref<CurrencyPocketRegenIntSO>& item,
                           const Ref<IDirtyFlag>& storage);
    // Takes up the timer and catches up on the time away.
    void Start(const std::string& timerSuffix) override;
    void Dispose() override;

    const Ref<CurrencyDefinitionRegenInt>& RegenCurrencyDefinition() const { return regenDefinition_; }
    const std::string& RegenTimerID() const { return regenTimer_->TimerID(); }
    bool IsFullyRegenerated() const { return Value() >= regenDefinition_->RegenMax(); }
    std::optional<DateTime> RegenStartTime() const { return regenPocketSO_->RegenStartTime(); }
    void RegenStartTime(std::optional<DateTime> time);
    // None unless a cycle is running.
    std::optional<DateTime> NextRegenTime() const;

    bool TryRegenerate() override;
    void ForceRegenerate() override { ExpireTimer(); }
    void StartRegen(DateTime start);
    void StopRegen();

    // For a changed starting amount: moves the balance by the difference, but not below 0.
    void OverrideInitialDeposit(int deposit);

protected:
    Entry DispatchChange(int changeDelta) override;

private:
    void OnTimerStateChange(TimerState state);
    bool NeedsCycle() const;
    void ExpireTimer();
    void SetDirty() const;

    Ref<CurrencyDefinitionRegenInt> regenDefinition_;
    Ref<CurrencyPocketRegenIntSO> regenPocketSO_;
    Ref<TimerHandler> regenTimer_;
};

} // namespace Qorv
