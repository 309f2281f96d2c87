#pragma once
// Components that have work to do only on other platforms. Here, assets may name them without effect.

#include "engine/widgets/Button.h"
#include "framework/core/services/AService.h"

namespace Qorv {

class PerformanceTunerManager : public ALoadableServiceManager<PerformanceTunerManager> {
public:
    static void Describe(TypeBuilder<PerformanceTunerManager>& type);

protected:
    Task<> LoadRoutine(Action<float>) override { return {}; }
};

class CrazyGamesLoginButton : public Component {
public:
    static void Describe(TypeBuilder<CrazyGamesLoginButton>& type);

private:
    bool RestartGameOnLogin_ = true;
    Ref<Button> Button_;
};

class APlayGamesPCInputManager : public Component {
protected:
    APlayGamesPCInputManager() = default;
};

class WebGLCopyPaste {};

} // namespace Qorv
