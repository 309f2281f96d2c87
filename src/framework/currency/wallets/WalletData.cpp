/*
 * Looks up, adds, merges and renames saved currency items in one optional list, which doesn't
 * exist until the first item is added. Both ways of adding go through the same look-up by ID,
 * which keeps the currencies unique.
 */
#include "framework/currency/wallets/WalletData.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/pockets/CurrencyPocketSO.h"

namespace Qorv {

REGISTER_TYPE(BaseWalletData);
void BaseWalletData::Describe(TypeBuilder<BaseWalletData>& type) {
    type.Implements<IWalletData>();
    type.Saved("CItms", &BaseWalletData::items_).Replace().AlwaysTyped().OmitNullItems();
}

Ref<ACurrencyPocketSO> BaseWalletData::FindCurrencyPocketSO(std::string_view currencyID) const {
    if (!items_) return nullptr;
    for (const Ref<ACurrencyPocketSO>& item : *items_)
        if (item && item->CurrencyID() == currencyID) return item;
    return nullptr;
}

void BaseWalletData::AddCurrencyPocketSO(const Ref<ACurrencyPocketSO>& item) {
    // The item must not be null, and the check comes before the list is touched, so a refused
    // duplicate changes nothing.
    if (FindCurrencyPocketSO(item->CurrencyID()))
        throw InvalidDataException(
            Format("[WalletSO] already contains definition for currency '{0}'", item->CurrencyID()));
    if (!items_) items_.emplace();
    items_->push_back(item);
}

void BaseWalletData::OverrideCurrencyPockets(const CurrencyPocketSOList& source) {
    for (const Ref<ACurrencyPocketSO>& item : source) {
        if (const auto own = FindCurrencyPocketSO(item->CurrencyID()))
            own->OverrideWith(item);
        else
            AddCurrencyPocketSO(item);
    }
}

bool BaseWalletData::MoveBalance(std::string_view oldID, const std::string& newID) {
    const auto oldItem = FindCurrencyPocketSO(oldID);
    const auto newItem = FindCurrencyPocketSO(newID);
    // Equal items mean that both IDs are the same; going on would add the balance to itself and
    // then erase it.
    if (!oldItem || oldItem == newItem) return false;
    if (!newItem) {
        oldItem->CurrencyID(newID);
        return true;
    }
    // The old item is erased only after its balance was taken over, so a refused TryAdd loses
    // nothing.
    return newItem->TryAdd(oldItem) && std::erase(*items_, oldItem) > 0;
}

} // namespace Qorv
