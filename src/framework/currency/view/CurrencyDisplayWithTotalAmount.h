#pragma once
// Shows an amount beside the player's balance, "120/50", and has a toggle that is on while the balance covers it. A
// localized text gets the balance as "TOTAL_VALUE".

#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

class AToggleableBehaviour;

enum class CurrencyDisplayTotalAmountOrder { FirstTotal, FirstCurrent };

class CurrencyDisplayWithTotalAmount : public CurrencyDisplay {
public:
    static void Describe(TypeBuilder<CurrencyDisplayWithTotalAmount>& type);

    // The text follows at its next update.
    bool ShowTotalAmount() const { return ShowTotalAmount_; }
    void ShowTotalAmount(bool showsTotal);

    void UpdateText() override { UpdateTextWithTotal(Total()); }
    virtual void UpdateTextWithTotal(const Ref<ICurrencyAmount>& total);
    void UpdateVisual() override;
    void UpdateToggleVisual() { UpdateToggleVisual(Total()); }
    void UpdateToggleVisual(const Ref<ICurrencyAmount>& total);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Ref<ICurrencyAmount> Total() const;
    // Null without the currency service.
    Signal<ACurrencyPocket<>&, const ICurrencyChange&>* TotalSignal() const;
    void OnBalanceChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change);

    bool ShowTotalAmount_ = true;
    CurrencyDisplayTotalAmountOrder TotalAmountOrder_ = CurrencyDisplayTotalAmountOrder::FirstTotal;
    bool UseGlobalDisplayValue_ = true;
    Ref<AToggleableBehaviour> AmountCheckToggle_;
};

} // namespace Qorv
