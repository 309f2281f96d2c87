#pragma once
// Requirements of the game that don't depend on the campaign; those that do are in ProgressGates.h.

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/data/logic/ARequirement.h"

namespace Qorv {
class ICurrencyManager;
}

namespace Entities {

// The player holds at least the amount. It tells of changes that leave enough, but not of a drop below the amount.
class HasEnoughCurrencyRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<HasEnoughCurrencyRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;

protected:
    bool GetValue() const override;

private:
    void Listen(Ref<ICurrencyManager> manager);
    void OnCurrencyChanged(ACurrencyPocket<>& pocket, const ICurrencyChange& change);

    Ref<CurrencyAmountInt> CurrencyAmount_;
};

// A switch for code, an author or remote data to set.
class ManualToggleRequirement : public ABoolRequirement {
public:
    static void Describe(TypeBuilder<ManualToggleRequirement>& type);

    bool EnabledValue() const { return EnabledValue_; }
    void EnabledValue(bool enabled);
    void RegisterListeners() override {}
    void UnregisterListeners() override {}

protected:
    bool GetValue() const override { return EnabledValue_; }

private:
    bool EnabledValue_ = false;
};

} // namespace Entities
