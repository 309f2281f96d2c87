#pragma once
// What went wrong with the back-end, as its error window takes it.

#include "engine/Engine.h"
#include "framework/online/backend/BackendExceptions.h"

namespace Qorv {

class ZelError : public Object {
public:
    explicit ZelError(std::string errorMessage) : errorMessage_(std::move(errorMessage)) {}

    const std::string& ErrorMessage() const { return errorMessage_; }

private:
    std::string errorMessage_;
};

class ZelRequestFailedError : public ZelError {
public:
    explicit ZelRequestFailedError(std::optional<RequestFailedException> exception)
        : ZelError(exception ? exception->Message() : ""), errorException_(std::move(exception)) {}

    const std::optional<RequestFailedException>& ErrorException() const { return errorException_; }

private:
    std::optional<RequestFailedException> errorException_;
};

} // namespace Qorv
