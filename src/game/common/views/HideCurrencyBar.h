#pragma once
// Stands beside the controller of a window that reaches up to the currency bar, and sends the bar away as the window
// opens. The screen calls it back when it has the focus again, and a balance that changes meanwhile still slides in.

#include "framework/view/windows/AWindowBehaviour.h"

namespace Entities {

class HideCurrencyBar : public AWindowAttachedBehaviour {
public:
    static void Describe(TypeBuilder<HideCurrencyBar>& type);

protected:
    void OnWindowStateChanged(WindowState state) override;
};

} // namespace Entities
