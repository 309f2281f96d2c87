#pragma once
// The service that brings messages from the game's servers to the phone, also while the game isn't running.

#include "engine/base/OrderedMap.h"
#include "framework/core/services/IService.h"

#include <optional>

namespace Qorv {

struct PushMessage {
    bool isOpened = false; // The player has come to the game by tapping it.
    OrderedMap<std::string, std::string> data;
};

class IPushMessaging : public virtual IService {
public:
    // On the main thread: what the service reports on another one goes through AGame::CallOnMainThread. An event may
    // come without a message.
    virtual Event<const std::optional<PushMessage>&>& MessageReceived() = 0;
    virtual Event<const std::string&>& TokenReceived() = 0;

    virtual Task<> RequestPermission() = 0;
    virtual Task<std::string> GetToken() = 0;
};

} // namespace Qorv
