#pragma once
// Counts down to the next step of a controller's currency, in minutes and seconds; hours are left out. Once nothing is
// growing it stays empty until it is shown again or the currency changes.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Text;
}

namespace Qorv {

class ACurrencyController;

class CurrencyRegenTimeDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<CurrencyRegenTimeDisplay>& type);

    // Writes the time left. False, and an empty text, if there is no next step.
    bool OneSecondTick();

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnCurrencyDefinitionChange(ACurrencyController&) { Restart(); }
    void Restart();
    Routine CountDown();
    void ShowText(const std::string& text) const;

    Ref<ACurrencyController> TargetCurrencyController_;
    Ref<Text> TimeToNextRegenTick_;
    RoutineHandle countdown_;
};

} // namespace Qorv
