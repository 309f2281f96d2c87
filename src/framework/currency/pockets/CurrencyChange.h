#pragma once
// A change of a balance, and its way to the screen. Changing a stored value gives a change entry, which is either
// applied to the display value at once or animated: then the pocket's handlers may take it over. Exactly one party
// must move the display value for each change, since an entry doesn't remember that it was applied.

#include "framework/currency/amounts/CurrencyAmount.h"

namespace Qorv {

class ICurrencyChange {
public:
    virtual ~ICurrencyChange() = default;
    // The signed difference.
    virtual Ref<ICurrencyAmount> GetAsCurrencyAmount(const CurrencyRef& currency) const = 0;
    virtual int GetCompareToZero() const = 0;
};

template <class T> class CurrencyChange : public virtual ICurrencyChange {
public:
    CurrencyChange(T changeDelta = 0, T currentValue = 0) : ChangeDelta(changeDelta), CurrentValue(currentValue) {}

    Ref<CurrencyAmount<T>> GetAsCurrencyAmountTyped(const Ref<ACurrencyDefinition<T>>& currency) const {
        return CurrencyAmount<T>::CreateNew(currency, ChangeDelta);
    }
    Ref<ICurrencyAmount> GetAsCurrencyAmount(const CurrencyRef& currency) const override {
        return GetAsCurrencyAmountTyped(currency.As<ACurrencyDefinition<T>>());
    }
    int GetCompareToZero() const override { return Operator::CompareTo<T>(ChangeDelta, 0); }

    T ChangeDelta;
    T CurrentValue; // After the change.
};

template <class T> struct CurrencyAnimatedChange {
    CurrencyChange<T> Change;
    std::optional<Vector3> FromPosition;
    float Delay = 0;
};

template <class T> class ICurrencyAnimatedChangeHandler {
public:
    virtual ~ICurrencyAnimatedChangeHandler() = default;
    // True if it will move the pocket's display value itself.
    virtual bool TryHandleCurrencyAnimatedChange(ACurrencyPocket<T>& pocket,
                                                 const CurrencyAnimatedChange<T>& change) = 0;
};

// The handlers of a pocket or a wallet, which it doesn't keep alive.
template <class T> class CurrencyAnimatedChangeHandlers {
public:
    using Handler = Ref<ICurrencyAnimatedChangeHandler<T>>;

    bool Contains(const Handler& handler) const { return std::ranges::count(handlers_, WeakRef(handler)) > 0; }
    void Add(const Handler& handler);
    void Remove(const Handler& handler);
    void Clear() { handlers_.clear(); }
    // All are asked, also after one has taken the change.
    bool Offer(ACurrencyPocket<T>& pocket, const CurrencyAnimatedChange<T>& change) const;

private:
    std::vector<WeakRef<ICurrencyAnimatedChangeHandler<T>>> handlers_;
};

// A handler that only passes changes on, to handlers of its own.
class CurrencyAnimatedChangeRelay : public virtual ICurrencyAnimatedChangeHandler<int>,
                                    public virtual ICurrencyAnimatedChangeHandler<double> {
public:
    template <class T>
    void RegisterCurrencyAnimatedChangeHandler(const Ref<ICurrencyAnimatedChangeHandler<T>>& handler) {
        Handlers<T>().Add(handler);
    }
    template <class T>
    void UnregisterCurrencyAnimatedChangeHandler(const Ref<ICurrencyAnimatedChangeHandler<T>>& handler) {
        Handlers<T>().Remove(handler);
    }
    bool TryHandleCurrencyAnimatedChange(ACurrencyPocket<int>& pocket,
                                         const CurrencyAnimatedChange<int>& change) override {
        return Handlers<int>().Offer(pocket, change);
    }
    bool TryHandleCurrencyAnimatedChange(ACurrencyPocket<double>& pocket,
                                         const CurrencyAnimatedChange<double>& change) override {
        return Handlers<double>().Offer(pocket, change);
    }

protected:
    void ForgetHandlers() { handlers_ = {}; }

private:
    template <class T> CurrencyAnimatedChangeHandlers<T>& Handlers() {
        return std::get<CurrencyAnimatedChangeHandlers<T>>(handlers_);
    }

    std::tuple<CurrencyAnimatedChangeHandlers<int>, CurrencyAnimatedChangeHandlers<double>> handlers_;
};

// A display update that is still to come.
class IUpdateCurrencyDisplayValue {
public:
    virtual ~IUpdateCurrencyDisplayValue() = default;

    virtual Ref<ACurrencyPocket<>> CurrencyPocket() const = 0;
    // An update that isn't valid does nothing.
    virtual bool IsValid() const = 0;
    virtual void ApplyToDisplayValue() const = 0;
    // Applies it at once if no handler takes it.
    virtual void Animate(std::optional<Vector3> fromPosition = {}, float delay = 0) const = 0;
    void Animate(const Ref<Component>& from, float delay = 0) const;
    void Animate(const Ref<SceneObject>& from, float delay = 0) const;
};

// A plain value. Box gives a shared copy for those who don't know the number type.
template <class T> class CurrencyPocketChangeEntry : public Object, public virtual IUpdateCurrencyDisplayValue {
public:
    static CurrencyPocketChangeEntry GetInvalid() { return {{}, nullptr}; }
    CurrencyPocketChangeEntry(Qorv::CurrencyChange<T> change, Ref<ACurrencyPocket<T>> pocket)
        : change_(change), pocket_(std::move(pocket)) {}

    Ref<IUpdateCurrencyDisplayValue> Box() const { return New<CurrencyPocketChangeEntry>(*this); }
    const Qorv::CurrencyChange<T>& CurrencyChange() const { return change_; }
    const Ref<ACurrencyPocket<T>>& TypedPocket() const { return pocket_; }

    Ref<ACurrencyPocket<>> CurrencyPocket() const override;
    bool IsValid() const override { return static_cast<bool>(pocket_); }
    void ApplyToDisplayValue() const override;
    using IUpdateCurrencyDisplayValue::Animate;
    void Animate(std::optional<Vector3> fromPosition = {}, float delay = 0) const override;

private:
    Qorv::CurrencyChange<T> change_;
    Ref<ACurrencyPocket<T>> pocket_;
};

} // namespace Qorv
