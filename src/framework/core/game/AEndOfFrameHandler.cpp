/*
 * Collects callbacks for the end of the frame and keeps the on/off flag in step with whether some
 * are pending, so that an idle collector can be left out of the frame.
 */
#include "framework/core/game/AEndOfFrameHandler.h"

#include "engine/base/Logger.h"

#include <algorithm>

namespace Qorv {

void AEndOfFrameHandler::EndOfFrameCallbackEnabled(bool enabled) {
    if (std::exchange(endOfFrameCallbackEnabled_, enabled) != enabled)
        onEndOfFrameCallbackChange_.Invoke(*this, enabled);
}

void EOFCallbacks::AddOnce(const Action<>& callback) {
    if (Contains(callback)) return;
    nextEOFActions_.push_back(callback);
    EndOfFrameCallbackEnabled(true);
}

bool EOFCallbacks::Remove(const Action<>& callback) {
    const bool wasPending = std::erase(nextEOFActions_, callback) > 0;
    EndOfFrameCallbackEnabled(!nextEOFActions_.empty());
    return wasPending;
}

bool EOFCallbacks::Contains(const Action<>& callback) const {
    return std::ranges::find(nextEOFActions_, callback) != nextEOFActions_.end();
}

void EOFCallbacks::OnEndOfFrame() {
    // AddOnce and Remove touch the other list, so callbacks may use both during the walk. Remove
    // can't recall one of the running batch.
    std::swap(currentEOFActions_, nextEOFActions_);
    for (const Action<>& callback : currentEOFActions_)
        Logger::Guard(callback);
    currentEOFActions_.clear();
    EndOfFrameCallbackEnabled(!nextEOFActions_.empty());
}

} // namespace Qorv
