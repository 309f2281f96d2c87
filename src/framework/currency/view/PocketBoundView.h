#pragma once
// What all views that follow a pocket have in common. They are connected to it only while they have a pocket and a
// currency, are visible, and update automatically. The two classes below it say where the pocket comes from:
//
//     class ACurrencyController : public PocketBoundView<ParentViewBehaviour>
//     class CurrencyController : public WalletBoundView<ACurrencyController>
//     class GlobalCurrencyController : public GlobalWalletBoundView<ACurrencyController>

#include "framework/currency/global/ICurrencyManager.h"

namespace Qorv {

template <class View> class PocketBoundView : public View {
public:
    const CurrencyRef& CurrencyDefinition() const { return CurrencyDefinition_; }
    void CurrencyDefinition(const CurrencyRef& currency) {
        SetCurrencyDefinition(currency);
        LinkCurrencyPocket(PocketForCurrency());
    }

    const Ref<ACurrencyPocket<>>& CurrencyPocket() const { return pocket_; }
    void LinkCurrencyPocket(Ref<ACurrencyPocket<>> pocket) {
        UnregisterCallbacks();
        pocket_ = std::move(pocket);
        TryRegisterCallbacks();
        if (this->IsVisible()) UpdateValue();
    }

    bool AutoUpdate() const { return AutoUpdate_; }
    void AutoUpdate(bool isOn) {
        AutoUpdate_ = isOn;
        isOn ? TryRegisterCallbacks() : UnregisterCallbacks();
    }

    // Catches up with the pocket.
    virtual void UpdateValue() {}

protected:
    template <class Self> static void DescribeBinding(TypeBuilder<Self>& type) {
        type.template Base<View>();
        type.Field("CurrencyDefinition", &PocketBoundView::CurrencyDefinition_);
        type.Field("AutoUpdate", &PocketBoundView::AutoUpdate_);
    }

    void OnShow() override {
        View::OnShow();
        LinkCurrencyPocket(PocketForCurrency());
    }
    void OnHide() override {
        View::OnHide();
        UnregisterCallbacks();
    }

    virtual void SetCurrencyDefinition(const CurrencyRef& currency) { CurrencyDefinition_ = currency; }
    // Asked at every show and with every new currency.
    virtual Ref<ACurrencyPocket<>> PocketForCurrency() const { return pocket_; }
    virtual void Connect(ACurrencyPocket<>& pocket) = 0;
    virtual void Disconnect(ACurrencyPocket<>& pocket) = 0;

    CurrencyRef CurrencyDefinition_;

private:
    void TryRegisterCallbacks() {
        if (pocket_ && CurrencyDefinition_ && this->IsVisible() && AutoUpdate_) Connect(*pocket_);
    }
    void UnregisterCallbacks() {
        if (pocket_) Disconnect(*pocket_);
    }

    bool AutoUpdate_ = true;
    Ref<ACurrencyPocket<>> pocket_;
};

// Is given a wallet. A new currency alone leaves it with the pocket that it has.
template <class BoundView> class WalletBoundView : public BoundView {
public:
    const Ref<Qorv::Wallet>& Wallet() const { return wallet_; }
    void SetWallet(const Ref<Qorv::Wallet>& wallet) {
        this->LinkCurrencyPocket(wallet ? wallet->GetCurrencyPocket(this->CurrencyDefinition_) : nullptr);
        wallet_ = wallet;
    }
    void SetWalletAndCurrency(const Ref<Qorv::Wallet>& wallet, const CurrencyRef& currency) {
        this->CurrencyDefinition_ = currency;
        SetWallet(wallet);
    }

private:
    Ref<Qorv::Wallet> wallet_;
};

// Finds the player's pocket by itself.
template <class BoundView> class GlobalWalletBoundView : public BoundView {
protected:
    Ref<ACurrencyPocket<>> PocketForCurrency() const override { return FindGlobalPocket(this->CurrencyDefinition_); }
    void OnHide() override {
        BoundView::OnHide();
        this->LinkCurrencyPocket(nullptr);
    }
};

} // namespace Qorv
