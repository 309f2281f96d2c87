#pragma once
// What is saved of a regenerating pocket besides its balance. Its timer is saved by the timer service.

#include "engine/base/DateTime.h"
#include "framework/currency/pockets/CurrencyPocketSO.h"

namespace Qorv {

class CurrencyPocketRegenIntSO : public CurrencyPocketIntSO {
public:
    static void Describe(TypeBuilder<CurrencyPocketRegenIntSO>& type);

    CurrencyPocketRegenIntSO() = default;
    CurrencyPocketRegenIntSO(std::string currencyID, SInt value, SInt initialDeposit)
        : CurrencyPocketIntSO(std::move(currencyID), value), initialDeposit_(initialDeposit) {}

    // The amount that the player started with.
    int InitialDeposit() const { return initialDeposit_; }
    void InitialDeposit(int deposit) { initialDeposit_.Value(deposit); }
    int ProtectedInitialDeposit() const { return initialDeposit_.ProtectedValue(); }
    void ProtectedInitialDeposit(int word) { initialDeposit_.ProtectedValue(word); }

    // When the current cycle began, by the local clock.
    const std::optional<DateTime>& RegenStartTime() const { return regenStartTime_; }
    void RegenStartTime(std::optional<DateTime> time) { regenStartTime_ = time; }

private:
    SInt initialDeposit_;
    std::optional<DateTime> regenStartTime_;
};

} // namespace Qorv
