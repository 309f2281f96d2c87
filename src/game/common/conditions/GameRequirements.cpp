/*
 * Answers two yes-or-no questions, whether a currency suffices and whether a switch is on, and
 * tells listeners when the answer may have changed. The currency requirement waits for the
 * ICurrencyManager if there is none yet, then listens to its change signal; both requirements work
 * out their value only when asked.
 */
#include "game/common/conditions/GameRequirements.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"

namespace Entities {

REGISTER_TYPE(HasEnoughCurrencyRequirement);
REGISTER_TYPE(ManualToggleRequirement);

void HasEnoughCurrencyRequirement::Describe(TypeBuilder<HasEnoughCurrencyRequirement>& type) {
    type.Base<ABoolRequirement>();
    type.Field("CurrencyAmount", &HasEnoughCurrencyRequirement::CurrencyAmount_).Saved();
}

void HasEnoughCurrencyRequirement::RegisterListeners() {
    AGame::OnServiceWeak<ICurrencyManager>(Bind<&HasEnoughCurrencyRequirement::Listen>(this));
}

void HasEnoughCurrencyRequirement::Listen(Ref<ICurrencyManager> manager) {
    manager->SignalOnCurrencyChange().AddListener(Bind<&HasEnoughCurrencyRequirement::OnCurrencyChanged>(this));
}

void HasEnoughCurrencyRequirement::UnregisterListeners() {
    using Self = HasEnoughCurrencyRequirement;
    const auto manager = AGame::Service<ICurrencyManager>();
    // With no manager the wait may still be pending. It must be cancelled, or Listen would attach
    // this object after it was told to stop.
    if (!manager) return AGame::CancelOnServiceWeak<ICurrencyManager>(Bind<&Self::Listen>(this));
    manager->SignalOnCurrencyChange().RemoveListener(Bind<&Self::OnCurrencyChanged>(this));
}

void HasEnoughCurrencyRequirement::OnCurrencyChanged(ACurrencyPocket<>& pocket, const ICurrencyChange&) {
    // The signal covers other currencies too, and without an amount there is nothing to compare.
    if (!CurrencyAmount_ || pocket.Definition() != CurrencyAmount_->CurrencyDefinition()) return;
    // For an amount of 100, a change to 100 is told and one to 99 is not.
    if (pocket.CurrencyAmount()->GetValue<int>() >= CurrencyAmount_->Value()) DispatchStateChanged();
}

bool HasEnoughCurrencyRequirement::GetValue() const {
    const auto manager = AGame::Service<ICurrencyManager>();
    // Not met while there is no manager.
    return manager && manager->HasEnoughCurrency(CurrencyAmount_);
}

void ManualToggleRequirement::Describe(TypeBuilder<ManualToggleRequirement>& type) {
    type.Base<ABoolRequirement>();
    // Saved data uses the key "enabledVal", not the field's name.
    type.Field("EnabledValue", &ManualToggleRequirement::EnabledValue_).Saved("enabledVal");
}

void ManualToggleRequirement::EnabledValue(bool enabled) {
    // Set before the dispatch, so that a listener who evaluates at once sees the new value.
    // Setting the same value again is told as well.
    EnabledValue_ = enabled;
    DispatchStateChanged();
}

} // namespace Entities
