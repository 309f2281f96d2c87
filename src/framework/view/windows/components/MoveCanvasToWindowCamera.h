#pragma once
// Has the canvas on its object drawn by the windows' camera, and so be part of their blurred backgrounds.

#include "engine/Engine.h"

namespace Qorv {

class MoveCanvasToWindowCamera : public Component {
public:
    static void Describe(TypeBuilder<MoveCanvasToWindowCamera>& type);

protected:
    void OnStart() override;
};

} // namespace Qorv
