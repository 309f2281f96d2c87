/*
 * Ties the currency data to its names in the file and sees to it that the global wallet data
 * exists, in a new file as well as after a load.
 */
#include "framework/currency/global/CurrencySO.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void CurrencySO::CustomWallet::Describe(TypeBuilder<CustomWallet>& type) {
    type.Saved("WID", &CustomWallet::WalletID);
    type.Saved("WData", &CustomWallet::WalletData);
}

REGISTER_TYPE(CurrencySO);
void CurrencySO::Describe(TypeBuilder<CurrencySO>& type) {
    type.Base<AJsonNetSaveObjectDirty>();
    type.Saved("GlobalW", &CurrencySO::GlobalWalletData);
    type.Saved("CustomWs", &CurrencySO::CustomWallets).Replace();
}

void CurrencySO::WriteDefaults() {
    if (!GlobalWalletData) GlobalWalletData = New<BaseWalletData>();
    GlobalWalletData->WriteDefaults();
    CustomWallets.reset();
}

void CurrencySO::OnLoaded() {
    // A file without GlobalW would otherwise leave a null pointer for the manager's global wallet.
    if (!GlobalWalletData) GlobalWalletData = New<BaseWalletData>();
}

} // namespace Qorv
