#pragma once
// Whoever can answer the back key. The screen manager asks the screen or the window that has the focus.

namespace Qorv {

class IBackKeyHandler {
public:
    virtual ~IBackKeyHandler() = default;
    virtual void HandleBackKeyPress() = 0;
};

} // namespace Qorv
