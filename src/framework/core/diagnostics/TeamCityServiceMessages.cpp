/*
 * Puts together service messages, the lines from "##teamcity[" to "]" that the build server picks
 * out of a tool's output. The public functions choose the message name and its attributes,
 * Attribute quotes a value and escapes it through ReformatText, and Write adds the frame. Nothing
 * is remembered between calls, so it is up to callers to close the blocks and progress stages they
 * open.
 */
#include "framework/core/diagnostics/TeamCityServiceMessages.h"

#include "engine/Engine.h"
#include "engine/base/Strings.h"

#include <iostream>

namespace Qorv {

// MessageLog sends these names in capitals, so renaming one changes what the server receives.
REGISTER_ENUM(ServiceMessageLogType, Normal, Warning, Failure);

namespace TeamCityServiceMessages {
namespace {

void Write(const std::string& message) {
    std::cout << "##teamcity[" + message + "]\n" << std::flush;
}

std::string Attribute(std::string_view name, std::string_view value) {
    return Format(" {0}='{1}'", name, ReformatText(value));
}

std::string PrefixOf(ParameterType type) {
    return type == ParameterType::EnvironmentVariable ? "env." : type == ParameterType::SystemProperty ? "system." : "";
}

} // namespace

void MessageLog(std::string_view text, ServiceMessageLogType type) {
    Write("message" + Attribute("text", text) + Attribute("status", Strings::ToUpper(ToString(type))));
}

void MessageException(const std::exception_ptr& error) {
    Write("message" + Attribute("text", MessageOf(error)) + Attribute("errorDetails", DescribeError(error)) +
          Attribute("status", "ERROR"));
}

void MessageProgressSingle(std::string_view message) {
    // Progress messages carry one bare value without an attribute name, so Attribute doesn't fit
    // here.
    Write(Format("progressMessage '{0}'", ReformatText(message)));
}

void BeginMessageProgress(std::string_view message) {
    Write(Format("progressStart '{0}'", ReformatText(message)));
}

void EndMessageProgress(std::string_view message) {
    Write(Format("progressFinish '{0}'", ReformatText(message)));
}

void BeginMessageBlock(std::string_view name, std::optional<std::string_view> description) {
    // An empty description is still written; only a missing one is left out.
    Write("blockOpened" + Attribute("name", name) + (description ? Attribute("description", *description) : ""));
}

void EndMessageBlock(std::string_view name) {
    Write("blockClosed" + Attribute("name", name));
}

void MessageBuildStop(std::string_view comment, bool readdToQueue) {
    Write("buildStop" + Attribute("comment", comment) + Attribute("readdToQueue", readdToQueue ? "true" : "false"));
}

void MessageBuildProblem(std::string_view description, std::optional<std::string_view> identity) {
    Write("buildProblem" + Attribute("description", description) +
          (identity ? Format(" identity='{0}'", *identity) : ""));
}

void MessageSetParameter(std::string_view name, std::string_view value, ParameterType type) {
    Write("setParameter" + Attribute("name", PrefixOf(type).append(name)) + Attribute("value", value));
}

std::string ReformatText(std::string_view text) {
    std::string escaped;
    // One pass over the input, so the added bars aren't escaped in their turn: "|]" becomes
    // "|||]".
    for (const char character : text) {
        if (character == '|' || character == '\'' || character == '[' || character == ']') escaped += '|';
        escaped += character;
    }
    return escaped;
}

} // namespace TeamCityServiceMessages

} // namespace Qorv
