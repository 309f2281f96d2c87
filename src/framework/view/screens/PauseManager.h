#pragma once
// The simplest pause menu: the back key stops the game's time and shows the canvas on this object, and undoes both.

#include "engine/Engine.h"

namespace Qorv {

class PauseManager : public Component {
public:
    static void Describe(TypeBuilder<PauseManager>& type);

    void Pause();
    void Quit();

protected:
    void OnStart() override;

private:
    void OnFrame() override;
};

} // namespace Qorv
