#pragma once
// What the screen manager asks of the service that chooses transitions, before every change away from a screen.

#include "framework/core/services/IService.h"

namespace Qorv {

class AScreenChangeController;
class AScreenTransition;
class ScreenManager;

class ITransitionPreset {
public:
    virtual ~ITransitionPreset() = default;
    virtual bool WaitForUnloadBeforeLoad() const = 0;
    virtual int WaitFramesAfterLoad() const = 0;
    virtual const Ref<AScreenTransition>& Transition() const = 0;
};

class IScreenTransitionManager : public virtual IService {
public:
    // An empty preset if no transition applies. It holds until the next call.
    virtual const ITransitionPreset& PrepareTransition(std::string_view oldScreenID, std::string_view newScreenID) = 0;
};

class IScreenChangeControllerProvider {
public:
    virtual ~IScreenChangeControllerProvider() = default;
    // None leaves the change to the default controller.
    virtual Ref<AScreenChangeController> GetCustomController(ScreenManager& screenManager) = 0;
};

} // namespace Qorv
