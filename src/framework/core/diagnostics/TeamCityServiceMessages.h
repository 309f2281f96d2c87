#pragma once
// For tools that run under the build server: each function writes one line to the standard output, from which the
// server learns of progress, problems and parameters.

#include <exception>
#include <optional>
#include <string>
#include <string_view>

namespace Qorv {

enum class ServiceMessageLogType { Normal, Warning, Failure };
enum class ParameterType { ConfigurationParameter, EnvironmentVariable, SystemProperty };

namespace TeamCityServiceMessages {

void MessageLog(std::string_view text, ServiceMessageLogType type = ServiceMessageLogType::Normal);
// Its details are the kinds and messages of the error and its causes.
void MessageException(const std::exception_ptr& error);

void MessageProgressSingle(std::string_view message);
void BeginMessageProgress(std::string_view message);
void EndMessageProgress(std::string_view message);
void BeginMessageBlock(std::string_view name, std::optional<std::string_view> description = {});
void EndMessageBlock(std::string_view name);

void MessageBuildStop(std::string_view comment, bool readdToQueue);
// The identity is a plain identifier, and is written as it is.
void MessageBuildProblem(std::string_view description, std::optional<std::string_view> identity = {});
void MessageSetParameter(std::string_view name, std::string_view value, ParameterType type);

// Escapes what would end a value.
std::string ReformatText(std::string_view text);

} // namespace TeamCityServiceMessages

} // namespace Qorv
