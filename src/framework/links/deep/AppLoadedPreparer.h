#pragma once
// Holds an action back until the game has loaded. It comes first in every setup, so that no link can close or cover
// what start-up has stopped at.

#include "framework/links/deep/AppStatePrepareSetup.h"

namespace Qorv {

class AppLoadedPreparer : public AAppStatePreparer {
public:
    static void Describe(TypeBuilder<AppLoadedPreparer>& type);

    Task<bool> TryPrepareState() override;

private:
    bool RequireLoading_ = false; // Only links that arrive during loading get through.
};

} // namespace Qorv
