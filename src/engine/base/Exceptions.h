#pragma once
// The errors that the program throws, one class for each kind that a caller may want to tell apart. Whatever nobody
// catches is logged by the frame loop, with its kind and the chain of errors that caused it.

#include <exception>
#include <stdexcept>
#include <string>

namespace Engine {

class Exception : public std::runtime_error {
public:
    explicit Exception(const std::string& message = {}, std::exception_ptr inner = nullptr);

    std::string Message() const { return what(); }
    const std::exception_ptr& InnerException() const { return inner_; }

private:
    std::exception_ptr inner_;
};

// clang-format off
struct ArgumentException : Exception { using Exception::Exception; };
struct ArgumentNullException : ArgumentException { using ArgumentException::ArgumentException; };
struct ArgumentOutOfRangeException : ArgumentException { using ArgumentException::ArgumentException; };
struct ArithmeticException : Exception { using Exception::Exception; };
struct DivideByZeroException : ArithmeticException { using ArithmeticException::ArithmeticException; };
struct OverflowException : ArithmeticException { using ArithmeticException::ArithmeticException; };
struct CryptographicException : Exception { using Exception::Exception; };
struct FormatException : Exception { using Exception::Exception; };
struct IndexOutOfRangeException : Exception { using Exception::Exception; };
struct InvalidCastException : Exception { using Exception::Exception; };
struct InvalidDataException : Exception { using Exception::Exception; };
struct InvalidOperationException : Exception { using Exception::Exception; };
struct ObjectDisposedException : InvalidOperationException { using InvalidOperationException::InvalidOperationException; };
struct IOException : Exception { using Exception::Exception; };
struct FileNotFoundException : IOException { using IOException::IOException; };
struct KeyNotFoundException : Exception { using Exception::Exception; };
struct NotImplementedException : Exception { using Exception::Exception; };
struct NotSupportedException : Exception { using Exception::Exception; };
struct NullReferenceException : Exception { using Exception::Exception; };
struct OperationCanceledException : Exception { using Exception::Exception; };
struct TimeoutException : Exception { using Exception::Exception; };
// clang-format on

// The error's own message, whatever was thrown.
std::string MessageOf(const std::exception_ptr& error);

// "Kind: message", followed by " ---> Kind: message" for each inner error.
std::string DescribeError(const std::exception_ptr& error);

} // namespace Engine
