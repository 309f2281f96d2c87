#pragma once
// Shows a regenerating currency against its cap, "2/4", and points a timer view at its timer. A localized text gets the
// cap as "TOTAL_VALUE". Any other currency is shown as a plain display does it.

#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

class SimpleTimerView;

class CurrencyDisplayRegen : public CurrencyDisplay {
public:
    static void Describe(TypeBuilder<CurrencyDisplayRegen>& type);

    void SetValueText(const std::string& number) override;

private:
    Ref<SimpleTimerView> TimerView_;
};

} // namespace Qorv
