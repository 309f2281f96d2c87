#pragma once
// The ways in which a player can come by a video's reward: by watching it, or by paying currencies.

#include "framework/currency/amounts/CurrencyAmount.h"

namespace Qorv {

class CurrencyDisplay;

class ISkipRequestContext {
public:
    virtual ~ISkipRequestContext() = default;
    virtual bool AreRequirementsSatisfied() const = 0;
};

using SkipOption = Ref<ISkipRequestContext>;
using SkipOptions = std::vector<SkipOption>;

class VideoSkipRequestContext : public Object, public virtual ISkipRequestContext {
public:
    explicit VideoSkipRequestContext(std::string locationID) : locationID_(std::move(locationID)) {}

    const std::string& LocationID() const { return locationID_; }
    bool AreRequirementsSatisfied() const override { return true; }

private:
    std::string locationID_;
};

class CurrencySkipRequestContext : public Object, public virtual ISkipRequestContext {
public:
    using Amounts = std::vector<Ref<ICurrencyAmount>>;

    explicit CurrencySkipRequestContext(Amounts prices) : requiredCurrencies_(std::move(prices)) {}
    explicit CurrencySkipRequestContext(const Ref<ICurrencyAmount>& price) : requiredCurrencies_{price} {}

    const Amounts& RequiredCurrencies() const { return requiredCurrencies_; }
    void RequiredCurrencies(Amounts prices) { requiredCurrencies_ = std::move(prices); }

    // False without the currency service.
    bool AreRequirementsSatisfied() const override;
    // Pays all of it or nothing. An empty list cannot be paid, and a negative amount is passed over.
    bool TryConsumeSkipResources();

    // Gives each display the amount at its index, and hides those that are left over.
    void ShowOn(const std::vector<Ref<CurrencyDisplay>>& displays) const;

private:
    Amounts requiredCurrencies_;
};

} // namespace Qorv
