#pragma once
// How a call to the back-end fails. Every failure has a code; its class says which part of the back-end refused.

#include "engine/base/Exceptions.h"
#include "framework/online/backend/BackendRecords.h"

namespace Qorv {

class RequestFailedException : public Engine::Exception {
public:
    static constexpr int Unreachable = 1;   // Also a back-end that is busy or can't write.
    static constexpr int InvalidToken = 51; // Also when nobody is signed in.
    static constexpr int NotFound = 404;    // There is no such server function.

    RequestFailedException(int errorCode, const std::string& message) : Exception(message), errorCode_(errorCode) {}

    int ErrorCode() const { return errorCode_; }

private:
    int errorCode_;
};

class AuthenticationException : public RequestFailedException {
public:
    static constexpr int InvalidParameters = 100;
    static constexpr int InvalidUserState = 101;
    static constexpr int AccountAlreadyLinked = 102;
    static constexpr int AccountLinkLimitExceeded = 103;
    static constexpr int AccountNotFound = 104;

    AuthenticationException(int errorCode, const std::string& message,
                            std::vector<PlayerNotification> notifications = {})
        : RequestFailedException(errorCode, message), notifications_(std::move(notifications)) {}

    // What the back-end has to tell a player whom it turns away.
    const std::vector<PlayerNotification>& Notifications() const { return notifications_; }

private:
    std::vector<PlayerNotification> notifications_;
};

// The client gives every failure of a cloud save call this class, whatever its code.
class CloudSaveException : public RequestFailedException {
public:
    static constexpr int InvalidKey = 200;

    using RequestFailedException::RequestFailedException;
};

// The values are the error codes.
enum class LeaderboardsExceptionReason { NoEntry = 300, NoBoard, WrongVersion, InvalidScore };

// A board's own refusal. An unreachable back-end or a bad token is a plain RequestFailedException.
class LeaderboardsException : public RequestFailedException {
public:
    LeaderboardsException(LeaderboardsExceptionReason reason, const std::string& message)
        : RequestFailedException(int(reason), message) {}

    LeaderboardsExceptionReason Reason() const { return LeaderboardsExceptionReason(ErrorCode()); }
};

// A copy of the error if it is of that class or of one derived from it.
template <class Kind> std::optional<Kind> ErrorAs(const std::exception_ptr& error) {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const Kind& match) {
        return match;
    } catch (...) {
    }
    return std::nullopt;
}

} // namespace Qorv
