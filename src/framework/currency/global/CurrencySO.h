#pragma once
// What the currency manager's file holds.

#include "framework/currency/wallets/WalletData.h"
#include "framework/persistence/storage/ASaveObject.h"

namespace Qorv {

class CurrencySO : public AJsonNetSaveObjectDirty {
public:
    struct CustomWallet {
        static void Describe(TypeBuilder<CustomWallet>& type);

        std::string WalletID;
        Ref<BaseWalletData> WalletData;
        Ref<Qorv::Wallet> Wallet; // Made at its first use.
    };

    static void Describe(TypeBuilder<CurrencySO>& type);

    void WriteDefaults() override;
    void OnLoaded() override;

    Ref<BaseWalletData> GlobalWalletData;
    std::optional<std::vector<CustomWallet>> CustomWallets;
};

} // namespace Qorv
