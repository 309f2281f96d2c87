#pragma once
// Clears the screen of windows before an action runs.

#include "framework/links/deep/AppStatePrepareSetup.h"

namespace Qorv {

class CloseAllWindowsPreparer : public AAppStatePreparer {
public:
    static void Describe(TypeBuilder<CloseAllWindowsPreparer>& type);

    Task<bool> TryPrepareState() override;

private:
    bool Immediately_ = false; // Without animations.
    bool WaitForCloseAnimation_ = false;
};

} // namespace Qorv
