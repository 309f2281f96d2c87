/*
 * Runs a routine that writes the time to the next step once a second while the view is shown. The
 * routine ends by itself when there is no next step; showing the view or changing the controller's
 * currency starts it anew.
 */
#include "framework/currency/regen/CurrencyRegenTimeDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/currency/regen/CurrencyPocketRegenInt.h"
#include "framework/currency/view/CurrencyController.h"

namespace Qorv {

REGISTER_TYPE(CurrencyRegenTimeDisplay);

void CurrencyRegenTimeDisplay::Describe(TypeBuilder<CurrencyRegenTimeDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("TargetCurrencyController", &CurrencyRegenTimeDisplay::TargetCurrencyController_);
    type.Field("TimeToNextRegenTick", &CurrencyRegenTimeDisplay::TimeToNextRegenTick_);
}

void CurrencyRegenTimeDisplay::OnShow() {
    AViewBehaviour::OnShow();
    Restart();
    if (TargetCurrencyController_)
        TargetCurrencyController_->OnCurrencyDefinitionChange().Add(
            Bind<&CurrencyRegenTimeDisplay::OnCurrencyDefinitionChange>(this));
}

void CurrencyRegenTimeDisplay::OnHide() {
    AViewBehaviour::OnHide();
    countdown_.Stop();
    ShowText("");
    // Removes what OnShow added, so a hidden view isn't restarted by a change of currency.
    if (TargetCurrencyController_)
        TargetCurrencyController_->OnCurrencyDefinitionChange().Remove(
            Bind<&CurrencyRegenTimeDisplay::OnCurrencyDefinitionChange>(this));
}

void CurrencyRegenTimeDisplay::Restart() {
    // Stops the old routine first, or two would write to the same text.
    countdown_.Stop();
    countdown_ = StartRoutine(CountDown());
}

Routine CurrencyRegenTimeDisplay::CountDown() {
    while (OneSecondTick())
        co_await Wait::RealSeconds(1);
}

bool CurrencyRegenTimeDisplay::OneSecondTick() {
    const CurrencyRef currency = TargetCurrencyController_ ? TargetCurrencyController_->CurrencyDefinition() : nullptr;
    // Null for a currency of another kind, which then counts as having no next step.
    const auto pocket = FindGlobalPocket(currency).As<CurrencyPocketRegenInt>();
    const auto next = pocket ? pocket->NextRegenTime() : std::nullopt;
    if (!next || !TimeToNextRegenTick_) {
        ShowText("");
        return false;
    }
    const TimeSpan left = *next - CurrencyPocketRegenInt::GetCurrentDateTime();
    // A time already past means the timer hasn't been expired yet. The text is blank, but the
    // routine goes on and picks up the next cycle. With hours left out, 74057 seconds show as
    // 34:17.
    ShowText(left < TimeSpan::Zero ? "" : Format("{0:D2}:{1:D2}", left.Minutes(), left.Seconds()));
    return true;
}

void CurrencyRegenTimeDisplay::ShowText(const std::string& text) const {
    if (TimeToNextRegenTick_) TimeToNextRegenTick_->Content(text);
}

} // namespace Qorv
