#pragma once
// Makes the button on its object open the store's page, where the player can rate the game at any time.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Qorv {

class ManualRateAppButton : public Component {
public:
    static void Describe(TypeBuilder<ManualRateAppButton>& type);

    const Ref<Engine::Button>& Button();

protected:
    void OnCreate() override;

private:
    void OpenStore();

    Ref<Engine::Button> button_;
};

} // namespace Qorv
