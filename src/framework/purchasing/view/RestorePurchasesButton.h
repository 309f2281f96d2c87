#pragma once
// Asks the store to deliver again what the player owns. Without a purchasing service it switches its object off.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Qorv {

class RestorePurchasesButton : public Component {
public:
    static void Describe(TypeBuilder<RestorePurchasesButton>& type);

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    // The service doesn't tell when a restore begins or ends.
    void OnFrame() override { Refresh(); }

private:
    void Refresh();
    void OnClick();

    Ref<Button> button_;
};

} // namespace Qorv
