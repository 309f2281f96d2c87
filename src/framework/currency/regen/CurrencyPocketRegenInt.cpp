/*
 * Grows a balance by timer. A change that leaves it below the cap starts a cycle through
 * DispatchChange; the timer's expiry leads to TryRegenerate, whose own change to the balance
 * starts the next. The start time is kept in the saved item and the timer under its own ID, so
 * Start can bring the two together again.
 */
#include "framework/currency/regen/CurrencyPocketRegenInt.h"

#include "framework/persistence/timers/TimerUtils.h"

#include <algorithm>

namespace Qorv {

DateTime CurrencyPocketRegenInt::GetCurrentDateTime() {
    return TimerUtils::Now();
}

CurrencyPocketRegenInt::CurrencyPocketRegenInt(const Ref<CurrencyDefinitionRegenInt>& definition,
                                               const Ref<CurrencyPocketRegenIntSO>& item,
                                               const Ref<IDirtyFlag>& storage)
    : CurrencyPocketInt(definition, item, storage), regenDefinition_(definition), regenPocketSO_(item),
      regenTimer_(New<TimerHandler>()) {}

void CurrencyPocketRegenInt::Start(const std::string& timerSuffix) {
    regenTimer_->Enable(regenDefinition_->RegenTimerID() + timerSuffix);
    regenTimer_->SignalOnTimerStateChange().AddListener(Bind<&CurrencyPocketRegenInt::OnTimerStateChange>(this).Weak());
    // Timers are in a file of their own. One that outlives the balances' file would hold back the new pocket's cycle.
    if (!RegenStartTime()) ExpireTimer();
    // Grants what fell due while the pocket was away. A pocket that still has no cycle afterwards
    // begins one now.
    TryRegenerate();
    if (NeedsCycle()) StartRegen(GetCurrentDateTime());
}

void CurrencyPocketRegenInt::Dispose() {
    CurrencyPocketInt::Dispose();
    regenTimer_->Dispose();
}

void CurrencyPocketRegenInt::OnTimerStateChange(TimerState state) {
    if (state == TimerState::Expired) TryRegenerate();
}

bool CurrencyPocketRegenInt::TryRegenerate() {
    // While the timer runs nothing is due, so repeated calls can't grant a step twice.
    if (!RegenStartTime() || regenTimer_->IsRunning()) return false;
    if (IsFullyRegenerated()) {
        StopRegen();
        return false;
    }
    const CurrencyDefinitionRegenInt& currency = *regenDefinition_;
    if (!currency.Regenerates()) return false;

    const auto passed = TimerUtils::GetPassedCycles(GetCurrentDateTime(), currency.RegenInterval(), RegenStartTime());
    // At least one, since a forced expiry comes before a full interval has passed. The 64-bit type
    // keeps the product below from overflowing: 3000 cycles of 1,000,000 units are more than an
    // int holds.
    const std::int64_t cycles = std::max(Numbers::SaturateToInt(passed), 1);
    const int grown = Numbers::SaturateToInt(Value() + currency.RegenIncrement() * cycles);
    Set(std::min(grown, currency.RegenMax())).ApplyToDisplayValue();
    SetDirty();
    return true;
}

CurrencyPocketInt::Entry CurrencyPocketRegenInt::DispatchChange(int changeDelta) {
    // A running timer is left alone, so spending more doesn't restart the wait.
    if (NeedsCycle()) {
        const DateTime now = GetCurrentDateTime();
        // Counts whole cycles from the old start: begun at 0 s with 1800 s each, a change at 4000
        // s starts the next at 3600 s. With no old start it begins now.
        StartRegen(
            TimerUtils::GetLastCycleExpiration(now, regenDefinition_->RegenInterval(), RegenStartTime().value_or(now)));
    } else if (IsFullyRegenerated() && regenTimer_->IsRunning()) {
        StopRegen();
    }
    return CurrencyPocketInt::DispatchChange(changeDelta);
}

bool CurrencyPocketRegenInt::NeedsCycle() const {
    return !IsFullyRegenerated() && !regenTimer_->IsRunning() && regenDefinition_->Regenerates();
}

void CurrencyPocketRegenInt::StartRegen(DateTime start) {
    RegenStartTime(start);
    // Only the rest of the cycle: 900 s after its start, 900 of 1800 s remain.
    regenTimer_->StartTimer(start + regenDefinition_->RegenInterval() - GetCurrentDateTime());
}

void CurrencyPocketRegenInt::StopRegen() {
    // In this order, so that the expiry finds nothing to grant.
    RegenStartTime(std::nullopt);
    ExpireTimer();
}

void CurrencyPocketRegenInt::ExpireTimer() {
    // The expiry reaches OnTimerStateChange before this returns, which is how ForceRegenerate adds
    // its step.
    if (regenTimer_->IsRunning()) regenTimer_->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
}

void CurrencyPocketRegenInt::RegenStartTime(std::optional<DateTime> time) {
    regenPocketSO_->RegenStartTime(time);
    SetDirty();
}

void CurrencyPocketRegenInt::SetDirty() const {
    if (const auto storage = Saving()) storage->SetDirty(DirtyFlag::OnEndOfFrame);
}

std::optional<DateTime> CurrencyPocketRegenInt::NextRegenTime() const {
    if (!regenTimer_->IsRunning()) return std::nullopt;
    return GetCurrentDateTime() + regenTimer_->GetRemainingTimeSpan();
}

void CurrencyPocketRegenInt::OverrideInitialDeposit(int deposit) {
    const std::int64_t previous = regenPocketSO_->InitialDeposit();
    regenPocketSO_->InitialDeposit(deposit);
    // A previous deposit of 0 counts as not recorded, so the new one is only stored.
    if (previous == 0 || previous == deposit) return;
    Set(std::max(Numbers::SaturateToInt(Value() + (deposit - previous)), 0)).ApplyToDisplayValue();
}

} // namespace Qorv
