#pragma once
// Finalizers that show the first screen through the screen manager. Each declines when it lacks a definition.

#include "framework/loader/finalizers/ILoadFinalizer.h"

namespace Qorv {

class PersistentIntVariable;
class ScreenDefinition;
class WindowDefinition;

class ScreenLoadFinalizer : public Object, public virtual ILoadFinalizer {
public:
    static void Describe(TypeBuilder<ScreenLoadFinalizer>& type);

    explicit ScreenLoadFinalizer(Ref<ScreenDefinition> screen = nullptr) : Screen_(std::move(screen)) {}

    Task<bool> TryFinalizeLoad() override;

private:
    Ref<ScreenDefinition> Screen_;
};

// Doesn't wait for the window to open. Without a window it still changes the screen before it declines.
class WindowOnScreenLoadFinalizer : public ScreenLoadFinalizer {
public:
    static void Describe(TypeBuilder<WindowOnScreenLoadFinalizer>& type);

    WindowOnScreenLoadFinalizer() = default;
    WindowOnScreenLoadFinalizer(Ref<ScreenDefinition> screen, Ref<WindowDefinition> window)
        : ScreenLoadFinalizer(std::move(screen)), Window_(std::move(window)) {}

    Task<bool> TryFinalizeLoad() override;

private:
    Ref<WindowDefinition> Window_;
};

// Counts its showings in a saved variable, which a condition before it can ask.
class IntroLoadFinalizer : public Object, public virtual ILoadFinalizer {
public:
    static void Describe(TypeBuilder<IntroLoadFinalizer>& type);

    explicit IntroLoadFinalizer(Ref<ScreenDefinition> screen = nullptr) : IntroScreen_(std::move(screen)) {}

    Task<bool> TryFinalizeLoad() override;

private:
    Ref<ScreenDefinition> IntroScreen_;
    Ref<PersistentIntVariable> IntroPlayerIntVariable_;
};

} // namespace Qorv
