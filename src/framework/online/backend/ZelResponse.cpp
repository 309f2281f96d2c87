/*
 * Builds a response from a text or from an exception, which also supplies the message and code.
 */
#include "framework/online/backend/ZelResponse.h"

#include "framework/online/backend/BackendExceptions.h"

namespace Qorv {

ZelResponse<>::ZelResponse(bool sucessfull, std::optional<std::string> failureReason)
    : sucessfull_(sucessfull), failureReason_(std::move(failureReason)) {}

ZelResponse<>::ZelResponse(bool sucessfull, std::exception_ptr exception)
    : sucessfull_(sucessfull), exception_(std::move(exception)) {
    if (!exception_) return;
    failureReason_ = Engine::MessageOf(exception_);
    // Derived classes match too: a CloudSaveException with 404 gives 404.
    if (const auto failure = ErrorAs<RequestFailedException>(exception_)) errorCode_ = failure->ErrorCode();
}

} // namespace Qorv
