#pragma once
// A whole-number currency that grows back by itself, in steps, until it reaches its cap. Its three numbers have a base
// value, which is authored, and a value in force, which code may change until the next boot.
//
// Its pockets need the timer service, and can't be made from the saved pocket of a plain currency.

#include "engine/base/DateTime.h"
#include "framework/currency/definitions/CurrencyDefinition.h"

namespace Qorv {

class CurrencyDefinitionRegenInt : public CurrencyDefinitionInt {
public:
    static void Describe(TypeBuilder<CurrencyDefinitionRegenInt>& type);

    int RegenMax() const { return currentRegenMax_; }
    void RegenMax(int units) { currentRegenMax_ = units; }
    int RegenPerDay() const { return currentRegenPerDay_; }
    void RegenPerDay(int units) { currentRegenPerDay_ = units; }
    // The units of one step.
    int RegenIncrement() const { return currentRegenIncrement_; }
    void RegenIncrement(int units) { currentRegenIncrement_ = units; }

    int BaseRegenMax() const { return RegenMax_; }
    void BaseRegenMax(int units) { RegenMax_ = units; }
    int BaseRegenPerDay() const { return RegenPerDay_; }
    void BaseRegenPerDay(int units) { RegenPerDay_ = units; }
    int BaseRegenIncrement() const { return RegenIncrement_; }
    void BaseRegenIncrement(int units) { RegenIncrement_ = units; }
    // Puts the base values into force.
    void ResetBaseValues();

    // From one step to the next; zero with nothing per day.
    double RegenIntervalSeconds() const;
    TimeSpan RegenInterval() const { return TimeSpan::FromSeconds(RegenIntervalSeconds()); }
    bool Regenerates() const { return RegenPerDay() >= 1 && RegenInterval() > TimeSpan::Zero; }
    // Of the player's wallet. Other wallets add a suffix of their own.
    std::string RegenTimerID() const { return "CurrencyRegen_" + UniqueID(); }

    bool CanInitializeFrom(const Ref<ACurrencyPocketSO>& item) const override;
    Ref<ACurrencyPocket<>> InitCurrencyPocket(const Ref<ACurrencyPocketSO>& item,
                                              const Ref<IDirtyFlag>& storage) override;
    Ref<ACurrencyPocket<>> CreateNewCurrencyPocket(const Ref<IDirtyFlag>& storage) override;

protected:
    void PlayModeStarted() override { ResetBaseValues(); }

private:
    int RegenMax_ = 0;
    int RegenPerDay_ = 0;
    int RegenIncrement_ = 1;

    int currentRegenMax_ = RegenMax_;
    int currentRegenPerDay_ = RegenPerDay_;
    int currentRegenIncrement_ = RegenIncrement_;
};

} // namespace Qorv
