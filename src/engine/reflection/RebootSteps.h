#pragma once
// What a reboot does to static state. Each class names its own steps, beside the statics:
//     CLEAR_ON_REBOOT(0, cachedOverlay);
//     EXECUTE_ON_REBOOT(-50, &AVariable::OnReboot);
// A static without a step survives the reboot.

#include "engine/reflection/Enum.h"

#include <vector>

namespace Engine {

template <class T> class Task;

// One of the two functions is set. The reboot waits for the task of `start` before it goes on.
struct RebootStep {
    int order;
    void (*run)() = nullptr;
    Task<void> (*start)() = nullptr;
};

namespace RebootSteps {

bool Add(int order, void (*run)());
bool Add(int order, Task<void> (*start)());

// By ascending order; equal orders as they were added.
std::vector<RebootStep> InOrder();

} // namespace RebootSteps
} // namespace Engine

#define EXECUTE_ON_REBOOT(order, ...)                                                                                  \
    ENGINE_AT_START_UP(::Engine::RebootSteps::Add(static_cast<int>(order), __VA_ARGS__))
#define CLEAR_ON_REBOOT(order, ...) EXECUTE_ON_REBOOT(order, [] { __VA_ARGS__ = {}; })
