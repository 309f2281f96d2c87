#pragma once
// The outcome of a call to the back-end, for callers who don't want exceptions. ZelResponse<T> adds a value.
//
//     try {
//         co_return ZelResponse<CloudItems>::GetValidResponse(co_await client->LoadAll());
//     } catch (const CloudSaveException&) {
//         co_return ZelResponse<CloudItems>::GetInvalidResponse(std::current_exception());
//     }

#include <exception>
#include <optional>
#include <string>

namespace Qorv {

template <class T = void> class ZelResponse;

template <> class ZelResponse<void> {
public:
    ZelResponse(bool sucessfull, std::optional<std::string> failureReason);
    ZelResponse(bool sucessfull, std::exception_ptr exception);

    static ZelResponse GetValidResponse() { return {true, std::nullopt}; }
    static ZelResponse GetInvalidResponse(std::string failureReason) { return {false, std::move(failureReason)}; }
    static ZelResponse GetInvalidResponse(std::exception_ptr exception) { return {false, std::move(exception)}; }

    bool Sucessfull() const { return sucessfull_; }
    // A fixed text or the exception's message; none on success.
    const std::optional<std::string>& FailureReason() const { return failureReason_; }
    // That of a RequestFailedException, otherwise 0.
    int ErrorCode() const { return errorCode_; }
    // ErrorAs<Kind>() tells its class.
    const std::exception_ptr& Exception() const { return exception_; }

private:
    bool sucessfull_;
    std::optional<std::string> failureReason_;
    int errorCode_ = 0;
    std::exception_ptr exception_;
};

template <class T> class ZelResponse : public ZelResponse<> {
public:
    ZelResponse(T value, bool sucessfull, std::optional<std::string> failureReason)
        : ZelResponse<>(sucessfull, std::move(failureReason)), value_(std::move(value)) {}
    ZelResponse(T value, std::exception_ptr exception)
        : ZelResponse<>(false, std::move(exception)), value_(std::move(value)) {}

    static ZelResponse GetValidResponse(T value) { return {std::move(value), true, std::nullopt}; }
    static ZelResponse GetInvalidResponse(std::string failureReason) { return {T{}, false, std::move(failureReason)}; }
    static ZelResponse GetInvalidResponse(std::exception_ptr exception) { return {T{}, std::move(exception)}; }

    const T& Value() const { return value_; }

private:
    T value_;
};

} // namespace Qorv
