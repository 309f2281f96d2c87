#pragma once
// The saved side of a wallet: the items of its pockets, at most one for each currency.

#include "framework/currency/CurrencyTypes.h"

namespace Qorv {

using CurrencyPocketSOList = std::vector<Ref<ACurrencyPocketSO>>;

class IWalletData {
public:
    virtual ~IWalletData() = default;
    // None if it has no such item.
    virtual Ref<ACurrencyPocketSO> FindCurrencyPocketSO(std::string_view currencyID) const = 0;
    // Throws an InvalidDataException if the currency has one already.
    virtual void AddCurrencyPocketSO(const Ref<ACurrencyPocketSO>& item) = 0;
};

class BaseWalletData : public Object, public virtual IWalletData {
public:
    static void Describe(TypeBuilder<BaseWalletData>& type);

    const std::optional<CurrencyPocketSOList>& CurrencyPocketSOs() const { return items_; }
    Ref<ACurrencyPocketSO> FindCurrencyPocketSO(std::string_view currencyID) const override;
    void AddCurrencyPocketSO(const Ref<ACurrencyPocketSO>& item) override;
    // Each item gives its balance to the one of its currency, or is added.
    void OverrideCurrencyPockets(const CurrencyPocketSOList& source);
    // Renames the old ID's item, or adds it to the new ID's. False if nothing changed.
    bool MoveBalance(std::string_view oldID, const std::string& newID);
    virtual void WriteDefaults() { items_.reset(); }

private:
    std::optional<CurrencyPocketSOList> items_;
};

} // namespace Qorv
