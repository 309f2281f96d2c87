#pragma once
// The position translator of the windows' canvas, as a service.

#include "framework/core/services/IService.h"
#include "framework/utils/motion/PositionTranslators.h"

namespace Qorv {

class WindowPositionTranslator : public CanvasPositionTranslator, public virtual IService {
protected:
    void OnCreate() override;
    void OnDestroy() override;
};

} // namespace Qorv
