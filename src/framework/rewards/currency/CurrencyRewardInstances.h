#pragma once
// The commonest reward: an amount of one currency.

#include "framework/currency/pockets/CurrencyChange.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

class ICurrencyRewardInstance : public virtual IRewardInstance {
public:
    // A new amount at each call: only the setter changes the reward, and it refuses the other number type.
    virtual Ref<ICurrencyAmount> CurrencyAmount() const = 0;
    virtual void CurrencyAmount(const Ref<ICurrencyAmount>& amount) = 0;
    virtual const CurrencyRef& CurrencyDefinition() const = 0;
    // What a silent claim has left to show. The claim's result holds it too: play only one of the two.
    virtual const Ref<IUpdateCurrencyDisplayValue>& UpdateCurrencyDisplayValue() const = 0;
    virtual void UpdateCurrencyDisplayValue(Ref<IUpdateCurrencyDisplayValue> update) = 0;
};

class ACurrencyRewardInstance : public ARewardInstance,
                                public virtual ICurrencyRewardInstance,
                                public virtual IRewardComparable {
public:
    static void Describe(TypeBuilder<ACurrencyRewardInstance>& type);

    const CurrencyRef& CurrencyDefinition() const override { return CurrencyDefinition_; }
    const Ref<IUpdateCurrencyDisplayValue>& UpdateCurrencyDisplayValue() const override { return update_; }
    void UpdateCurrencyDisplayValue(Ref<IUpdateCurrencyDisplayValue> update) override { update_ = std::move(update); }
    bool RewardEquals(const Ref<IRewardComparable>& other) const override;

protected:
    explicit ACurrencyRewardInstance(CurrencyRef currency) : CurrencyDefinition_(std::move(currency)) {}

    CurrencyRef CurrencyDefinition_;

private:
    Ref<IUpdateCurrencyDisplayValue> update_;
};

template <class T> class CurrencyRewardInstance : public ACurrencyRewardInstance {
public:
    static void Describe(TypeBuilder<CurrencyRewardInstance>& type);

    CurrencyRewardInstance() : CurrencyRewardInstance(CurrencyRef(), 0) {}
    CurrencyRewardInstance(CurrencyRef currency, T value)
        : ACurrencyRewardInstance(std::move(currency)), Value_(value) {}
    explicit CurrencyRewardInstance(const Qorv::CurrencyAmount<T>& amount)
        : CurrencyRewardInstance(amount.CurrencyDefinition(), amount.Value()) {}
    // Has no currency if the ID is that of one with the other number type.
    CurrencyRewardInstance(std::string_view saveID, T value)
        : CurrencyRewardInstance(Qorv::CurrencyAmount<T>(saveID, value)) {}

    T Value() const { return Value_; }
    Ref<ICurrencyAmount> CurrencyAmount() const override;
    void CurrencyAmount(const Ref<ICurrencyAmount>& amount) override;
    void PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const override;

private:
    T Value_;
};

class CurrencyIntRewardInstance : public CurrencyRewardInstance<int> {
public:
    using CurrencyRewardInstance::CurrencyRewardInstance;
    Ref<IRewardInstance> GetCopy(CopyDepth) const override { return New<CurrencyIntRewardInstance>(*this); }
};

class CurrencyDoubleRewardInstance : public CurrencyRewardInstance<double> {
public:
    using CurrencyRewardInstance::CurrencyRewardInstance;
    Ref<IRewardInstance> GetCopy(CopyDepth) const override { return New<CurrencyDoubleRewardInstance>(*this); }
};

} // namespace Qorv
