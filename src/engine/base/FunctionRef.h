#pragma once
// A parameter that takes any lambda without copying it or allocating. It must not be kept beyond the call.

#include <concepts>
#include <utility>

namespace Engine {

template <class Signature> class FunctionRef;

template <class Result, class... Arguments> class FunctionRef<Result(Arguments...)> {
public:
    template <std::invocable<Arguments...> Function>
    FunctionRef(const Function& function)
        : function_(&function), call_([](const void* called, Arguments... arguments) -> Result {
              return static_cast<Result>(
                  (*static_cast<const Function*>(called))(std::forward<Arguments>(arguments)...));
          }) {}

    Result operator()(Arguments... arguments) const { return call_(function_, std::forward<Arguments>(arguments)...); }

private:
    const void* function_;
    Result (*call_)(const void*, Arguments...);
};

} // namespace Engine
