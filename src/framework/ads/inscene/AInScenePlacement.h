#pragma once
// A surface in a scene that the in-scene network paints. The network reads the key when the component starts.

#include "engine/Engine.h"

namespace Engine {
class Camera;
}

namespace Qorv {

class AInScenePlacement : public Component {
public:
    // The numbers are the network's own.
    struct DisplayOptions {
        std::uint8_t BorderType = 0;
        std::uint8_t BorderCycleMode = 0;
        std::uint8_t ClickResponseType = 0;
        std::uint8_t ClickMechanic = 0;
        std::uint8_t ClickHandler = 0;
        bool UsesMagnifier = false;
    };

    static void Describe(TypeBuilder<AInScenePlacement>& type);

    virtual Ref<Camera> CurrentCamera() const = 0;
    // Paints the surface anew, by what is set below.
    virtual void SetUp() = 0;

    std::string PlacementKey;
    DisplayOptions Options;
    bool IsClickable = false;
    std::string LinkURL;
};

} // namespace Qorv
