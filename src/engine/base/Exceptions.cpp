/*
 * Turns a captured exception into text by rethrowing it and catching it by type, since an
 * exception_ptr can't be inspected directly. A null pointer gives an empty text.
 */
#include "engine/base/Exceptions.h"

#include "engine/base/TypeName.h"

namespace Engine {

Exception::Exception(const std::string& message, std::exception_ptr inner)
    : std::runtime_error(message), inner_(std::move(inner)) {}

std::string MessageOf(const std::exception_ptr& error) {
    if (!error) return {};
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& thrown) {
        return thrown.what();
    } catch (...) {
        return "Unknown error";
    }
}

std::string DescribeError(const std::exception_ptr& error) {
    if (!error) return {};
    try {
        // Exception must be caught before its base std::exception, or the inner causes would be
        // lost. The recursion ends at an error without an inner one.
        std::rethrow_exception(error);
    } catch (const Exception& thrown) {
        const std::string cause = thrown.InnerException() ? " ---> " + DescribeError(thrown.InnerException()) : "";
        return TypeName(typeid(thrown)) + ": " + thrown.what() + cause;
    } catch (const std::exception& thrown) {
        return TypeName(typeid(thrown)) + ": " + thrown.what();
    } catch (...) {
        return MessageOf(error);
    }
}

} // namespace Engine
