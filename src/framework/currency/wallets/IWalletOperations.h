#pragma once
// Everything that can be done with balances, for a Wallet and for the currency manager alike.
//
// A plain operation moves the stored value and then the display value. A silent one moves only the stored value, and
// its caller applies or animates the result. None of them looks whether the balance covers a spending. Each takes a
// currency and a number of that currency's type, an amount, or a list of amounts. Where the pocket is missing, an error
// is logged, and the result is false or an entry that isn't valid.

#include "framework/currency/pockets/CurrencyPocket.h"

namespace Qorv {

class IWalletOperations {
public:
    // Left out, it is Manual for a wallet and OnEndOfFrame for the currency manager.
    using Flag = std::optional<DirtyFlag>;
    using Amount = Ref<ICurrencyAmount>;
    using Update = Ref<IUpdateCurrencyDisplayValue>;
    template <class T> using Entry = CurrencyPocketChangeEntry<T>;
    template <class T> using List = std::vector<Ref<T>>;

    virtual ~IWalletOperations() = default;

    // With a number type, only a pocket of that type.
    template <class T = void> Ref<ACurrencyPocket<T>> GetCurrencyPocket(const CurrencyRef& currency) {
        return FindPocket(currency).As<ACurrencyPocket<T>>();
    }
    template <class T> bool TryGetCurrencyPocket(const CurrencyRef& currency, Ref<ACurrencyPocket<T>>& pocket) {
        return static_cast<bool>(pocket = GetCurrencyPocket<T>(currency));
    }
    bool CanHoldCurrency(const CurrencyRef& currency) { return static_cast<bool>(FindPocket(currency)); }

    template <CurrencyNumber T> bool HasEnoughCurrency(const CurrencyRef& currency, T minimum) {
        const auto pocket = GetCurrencyPocket<T>(currency);
        return pocket && Operator::CompareTo(pocket->Value(), minimum) >= 0;
    }
    // No amount, or a free one, can always be paid.
    bool HasEnoughCurrency(const Amount& amount);
    // Each is tested alone.
    template <class A> bool HasEnoughCurrency(const List<A>& amounts) {
        return std::ranges::all_of(amounts, [&](const Amount& amount) { return HasEnoughCurrency(amount); });
    }

    template <CurrencyNumber T> bool HasEnoughCurrencyDisplayValue(const CurrencyRef& currency, T minimum) {
        const auto pocket = GetCurrencyPocket<T>(currency);
        return pocket && Operator::CompareTo(pocket->DisplayValue(), minimum) >= 0;
    }
    bool HasEnoughCurrencyDisplayValue(const Amount& amount);
    template <class A> bool HasEnoughCurrencyDisplayValue(const List<A>& amounts) {
        return std::ranges::all_of(amounts,
                                   [&](const Amount& amount) { return HasEnoughCurrencyDisplayValue(amount); });
    }

    template <CurrencyNumber T> Entry<T> AddCurrencySilent(const CurrencyRef& currency, T value, Flag flag = {}) {
        return Change(&ACurrencyPocket<T>::Add, currency, value, flag);
    }
    Update AddCurrencySilent(const Amount& amount, Flag flag = {});
    template <class A> std::vector<Update> AddCurrencySilent(const List<A>& amounts, Flag flag = {}) {
        std::vector<Update> updates;
        for (const Amount amount : amounts)
            updates.push_back(AddCurrencySilent(amount, flag));
        return updates;
    }
    template <CurrencyNumber T> bool AddCurrency(const CurrencyRef& currency, T value, Flag flag = {}) {
        return Show(AddCurrencySilent(currency, value, flag));
    }
    void AddCurrency(const Amount& amount, Flag flag = {});
    template <class A> void AddCurrency(const List<A>& amounts, Flag flag = {}) {
        for (const Amount amount : amounts)
            AddCurrency(amount, flag);
    }

    template <CurrencyNumber T> Entry<T> SpendCurrencySilent(const CurrencyRef& currency, T value, Flag flag = {}) {
        return Change(&ACurrencyPocket<T>::Subtract, currency, value, flag);
    }
    Update SpendCurrencySilent(const Amount& amount, Flag flag = {});
    template <CurrencyNumber T> bool SpendCurrency(const CurrencyRef& currency, T value, Flag flag = {}) {
        return Show(SpendCurrencySilent(currency, value, flag));
    }
    // Does nothing at all for a free amount.
    void SpendCurrency(const Amount& amount, Flag flag = {});
    template <class A> void SpendCurrency(const List<A>& amounts, Flag flag = {}) {
        for (const Amount amount : amounts)
            SpendCurrency(amount, flag);
    }

    template <CurrencyNumber T> Entry<T> SetCurrencySilent(const CurrencyRef& currency, T value, Flag flag = {}) {
        return Change(&ACurrencyPocket<T>::Set, currency, value, flag);
    }
    Update SetCurrencySilent(const Amount& amount, Flag flag = {});
    template <CurrencyNumber T> bool SetCurrency(const CurrencyRef& currency, T value, Flag flag = {}) {
        return Show(SetCurrencySilent(currency, value, flag));
    }
    bool SetCurrency(const Amount& amount, Flag flag = {}) { return Show(*SetCurrencySilent(amount, flag)); }
    template <class A> void SetCurrency(const List<A>& amounts, Flag flag = {}) {
        for (const Amount amount : amounts)
            SetCurrency(amount, flag);
    }

    // These leave the stored value alone.
    template <CurrencyNumber T> void AddToCurrencyDisplayValue(const CurrencyRef& currency, T value) {
        if (const auto pocket = RequirePocket<T>(currency)) pocket->AddDisplayValue(value);
    }
    template <CurrencyNumber T> void SubtractFromCurrencyDisplayValue(const CurrencyRef& currency, T value) {
        if (const auto pocket = RequirePocket<T>(currency)) pocket->SubtractDisplayValue(value);
    }
    template <CurrencyNumber T>
    void SubtractFromCurrencyDisplayValueWithoutAnimation(const CurrencyRef& currency, T value) {
        if (const auto pocket = RequirePocket<T>(currency)) pocket->SubtractDisplayValueWithoutAnimation(value);
    }
    template <CurrencyNumber T> void SetCurrencyDisplayValue(const CurrencyRef& currency, T value) {
        if (const auto pocket = RequirePocket<T>(currency)) pocket->SetDisplayValue(value);
    }

protected:
    virtual Ref<ACurrencyPocket<>> FindPocket(const CurrencyRef& currency) = 0;
    virtual DirtyFlag DefaultDirtyFlag() const = 0;

    template <class T> Ref<ACurrencyPocket<T>> RequirePocket(const CurrencyRef& currency) {
        const auto pocket = GetCurrencyPocket<T>(currency);
        if (!pocket) LogNotAvailable(currency);
        return pocket;
    }

private:
    template <class T>
    Entry<T> Change(Entry<T> (ACurrencyPocket<T>::*operation)(T), const CurrencyRef& currency, T value, Flag flag);
    static bool Show(const IUpdateCurrencyDisplayValue& update);
    static void LogNotAvailable(const CurrencyRef& currency);
};

} // namespace Qorv
