/*
 * Keeps a table of commands, keyed by the part of the form before the colon. Add fills it, mostly
 * at start-up through DEBUG_COMMAND, and Parse turns a request into a callable that can be run
 * later.
 */
#include "engine/app/DebugCommands.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Logger.h"
#include "engine/base/Strings.h"

#include <map>

namespace Engine::DebugCommands {
namespace {

// Help pads to one less, as its format adds a space: a form of up to 21 characters puts the help
// text 22 columns further on.
constexpr int FormWidth = 22;

// The views are not copies, and the table's key points into the form as well, so both texts must
// outlive the table, as literals do.
struct Command {
    std::string_view form;
    std::string_view help;
    std::function<void(const std::string&)> run;
};

std::map<std::string_view, Command>& Commands() {
    static std::map<std::string_view, Command> commands;
    return commands;
}

std::string_view NameOf(std::string_view form) {
    return form.substr(0, form.find(':'));
}

std::string ArgumentOf(std::string_view form) {
    // Without the limit, "notch" would start at 6 in a text of 5 and substr would throw.
    // "toast:a:b" yields "a:b", as only the first colon divides.
    return std::string(form.substr(std::min(NameOf(form).size() + 1, form.size())));
}

} // namespace

bool Add(std::string_view form, std::string_view help, void (*run)()) {
    // A name already taken keeps its first command, and the result is false.
    return Commands().emplace(NameOf(form), Command{form, help, [run](const std::string&) { run(); }}).second;
}

bool Add(std::string_view form, std::string_view help, void (*run)(const std::string& argument)) {
    return Commands().emplace(NameOf(form), Command{form, help, run}).second;
}

std::function<void()> Parse(std::string_view request) {
    const auto found = Commands().find(NameOf(request));
    if (found == Commands().end()) throw FormatException("There is no such command.");

    const Command& command = found->second;
    const std::string argument = ArgumentOf(request);
    // Request and form must both have an argument or both lack one: "toast", "toast:" and
    // "notch:x" are all refused.
    if (argument.empty() != ArgumentOf(command.form).empty())
        throw FormatException(Format("The command is written '{0}'.", command.form));
    return [run = command.run, argument] { Logger::Guard([&] { run(argument); }); };
}

std::string Help() {
    std::string text = "The commands of --do:\n\n";
    for (const auto& [name, command] : Commands())
        text += Format("  {0} {1}\n", Strings::PadRight(command.form, FormWidth - 1), command.help);
    return text;
}

} // namespace Engine::DebugCommands
