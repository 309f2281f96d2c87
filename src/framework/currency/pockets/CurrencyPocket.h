#pragma once
// The balance of one currency in one wallet, as two numbers with a signal each. The stored value is the truth and is
// saved. The display value is what the screens show; it follows only when the entry of a change is applied or animated.
// A pocket never raises a dirty flag: change it through its wallet.

#include "framework/currency/pockets/CurrencyChange.h"
#include "framework/currency/pockets/CurrencyPocketSO.h"
#include "framework/persistence/storage/DirtyFlag.h"

namespace Qorv {

template <> class ACurrencyPocket<void> : public Object {
public:
    const CurrencyRef& Definition() const { return definition_; }
    // None in a wallet that isn't saved.
    Ref<IDirtyFlag> Saving() const { return storage_.Lock(); }
    virtual Ref<ACurrencyPocketSO> PocketSO() const = 0;

    // A new amount at every call.
    virtual Ref<ICurrencyAmount> CurrencyAmount() const = 0;
    virtual Ref<ICurrencyAmount> DisplayCurrencyAmount() const = 0;

    virtual Ref<IUpdateCurrencyDisplayValue> SetToZero() = 0;
    enum class Notify { No, Yes };
    virtual void SyncDisplayValue(Notify notify) = 0;
    // Called by its wallet when it has been made. The suffix tells its timers from those of other wallets.
    virtual void Start(const std::string& timerSuffix) {}
    virtual void Dispose();

    // Hands it to a lambda as the ACurrencyPocket<T> that it is.
    template <class Visitor> std::invoke_result_t<Visitor, ACurrencyPocket<int>&> Visit(Visitor visitor);

protected:
    ACurrencyPocket(CurrencyRef definition, const Ref<IDirtyFlag>& storage)
        : definition_(std::move(definition)), storage_(storage) {}

private:
    CurrencyRef definition_;
    WeakRef<IDirtyFlag> storage_;
};

template <class T> class ACurrencyPocket : public ACurrencyPocket<> {
public:
    using Entry = CurrencyPocketChangeEntry<T>;
    using ChangeSignal = Signal<ACurrencyPocket&, const CurrencyChange<T>&>;
    using Handler = Ref<ICurrencyAnimatedChangeHandler<T>>;

    // The display value starts at 0.
    ACurrencyPocket(CurrencyRef definition, Ref<CurrencyPocketSO<T>> item, const Ref<IDirtyFlag>& storage);

    Ref<ACurrencyPocketSO> PocketSO() const override { return item_; }
    // "coins:12"
    std::string ToString() const override;

    T Value() const { return item_->Value(); }
    Ref<ICurrencyAmount> CurrencyAmount() const override { return CurrencyAmountCast(); }
    Ref<Qorv::CurrencyAmount<T>> CurrencyAmountCast() const;
    // Stops at the largest T. There is no lower limit.
    Entry Add(T value) { return Set(item_->SaturatedSum(value)); }
    Entry Subtract(T value) { return Set(Value() - value); }
    Entry Set(T value);
    Ref<IUpdateCurrencyDisplayValue> SetToZero() override { return Set(0).Box(); }
    // An entry for a change that was not made.
    Entry GetFakeChangeEntry(T changeDelta, T newValue) { return {{changeDelta, newValue}, this}; }
    ChangeSignal& SignalOnCurrencyChange() { return onChange_; }

    T DisplayValue() const { return displayValue_; }
    Ref<ICurrencyAmount> DisplayCurrencyAmount() const override { return DisplayCurrencyCast(); }
    Ref<Qorv::CurrencyAmount<T>> DisplayCurrencyCast() const;
    // Signals also when the value stays the same.
    virtual void SetDisplayValue(T value);
    T AddDisplayValue(T value);
    T SubtractDisplayValue(T value) { return AddDisplayValue(-value); }
    T ApplyChangeToDisplayValue(const CurrencyChange<T>& change) { return AddDisplayValue(change.ChangeDelta); }
    // Without a signal.
    T SubtractDisplayValueWithoutAnimation(T value) { return displayValue_ -= value; }
    void SyncDisplayValue(Notify notify) override;
    ChangeSignal& SignalOnCurrencyDisplayValueChange() { return onDisplayValueChange_; }

    void RegisterCurrencyAnimatedChangeHandler(const Handler& handler);
    void UnregisterCurrencyAnimatedChangeHandler(const Handler& handler) { handlers_.Remove(handler); }
    bool TryPerformCurrencyAnimatedChange(const CurrencyAnimatedChange<T>& change) {
        return handlers_.Offer(*this, change);
    }

    void Dispose() override;

protected:
    virtual Entry DispatchChange(T changeDelta);

private:
    Ref<CurrencyPocketSO<T>> item_;
    T displayValue_ = 0;
    ChangeSignal onChange_;
    ChangeSignal onDisplayValueChange_;
    CurrencyAnimatedChangeHandlers<T> handlers_;
};

using CurrencyPocketInt = ACurrencyPocket<int>;
using CurrencyPocketDouble = ACurrencyPocket<double>;

template <class Visitor> std::invoke_result_t<Visitor, CurrencyPocketInt&> ACurrencyPocket<>::Visit(Visitor visitor) {
    if (auto* real = dynamic_cast<CurrencyPocketDouble*>(this)) return visitor(*real);
    return visitor(dynamic_cast<CurrencyPocketInt&>(*this));
}

} // namespace Qorv
