#pragma once
// The mark of a service, and the capabilities that a service may have. One that has them is entered in the game
// manager's lists when it registers; other objects enter themselves, with AGame::AddUpdateHandler and its like.

#include "engine/Engine.h"

#include <typeindex>

namespace Qorv {

class IService {
public:
    virtual ~IService() = default;
};

class IUpdateHandler {
public:
    virtual ~IUpdateHandler() = default;
    // Once a frame, after the components' own frame hooks.
    virtual void OnUpdate() = 0;
};

class IApplicationPauseHandler {
public:
    virtual ~IApplicationPauseHandler() = default;
    virtual void OnApplicationPause(bool paused) = 0;
};

class IApplicationQuitHandler {
public:
    virtual ~IApplicationQuitHandler() = default;
    // By now no service can be looked up.
    virtual void OnApplicationQuit() = 0;
};

class IServiceRegistrationHandler {
public:
    virtual ~IServiceRegistrationHandler() = default;
    virtual void OnServiceRegistered(const Ref<Object>& service, std::type_index key) = 0;
    virtual void OnServiceUnregistered(const Ref<Object>& service, std::type_index key) = 0;
};

// Called at the end of every frame for as long as it says that it wants to be. AEndOfFrameHandler has the bookkeeping.
class IOnEndOfFrameHandler {
public:
    virtual ~IOnEndOfFrameHandler() = default;
    virtual Event<IOnEndOfFrameHandler&, bool>& OnEndOfFrameCallbackChange() = 0;
    virtual bool EndOfFrameCallbackEnabled() const = 0;
    virtual void OnEndOfFrame() = 0;
};

} // namespace Qorv
