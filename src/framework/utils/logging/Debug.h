#pragma once
// The front through which the framework and the game write to the log, from any thread.
//
//   Debug::LogError(Log::I(this) + "No wallet", this);
//   Debug::LogWarningFormat("{0}Unknown ID '{1}'", Log::I(this), id);
//   Debug::Log([&] { return Format("{0} units alive", Count()); });
//
// A message is anything that Format can show, or a lambda that makes it. If the build has switched its level off, only
// a lambda is spared. The two verbose levels are off in the game as shipped, so they take nothing but lambdas.

#include "engine/base/Format.h"
#include "engine/base/Logger.h"
#include "engine/objects/Ref.h"
#include "framework/utils/logging/Log.h"

#include <vector>

#ifndef VERBOSE_EXTRA
#define VERBOSE_EXTRA 0
#endif
#ifndef VERBOSE
#define VERBOSE 0
#endif
#ifndef SHOW_WARNING_LOGS
#define SHOW_WARNING_LOGS 1
#endif
#ifndef SHOW_ERROR_LOGS
#define SHOW_ERROR_LOGS 1
#endif

namespace Qorv {

// The object that a message is about, if any.
struct LogContext {
    LogContext() = default;
    LogContext(std::nullptr_t) {}
    template <class T>
        requires std::is_polymorphic_v<T>
    LogContext(const T* pointer) : object(dynamic_cast<const Engine::Object*>(pointer)) {}
    template <class T> LogContext(const Engine::Ref<T>& reference) : object(reference.AsObject()) {}

    const Engine::Object* object = nullptr;
};

namespace Debug {

template <class Message> std::string GetString(const Message& message) {
    if constexpr (std::is_invocable_v<Message>)
        return GetString(message());
    else if constexpr (std::is_null_pointer_v<Message>)
        return "Null";
    else if constexpr (!std::is_array_v<Message> && requires { *message, !message; })
        return message ? Engine::ToText(message) : "Null";
    else
        return Engine::ToText(message);
}

template <std::invocable MakeMessage> void LogInfo(const MakeMessage& message, LogContext context = {}) {
    if constexpr (VERBOSE_EXTRA) Engine::Logger::Info(GetString(message), context.object);
}

template <std::invocable MakeMessage> void Log(const MakeMessage& message, LogContext context = {}) {
    if constexpr (VERBOSE) Engine::Logger::Info(GetString(message), context.object);
}

template <class Message> void LogWarning(const Message& message, LogContext context = {}) {
    if constexpr (SHOW_WARNING_LOGS) Engine::Logger::Warning(GetString(message), context.object);
}

template <class Message> void LogError(const Message& message, LogContext context = {}) {
    if constexpr (SHOW_ERROR_LOGS) Engine::Logger::Error(GetString(message), context.object);
}

// Inside a catch block: LogException(std::current_exception()).
void LogException(const std::exception_ptr& error, LogContext context = {});

template <class... Values> void LogFormat(LogContext context, std::string_view format, const Values&... values) {
    Log([&] { return Engine::Format(format, values...); }, context);
}
template <class... Values> void LogFormat(std::string_view format, const Values&... values) {
    LogFormat(LogContext(), format, values...);
}

template <class... Values> void LogWarningFormat(LogContext context, std::string_view format, const Values&... values) {
    LogWarning([&] { return Engine::Format(format, values...); }, context);
}
template <class... Values> void LogWarningFormat(std::string_view format, const Values&... values) {
    LogWarningFormat(LogContext(), format, values...);
}

template <class... Values> void LogErrorFormat(LogContext context, std::string_view format, const Values&... values) {
    LogError([&] { return Engine::Format(format, values...); }, context);
}
template <class... Values> void LogErrorFormat(std::string_view format, const Values&... values) {
    LogErrorFormat(LogContext(), format, values...);
}

// At a level that is chosen at run time. Like LogFormat, only in a verbose build.
template <class... Values>
void LogFormat(Engine::LogType level, LogContext context, std::string_view format, const Values&... values) {
    if constexpr (VERBOSE) Engine::Logger::Write(level, Engine::Format(format, values...), context.object);
}

// Halts in the debugger; without one, it ends the process.
void DebugBreak();

} // namespace Debug

// The front for lines without a stack trace and in no particular culture. In our log, all lines are like that.
namespace DebugLite = Debug;

namespace ExceptionExtensions {

// The error, then the one that caused it, and so on.
std::vector<std::exception_ptr> InnerExceptionsAndSelf(std::exception_ptr error);

} // namespace ExceptionExtensions

} // namespace Qorv
