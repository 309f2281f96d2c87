#pragma once
// The base of a plain object that switches its own end-of-frame calls on and off, and the one such object that the game
// manager keeps for single callbacks.

#include "framework/core/services/IService.h"

namespace Qorv {

class AEndOfFrameHandler : public Object, public virtual IOnEndOfFrameHandler {
public:
    Event<IOnEndOfFrameHandler&, bool>& OnEndOfFrameCallbackChange() override { return onEndOfFrameCallbackChange_; }
    bool EndOfFrameCallbackEnabled() const override { return endOfFrameCallbackEnabled_; }

protected:
    void EndOfFrameCallbackEnabled(bool enabled);

private:
    Event<IOnEndOfFrameHandler&, bool> onEndOfFrameCallbackChange_;
    bool endOfFrameCallbackEnabled_ = true;
};

// Calls each callback once, however often it was added. What is added meanwhile waits for the next frame's end.
class EOFCallbacks final : public AEndOfFrameHandler {
public:
    void AddOnce(const Action<>& callback);
    bool Remove(const Action<>& callback);
    bool Contains(const Action<>& callback) const;

    void OnEndOfFrame() override;

private:
    std::vector<Action<>> currentEOFActions_;
    std::vector<Action<>> nextEOFActions_;
};

} // namespace Qorv
