#pragma once
// A currency as a tile in a list, such as one kind of blueprint.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Qorv {
class CurrencyDisplay;
}

namespace Entities {

class InventoryCurrencyDisplay : public Component {
public:
    static void Describe(TypeBuilder<InventoryCurrencyDisplay>& type);

    const Ref<Engine::Button>& Button() const { return Button_; }
    const Ref<Qorv::CurrencyDisplay>& CurrencyDisplay() const { return CurrencyDisplay_; }
    Ref<Transform> InfoBubbleTransform() const;

    // It replaces the handler of the tile's last use. Clearing the button instead would also drop its click sound.
    void SetClickHandler(const Action<>& handler);

private:
    Ref<Engine::Button> Button_;
    Ref<Qorv::CurrencyDisplay> CurrencyDisplay_;
    Ref<Transform> InfoBubbleTransform_;
    Action<> clickHandler_;
};

} // namespace Entities
