/*
 * Turns the command line into one of three runs, which print the help, check the assets or play
 * the game, and returns the outcome as the exit status. The crash report is installed before the
 * options are read, and help wins if both other flags are set. After playing, the process may
 * replace itself with a new run.
 */
#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/app/Player.h"
#include "engine/assets/Assets.h"
#include "engine/base/Exceptions.h"
#include "engine/device/CrashReport.h"

#include <unistd.h>

#include <iostream>

using namespace Engine;

namespace {

// These become the process's exit codes 0, 1 and 2, so their order matters to whoever starts the
// program.
enum ExitStatus { Success, Failure, WrongUsage };

std::optional<Options> ReadOptions(const std::vector<std::string>& arguments) {
    try {
        return Options::Parse(arguments);
    } catch (const ArgumentException& error) {
        std::cerr << error.Message() << " (--help lists the options.)\n";
        return std::nullopt;
    }
}

ExitStatus ShowHelp() {
    std::cout << Options::Usage << '\n' << DebugCommands::Help();
    return Success;
}

ExitStatus CheckAssets() {
    const int mistakes = Assets::Check();
    std::cout << "Mistakes in the assets: " << mistakes << '\n';
    return mistakes == 0 ? Success : Failure;
}

ExitStatus Play(const Options& options) {
    try {
        Player(options).Play();
        // A game can fail without an exception reaching this point, so a normal return still asks
        // HasFailed.
        return Application::HasFailed() ? Failure : Success;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return Failure;
    }
}

} // namespace

int main(int argumentCount, char** arguments) {
    CrashReport::Install();
    // The first argument is the program's own name, so parsing starts at the second.
    const std::optional<Options> options = ReadOptions({arguments + 1, arguments + argumentCount});
    if (!options) return WrongUsage;
    if (options->showsHelp) return ShowHelp();
    if (options->checksAssets) return CheckAssets();

    const ExitStatus status = Play(*options);
    // A script would ask for the restart again in every run.
    if (Application::IsRestartRequested() && !options->script.LastFrame()) execvp(arguments[0], arguments);
    // execvp returns only if it fails, so a failed restart also ends here, with the status of the
    // finished run.
    return status;
}
