/*
 * Hands exceptions to the engine's log, raises a trap for the debugger and unrolls nested errors
 * into a list.
 */
#include "framework/utils/logging/Debug.h"

#include <csignal>

namespace Qorv {
namespace {

// An exception_ptr cannot be looked into directly, so the error is thrown again and caught by
// type. Anything but an Engine::Exception ends the chain.
std::exception_ptr InnerOf(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const Engine::Exception& exception) {
        return exception.InnerException();
    } catch (...) {
        return nullptr;
    }
}

} // namespace

void Debug::LogException(const std::exception_ptr& error, LogContext context) {
    Engine::Logger::Exception(error, context.object);
}

void Debug::DebugBreak() {
    std::raise(SIGTRAP);
}

std::vector<std::exception_ptr> ExceptionExtensions::InnerExceptionsAndSelf(std::exception_ptr error) {
    std::vector<std::exception_ptr> chain;
    for (; error; error = InnerOf(error))
        chain.push_back(error);
    return chain;
}

} // namespace Qorv
