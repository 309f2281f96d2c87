/*
 * Adds the global balance to the plain display. UpdateText looks up the total and, if there is one
 * to show, writes both numbers and sets the toggle. Between OnShow and OnHide it also follows the
 * currency manager, so a change of balance refreshes text and toggle without a call to SetAmount.
 * UseGlobalDisplayValue_ chooses both the signal and the amount that is read, which keeps them
 * matched.
 */
#include "framework/currency/view/CurrencyDisplayWithTotalAmount.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_ENUM(CurrencyDisplayTotalAmountOrder, FirstTotal, FirstCurrent);
REGISTER_TYPE(CurrencyDisplayWithTotalAmount);
void CurrencyDisplayWithTotalAmount::Describe(TypeBuilder<CurrencyDisplayWithTotalAmount>& type) {
    type.Base<CurrencyDisplay>();
    type.Field("ShowTotalAmount", &CurrencyDisplayWithTotalAmount::ShowTotalAmount_);
    type.Field("TotalAmountOrder", &CurrencyDisplayWithTotalAmount::TotalAmountOrder_);
    type.Field("UseGlobalDisplayValue", &CurrencyDisplayWithTotalAmount::UseGlobalDisplayValue_);
    type.Field("AmountCheckToggle", &CurrencyDisplayWithTotalAmount::AmountCheckToggle_);
}

void CurrencyDisplayWithTotalAmount::OnShow() {
    CurrencyDisplay::OnShow();
    // The balance may have changed while it wasn't listening.
    if (ShowTotalAmount_ && CurrencyDefinition()) UpdateText();
    if (auto* signal = TotalSignal()) signal->AddListener(Bind<&CurrencyDisplayWithTotalAmount::OnBalanceChange>(this));
}

void CurrencyDisplayWithTotalAmount::OnHide() {
    CurrencyDisplay::OnHide();
    // The flag chooses the signal anew here. It must be as it was in OnShow, or the listener would
    // stay on the other signal.
    if (auto* signal = TotalSignal())
        signal->RemoveListener(Bind<&CurrencyDisplayWithTotalAmount::OnBalanceChange>(this));
}

Wallet::ChangeSignal* CurrencyDisplayWithTotalAmount::TotalSignal() const {
    const auto manager = AGame::Service<ICurrencyManager>();
    if (!manager) return nullptr;
    return UseGlobalDisplayValue_ ? &manager->SignalOnCurrencyDisplayValueChange() : &manager->SignalOnCurrencyChange();
}

void CurrencyDisplayWithTotalAmount::OnBalanceChange(ACurrencyPocket<>& pocket, const ICurrencyChange&) {
    // The manager's signal isn't tied to one currency, so changes in the others are dropped here.
    if (pocket.Definition() != CurrencyDefinition()) return;
    UpdateText();
    UpdateVisual();
}

Ref<ICurrencyAmount> CurrencyDisplayWithTotalAmount::Total() const {
    const auto pocket = FindGlobalPocket(CurrencyDefinition());
    if (!pocket) return nullptr;
    return UseGlobalDisplayValue_ ? pocket->DisplayCurrencyAmount() : pocket->CurrencyAmount();
}

void CurrencyDisplayWithTotalAmount::ShowTotalAmount(bool showsTotal) {
    UpdateVisual();
    ShowTotalAmount_ = showsTotal;
}

void CurrencyDisplayWithTotalAmount::UpdateTextWithTotal(const Ref<ICurrencyAmount>& total) {
    // The plain text leaves the toggle alone; UpdateVisual takes care of it.
    if (!total || !ShowTotalAmount_) return CurrencyDisplay::UpdateText();

    const std::string totalText = FormattedPrefix() + FormatValue(*total) + FormattedSuffix();
    const std::string currentText = FormattedPrefix() + FormatValue(*CurrentAmount()) + FormattedSuffix();
    const bool isTotalFirst = TotalAmountOrder_ == CurrencyDisplayTotalAmountOrder::FirstTotal;
    // Both numbers get the affixes: with the suffix "c", a balance of 120 and an amount of 50 give
    // "120c/50c", or "50c/120c" with FirstCurrent.
    if (ValueText_) ValueText_->Content(isTotalFirst ? totalText + "/" + currentText : currentText + "/" + totalText);
    if (LocalizedValueText_) {
        // The localized text gets the numbers apart, so its entry decides their order and
        // TotalAmountOrder_ has no effect on it.
        LocalizedValueText_->SetParameterValue("VALUE", currentText);
        LocalizedValueText_->SetParameterValue("TOTAL_VALUE", totalText);
    }
    UpdateToggleVisual();
}

void CurrencyDisplayWithTotalAmount::UpdateVisual() {
    CurrencyDisplay::UpdateVisual();
    UpdateToggleVisual();
}

void CurrencyDisplayWithTotalAmount::UpdateToggleVisual(const Ref<ICurrencyAmount>& total) {
    // An equal balance is enough: 50 covers a price of 50, and 49 doesn't. Without a total, the
    // toggle keeps its last state.
    if (AmountCheckToggle_ && total) AmountCheckToggle_->State(total->CompareTo(CurrentAmount()) >= 0);
}

} // namespace Qorv
