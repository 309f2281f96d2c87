/*
 * Gathers reboot steps as they are registered, and hands out a sorted copy.
 */
#include "engine/reflection/RebootSteps.h"

#include "engine/reflection/Type.h"

#include <algorithm>

namespace Engine::RebootSteps {
namespace {

// A static inside the function exists from the first Add on, whichever source file's start-up code
// runs first.
std::vector<RebootStep>& Added() {
    static std::vector<RebootStep> steps;
    return steps;
}

} // namespace

bool Add(int order, void (*run)()) {
    Added().push_back({.order = order, .run = run});
    return true;
}

bool Add(int order, Task<void> (*start)()) {
    Added().push_back({.order = order, .start = start});
    return true;
}

std::vector<RebootStep> InOrder() {
    Type::All(); // Descriptions add steps too.
    auto steps = Added();
    // Stable, since equal orders must keep their order of adding.
    std::ranges::stable_sort(steps, {}, &RebootStep::order);
    return steps;
}

} // namespace Engine::RebootSteps
