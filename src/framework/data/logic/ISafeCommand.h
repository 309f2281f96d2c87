#pragma once
// An action that has been prepared, and waits for the player to confirm it. It does nothing unless it is executed.

namespace Qorv {

class ISafeCommand {
public:
    virtual ~ISafeCommand() = default;

    // Whether the action still makes sense.
    virtual bool IsValid() const = 0;
    virtual bool TryExecute() = 0;
};

} // namespace Qorv
