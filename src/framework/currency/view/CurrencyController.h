#pragma once
// Keeps the CurrencyDisplay beside it in step with a pocket, and tells others of each change that it has shown.

#include "framework/currency/view/PocketBoundView.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class CurrencyDisplay;

class ACurrencyController : public PocketBoundView<ParentViewBehaviour> {
public:
    static void Describe(TypeBuilder<ACurrencyController>& type);

    Ref<CurrencyDisplay> GetCurrencyDisplay();
    void UpdateValue() override;

    Event<ACurrencyController&>& OnCurrencyDefinitionChange() { return onDefinitionChange_; }
    // One of the first two, then the third.
    Event<const CurrencyChange<int>&>& OnIntCurrencyChange() { return std::get<0>(onTypedChange_); }
    Event<const CurrencyChange<double>&>& OnDoubleCurrencyChange() { return std::get<1>(onTypedChange_); }
    Event<ACurrencyController&>& OnCurrencyChange() { return onChange_; }

protected:
    void SetCurrencyDefinition(const CurrencyRef& currency) override;

private:
    Ref<ICurrencyAmount> ShownAmount(const ACurrencyPocket<>& pocket) const;
    void Connect(ACurrencyPocket<>& pocket) override;
    void Disconnect(ACurrencyPocket<>& pocket) override;
    template <class T> typename ACurrencyPocket<T>::ChangeSignal& FollowedSignal(ACurrencyPocket<T>& pocket) const;
    template <class T> void OnPocketChange(ACurrencyPocket<T>& pocket, const CurrencyChange<T>& change);

    bool DisplayRealValue_ = false; // The stored value instead of the display value.

    Ref<CurrencyDisplay> display_;
    Event<ACurrencyController&> onDefinitionChange_;
    std::tuple<Event<const CurrencyChange<int>&>, Event<const CurrencyChange<double>&>> onTypedChange_;
    Event<ACurrencyController&> onChange_;
};

class CurrencyController : public WalletBoundView<ACurrencyController> {};
class GlobalCurrencyController : public GlobalWalletBoundView<ACurrencyController> {};

} // namespace Qorv
