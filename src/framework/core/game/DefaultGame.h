#pragma once
// The least that a game manager can be, for scenes and tests that need services but not the game itself.

#include "framework/core/game/AGame.h"

namespace Qorv {

class DefaultGame : public AGame {
public:
    bool IsFirstOpenInCurrentVersion() override;
    bool IsFirstOpen() override;

protected:
    bool UseDontDestroyOnLoad() const override { return true; }
};

} // namespace Qorv
