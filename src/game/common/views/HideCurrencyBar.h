#pragma once
// Stands beside the controller of each window, and sends the currency bar away as the window opens or is uncovered. The
// screen calls it back when it has the focus again, and a balance that changes meanwhile still slides in. A window that
// sells something and has no balance of its own lists the currencies that stay.

#include "framework/currency/CurrencyTypes.h"
#include "framework/view/windows/AWindowBehaviour.h"

namespace Entities {

class HideCurrencyBar : public AWindowAttachedBehaviour {
public:
    static void Describe(TypeBuilder<HideCurrencyBar>& type);

protected:
    void OnWindowStateChanged(WindowState state) override;

private:
    std::vector<CurrencyRef> Except_;
};

} // namespace Entities
