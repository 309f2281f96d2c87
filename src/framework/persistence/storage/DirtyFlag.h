#pragma once
// Game code doesn't write its saves. It changes the data and raises a flag that says how soon the change must reach the
// disk. A flag only rises until the next save, and raising it again costs one comparison.

namespace Qorv {

enum class DirtyFlag {
    NoChange,
    Manual,             // Only when the owner saves.
    OnApplicationPause, // Also at quit and before a reboot.
    WithinOneSecond,    // Counted from the first change.
    OnEndOfFrame,
    Immediate, // Inside the call.
};

class IDirtyFlag {
public:
    virtual ~IDirtyFlag() = default;
    virtual void SetDirty(DirtyFlag flag) = 0;
    virtual void ClearDirty() = 0;
    virtual DirtyFlag DirtyFlagValue() const = 0;
    bool IsDirty() const { return DirtyFlagValue() != DirtyFlag::NoChange; }
};

} // namespace Qorv
