#pragma once
// The places to which a quest's "Go" button takes the player.

#include "engine/Engine.h"

namespace Qorv {
class ScreenDefinition;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class ANavigationDestination : public Object {
public:
    static void Describe(TypeBuilder<ANavigationDestination>& type);

    virtual Routine Navigate() const = 0;

protected:
    void CloseWindowsIfAsked() const;

private:
    bool CloseActiveWindows_ = false;
};

// The screen that is shown already stays as it is.
class ScreenNavigationDestination : public ANavigationDestination {
public:
    static void Describe(TypeBuilder<ScreenNavigationDestination>& type);

    Routine Navigate() const override;

private:
    Ref<ScreenDefinition> ScreenDefinition_;
};

// It takes one frame, in which the window begins to open.
class WindowNavigationDestination : public ANavigationDestination {
public:
    static void Describe(TypeBuilder<WindowNavigationDestination>& type);

    Routine Navigate() const override;

private:
    Ref<WindowDefinition> WindowDefinition_;
};

} // namespace Entities
