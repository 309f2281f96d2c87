#pragma once
// Runs an action when its scope is left, by whichever way: `const Finally restore([&] { isBusy_ = false; });`

#include <utility>

namespace Engine {

template <class Action> class [[nodiscard]] Finally {
public:
    explicit Finally(Action action) : action_(std::move(action)) {}
    ~Finally() { action_(); }
    Finally(const Finally&) = delete;
    Finally& operator=(const Finally&) = delete;

private:
    Action action_;
};

} // namespace Engine
